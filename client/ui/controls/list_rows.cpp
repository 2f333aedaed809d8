// Lists whose few rows are used again and again: equal cells, of which only those in the window have an object.
#include <cmath>
#include "client/foundation/frame_event.hpp"
#include "engine/core/saturated.hpp"
#include "ugui_list_view.hpp"

// ---- Where the cells are ----

/// At least 1, as scripts may have written anything into perLineNum.
int VyUGUIListView::cellsInLine() const { return std::max(1, perLineNum); }
int VyUGUIListView::lineCount() const { return (nowDataCount + cellsInLine() - 1) / cellsInLine(); }

Vector3 VyUGUIListView::GetItemPositionWithIndexForReUse(int index) {
    HOT(GetItemPositionWithIndexForReUse, index);
    const int cells = cellsInLine(), line = index < 0 ? (index - cells + 1) / cells : index / cells;
    const auto along = static_cast<float>(line), across = static_cast<float>(index % cells);
    const Vector2 step = cellSize + spacingSize;
    return isVertical() ? Vector3(step.x * across, -step.y * along) : Vector3(step.x * along, -step.y * across);
}
Vector3 VyUGUIListView::GetItemPostion(const Ref<VyUGUIListViewItem>& item) {
    HOT(GetItemPostion, item);
    return GetItemPositionWithIndexForReUse(item->Index());
}
void VyUGUIListView::SetItemPostionForReUse(const Ref<VyUGUIListViewItem>& item) {
    HOT(SetItemPostionForReUse, item);
    item->RectTrans()->setAnchoredPosition(GetItemPostion(item).xy());
}

// ---- The window ----

void VyUGUIListView::InitItemForReUse(const Ref<SceneObject>& tree, const Ref<Class>& item) {
    HOT_OVERLOAD(InitItemForReUse, tree, item);
    if (tree->isActive()) tree->setActive(false);
    pattern_ = tree->getOrAddComponent(item).as<VyUGUIListViewItem>();
    cellSize = tree->transform().as<RectTransform>()->size();
    measureWindow();
    makeRows(maxViewCount * perLineNum);
}
/// How many lines and cells are seen at once.
void VyUGUIListView::measureWindow() {
    measured_ = RectTrans()->size();
    const std::string& name = pattern_->object()->name;
    const Vector2 view = measured_, step = cellSize + spacingSize;
    if (!(step.x > 0 && step.y > 0)) throw Error("the list's row " + name + " has no size");
    const auto lines = [](float room, float each) { return saturated<i16>(std::ceil(room / each)) + 1; };
    const auto cells = [](float room, float gap, float each) {
        return std::max<int>(1, saturated<i16>((room + gap) / each));
    };
    const int along = isVertical() ? lines(view.y, step.y) : lines(view.x, step.x);
    const int across = isVertical() ? cells(view.x, spacingSize.x, step.x) : cells(view.y, spacingSize.y, step.y);
    constexpr int mostRows = 10'000;
    if (along * across > mostRows) throw Error("the list's row " + name + " is too small for it");
    maxViewCount = along;
    perLineNum = across;
}
void VyUGUIListView::makeRows(int count) {
    const Ref<VyUGUIListViewItem> pattern = pattern_.get();
    for (const Ref<SceneObject>& row : pattern->object()->clones(count, content->object())) {
        const auto made = row->getComponent(pattern->classOf().ref()).as<VyUGUIListViewItem>();
        made->listBox = this;
        SetAnchorAndPiovt(made->RectTrans());
        made->Init();
        unUseItemReUse.add(made);
    }
}
/// Follows the dialog's size, which may have changed or been unknown at first, and gives new entries their rows.
void VyUGUIListView::lateUpdate() {
    HOT(lateUpdate);
    if (!isReUse || !isInit()) return;
    if (pattern_ && !(RectTrans()->size() == measured_)) {
        measureWindow();
        makeRows(maxViewCount * perLineNum - listItemReUse.size() - unUseItemReUse.size());
        for (const Ref<VyUGUIListViewItem>& item : listItemReUse) SetItemPostionForReUse(item);
        countEntries(nowDataCount);
    }
    if (hasNewEntries_) SetUpdateItemForUse(getCurScrollPerLineIndex());
}
void VyUGUIListView::InitItemForReUseForLua(const Ref<SceneObject>& tree) {
    HOT(InitItemForReUseForLua, tree);
    InitItemForReUse<VyUGUIListViewItem>(tree);
}

