// Lists whose few rows are used again and again: equal cells, of which only those in the window have an object.
#include <cmath>
#include "client/foundation/frame_event.hpp"
#include "engine/core/saturated.hpp"
#include "ugui_list_view.hpp"

// ---- Where the cells are ----

/// Scripts may have written anything there.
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
    tree->getOrAddComponent(item);
    cellSize = tree->transform().as<RectTransform>()->size();
    const Vector2 view = RectTrans()->size(), step = cellSize + spacingSize;
    if (!(step.x > 0 && step.y > 0)) throw Error("the list's row " + tree->name + " has no size");
    const auto lines = [](float room, float each) { return saturated<i16>(std::ceil(room / each)) + 1; };
    const auto cells = [](float room, float gap, float each) {
        return std::max<int>(1, saturated<i16>((room + gap) / each));
    };
    maxViewCount = isVertical() ? lines(view.y, step.y) : lines(view.x, step.x);
    perLineNum = isVertical() ? cells(view.x, spacingSize.x, step.x) : cells(view.y, spacingSize.y, step.y);
    constexpr int mostRows = 10'000;
    if (maxViewCount * perLineNum > mostRows) throw Error("the list's row " + tree->name + " is too small for it");
    for (int i = 0; i < maxViewCount * perLineNum; ++i) {
        const Ref<SceneObject> row = tree->clone(content->object());
        const Ref<VyUGUIListViewItem> made = row->getComponent(item).as<VyUGUIListViewItem>();
        made->listBox = this;
        SetAnchorAndPiovt(made->RectTrans());
        made->Init();
        unUseItemReUse.add(made);
    }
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
    const int first = std::max(0, line) * cellsInLine(), end = first + maxViewCount * cellsInLine();
    const int count = nowDataCount;
    const List<Ref<VyUGUIListViewItem>> shown = listItemReUse.copy();
    for (int i = shown.size(); i-- > 0;) {
        if (shown[i]->Index() < first || shown[i]->Index() >= std::min(end, count)) retire(shown[i]);
        if (nowDataCount < count) return;  // the owner shortened the list, which saw to a newer window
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
/// Nobody sees its entry any more. Whatever the owner does when it hears of that finds the list in order.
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
    SetUpdateItemForUse(getCurScrollPerLineIndex());
}
void VyUGUIListView::countEntries(int count) {
    nowDataCount = count;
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