void VyUGUIListView::OnValueChanged(Vector2 position) {
    HOT(OnValueChanged, position);
    if (isReUse) SetUpdateItemForUse(getCurScrollPerLineIndex());
}
/// The first line that can be seen. Content that is pulled beyond its end still shows its last lines.
int VyUGUIListView::getCurScrollPerLineIndex() {
    HOT(getCurScrollPerLineIndex);
    const Vector2 at = content->anchoredPosition(), step = cellSize + spacingSize;
    const float lines = std::floor(isVertical() ? at.y / step.y : -at.x / step.x);
    const auto last = static_cast<float>(std::max(0, lineCount() - maxViewCount));
    return saturated<int>(std::clamp(lines, 0.0f, last));
}
/// Gives the rows of the lines that left the window to those that entered it. Rows sleep only when nobody needs them:
/// each that falls asleep or wakes costs the canvas a look at all of its objects.
void VyUGUIListView::SetUpdateItemForUse(int line) {
    HOT(SetUpdateItemForUse, line);
    hasNewEntries_ = false;
    const int first = std::max(0, line) * cellsInLine(), end = first + maxViewCount * cellsInLine();
    const int count = nowDataCount;
    const List<Ref<VyUGUIListViewItem>> shown = listItemReUse.copy();
    for (int i = shown.size(); i-- > 0;) {
        if (shown[i]->Index() < first || shown[i]->Index() >= std::min(end, count)) retire(shown[i]);
        if (nowDataCount < count) return SetUpdateItemForUse(getCurScrollPerLineIndex());  // the owner shortened it
    }
    for (int i = first; i < std::min(end, nowDataCount); ++i)
        if (!isExistingData(i)) AddItemForReUse(i);
    for (const Ref<VyUGUIListViewItem>& item : unUseItemReUse)
        if (item->object()->isActive()) item->object()->setActive(false);
}
bool VyUGUIListView::isExistingData(int index) {
    HOT(isExistingData, index);
    for (int i = 0; i < listItemReUse.size(); ++i)
        if (listItemReUse[i]->Index() == index) return true;
    return false;
}
void VyUGUIListView::AddItemForReUse(int index) {
    HOT_OVERLOAD(AddItemForReUse, index);
    if (unUseItemReUse.empty()) return;
    const Ref<VyUGUIListViewItem> item = unUseItemReUse[0];
    unUseItemReUse.removeAt(0);
    listItemReUse.add(item);
    item->setIndex(index);
    if (!item->object()->isActive()) item->object()->setActive(true);
}
/// Frees a row whose entry nobody sees any more. The owner hears of it last, and so finds the list in order.
void VyUGUIListView::retire(const Ref<VyUGUIListViewItem>& item) {
    if (!listItemReUse.removeLast(item)) return;
    unUseItemReUse.add(item);
    item->setIndex(-1);
}

// ---- Entries ----

void VyUGUIListView::setDataCount(int count) {
    HOT(setDataCount, count);
    if (count == nowDataCount) return;
    countEntries(count);
    for (const Ref<VyUGUIListViewItem>& item : listItemReUse.copy())
        if (item->Index() >= nowDataCount) retire(item);
}
/// New entries get their rows at the end of the frame: the owner may bring their data behind the number.
void VyUGUIListView::countEntries(int count) {
    nowDataCount = count;
    hasNewEntries_ = true;
    SetContentSize();
}
void VyUGUIListView::SetContentSize() {
    HOT_OVERLOAD(SetContentSize);
    const Vector2 step = cellSize + spacingSize;
    const auto lines = static_cast<float>(lineCount());
    Vector2 size = GetContentSize();
    if (isVertical()) size.y = lines * step.y - spacingSize.y;
    else size = {lines * step.x - spacingSize.x, step.y * lines};
    SetContentSize(size);
}
Ref<VyUGUIListViewItem> VyUGUIListView::AddItemForReUse() {
    HOT_OVERLOAD(AddItemForReUse);
    Ref<VyUGUIListViewItem> item;
    if (!unUseItemReUse.empty()) {
        item = unUseItemReUse[0];
        AddItemForReUse(nowDataCount);
        item->OnAdd();
    }
    countEntries(nowDataCount + 1);
    return item;
}
void VyUGUIListView::AddItemsForReUse(int count) {
    HOT(AddItemsForReUse, count);
    for (int i = 0; i < count; ++i)
        FrameEvent::Instance()->object()->startRoutine(Waiting(static_cast<float>(i) * 0.008f));
}
Steps VyUGUIListView::Waiting(float seconds) {
    HOT(Waiting, seconds);
    return FrameEvent::Instance()->WaitForSecondsCallBack(seconds,
                                                          [list = Weak<VyUGUIListView>(this), until = additions_] {
                                                              if (list && list->additions_ == until)
                                                                  list->AddItemForReUse();
                                                          });
}
void VyUGUIListView::InsterItemForReUse(int index) {
    HOT(InsterItemForReUse, index);
    if (index < 0 || index > nowDataCount) return;
    const bool seesEnd = isExistingData(nowDataCount - 1);
    countEntries(nowDataCount + 1);
    // Where the end is seen there is room: rows move on with their entries. Else they stay and show what is there now.
    for (const Ref<VyUGUIListViewItem>& item : listItemReUse.copy())
        if (item->Index() >= index) item->setIndex(item->Index() + (seesEnd ? 1 : 0));
    SetUpdateItemForUse(getCurScrollPerLineIndex());
}
void VyUGUIListView::deleteEntry(int index) {
    if (index >= nowDataCount) return;
    const Ref<VyUGUIListViewItem> gone = GetListItem(index);
    countEntries(nowDataCount - 1);
    if (gone) gone->OnRemove();
    for (const Ref<VyUGUIListViewItem>& item : listItemReUse.copy())
        if (item->Index() > index) item->setIndex(item->Index() - 1);
    if (gone) retire(gone);
    SetUpdateItemForUse(getCurScrollPerLineIndex());
}
void VyUGUIListView::UpdateListBoxForReUse() {
    HOT(UpdateListBoxForReUse);
    for (const Ref<VyUGUIListViewItem>& item : listItemReUse.copy()) item->setIndex(item->Index());
}
void VyUGUIListView::UpdateItemForReUseSingle(int position) {
    HOT(UpdateItemForReUseSingle, position);
    if (position < 0 || position > nowDataCount || position >= listItemReUse.size()) return;
    listItemReUse[position]->setIndex(listItemReUse[position]->Index());
}
List<Ref<VyUGUIListViewItem>> VyUGUIListView::m_UnUseItemReUseList() {
    HOT(m_UnUseItemReUseList);
    return unUseItemReUse.copy();
}

/// Leaves the list alone when the entry is among the first that it shows.
void VyUGUIListView::SetPositionWithIndexForReUse(int index, float aminTime) {
    HOT(SetPositionWithIndexForReUse, index, aminTime);
    if (listItemReUse.empty()) return;
    const Vector2 size = RectTrans()->size(), step = cellSize + spacingSize, at = content->anchoredPosition();
    const float view = isVertical() ? size.y : size.x;
    const float offset = (isVertical() ? step.y : step.x) * static_cast<float>(index) - view;
    if (offset <= view) return;
    const float to = std::min(offset, hiddenLength());
    scrollView->velocity = {};
    if (scrolling_) scrolling_->kill();
    scrolling_ = theTweens().start(this, at, isVertical() ? Vector2(at.x, to) : Vector2(-to, at.y),
                                   static_cast<double>(aminTime), [this](Vector3 place) { scrollTo(place.xy()); });
}
