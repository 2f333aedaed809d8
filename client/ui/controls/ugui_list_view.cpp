// The list as a whole, and its items. How entries get their objects: list_rows.cpp and list_flow.cpp.
#include "ugui_list_view.hpp"
#include <cmath>
#include "engine/scene/schedule.hpp"
#include "engine/ui/layout.hpp"

DESCRIBE(VyUGUIListViewItem) {
    READONLY(RectTrans, RectTrans);
    PROPERTY(Index, Index, setIndex);
    READONLY(LuaAdd, LuaAdd);
    READONLY(LuaRemove, LuaRemove);
    READONLY(SetCheckedLua, SetCheckedLua);
}
DESCRIBE(VyUGUIListView) {
    OVERLOAD(Init);
    OVERLOAD(InitItemForReUse, const Ref<SceneObject>&, const Ref<Class>&);
    OVERLOAD(AddItemForReUse);
    OVERLOAD(AddItemForReUse, int);
    OVERLOAD(AddItemForUnReUse, const Ref<SceneObject>&, const Ref<Class>&);
    OVERLOAD(SetContentSize);
    OVERLOAD(SetContentSize, Vector2);
    OVERLOAD(SetViewPosition, float);
    OVERLOAD(SetViewPosition, float, float);
    READONLY(ctrlType, ctrlType);
    READONLY(m_UnUseItemReUseList, m_UnUseItemReUseList);
    ENUMS(Arrangement);
}
DESCRIBE(UGUICenterOnChild) {}

// ---- VyUGUIListViewItem ----

Ref<RectTransform> VyUGUIListViewItem::RectTrans() {
    HOT(RectTrans);
    return transform().as<RectTransform>();
}
int VyUGUIListViewItem::Index() const {
    HOT(Index);
    return index_;
}
// The number is stored first because placing the row passes only the row itself, not its number.
// There is no test for an unchanged number, so setting the same one again places and fills the row
// anew. Without a living list only the number changes.
void VyUGUIListViewItem::setIndex(int index) {
    HOT(setIndex, index);
    index_ = index;
    const Ref<VyUGUIListView> list = listBox.get();
    if (!list) return;
    list->SetItemPostionForReUse(this);
    // Guarded: a row that can't be filled mustn't keep the others from being filled.
    if (list->onUpdateItem) guarded("a list's row", [&] { list->onUpdateItem(this, index); });
}
void VyUGUIListViewItem::Init() {
    HOT(Init);
    collectControls(*object(), m_ctrlDic);
    std::string name = object()->name;
    // Cuts everything from the first mark on, so "Row(Clone)7" becomes "Row". The item's own
    // control can then be asked for by its template's name, like the controls collected above.
    if (const auto suffix = name.find("(Clone)"); suffix != std::string::npos) name.erase(suffix);
    m_ctrlDic.set(name, object()->get<VyUGUI::VyUGUICtrlBase>());
}
// Checking a row makes it the list's selected one and unchecks the row before it. With A selected,
// B->SetChecked(true) first stores B, then calls A->SetChecked(false), which leaves the selection
// alone because its value is false, and only then marks B. Unchecking a row directly doesn't clear
// nowSelectedItem; RemoveAll() does.
void VyUGUIListViewItem::SetChecked(bool value) {
    HOT(SetChecked, value);
    if (const Ref<VyUGUIListView> list = listBox.get(); value && list) {
        const Ref<VyUGUIListViewItem> last = std::exchange(list->nowSelectedItem, this);
        if (last && last != this) {
            last->SetChecked(false);
            // Once more, for scripts that have replaced SetChecked().
            if (const auto checked = last->SetCheckedLua()) checked(last->luaItem, false);
        }
    }
    isChecked = value;
    if (const auto checked = SetCheckedLua()) checked(luaItem, value);
}
Ref<VyUGUI::VyUGUICtrlBase> VyUGUIListViewItem::Item(const std::string& name) {
    HOT(Item, name);
    return controlNamed(name, m_ctrlDic);
}
Ref<VyUGUI::VyUGUICtrlBase> VyUGUIListViewItem::GetCtrlByName(const std::string& name) {
    HOT(GetCtrlByName, name);
    return Item(name);
}
void VyUGUIListViewItem::OnAdd() {
    HOT(OnAdd);
    // The function is looked up at each call, so one put into the scripts' table later is still
    // found. A row without a table, or a table without the function, is passed over.
    if (const auto added = LuaAdd()) guarded("a list's new row", [&] { added(luaItem); });
}
void VyUGUIListViewItem::OnRemove() {
    HOT(OnRemove);
    if (const auto removed = LuaRemove()) guarded("a list's removed row", [&] { removed(luaItem); });
}

/// The table's function of that name, if it has one.
template<class F> static F functionOf(const Ref<Keyed>& table, const char* name) {
    // A null table gives an empty function, which is why the callers test the result before
    // calling it.
    return table ? table->get(name).as<F>() : nullptr;
}
Callback<void(Ref<Keyed>)> VyUGUIListViewItem::LuaAdd() const {
    HOT(LuaAdd);
    return functionOf<Callback<void(Ref<Keyed>)>>(luaItem, "OnAdd");
}
Callback<void(Ref<Keyed>)> VyUGUIListViewItem::LuaRemove() const {
    HOT(LuaRemove);
    return functionOf<Callback<void(Ref<Keyed>)>>(luaItem, "OnRemove");
}
Callback<void(Ref<Keyed>, bool)> VyUGUIListViewItem::SetCheckedLua() const {
    HOT(SetCheckedLua);
    return functionOf<Callback<void(Ref<Keyed>, bool)>>(luaItem, "SetChecked");
}

// ---- VyUGUIListView ----

VyUGUI::VyUGUICtrlType VyUGUIListView::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::LISTVIEW;
}
void VyUGUIListView::Init() {
    HOT_OVERLOAD(Init);
    VyUGUICtrlBase::Init();
    // Comes before the first use of scrollView; the lines below use the field itself, not what
    // this call returns.
    beside(scrollView);
    scrollView->horizontal = !isVertical();
    scrollView->vertical = isVertical();
    scrollView->valueChanged.addOnce(on<&VyUGUIListView::OnValueChanged>(this));
    content = transform()->find("Viewport/Content").as<RectTransform>();
    // The top left anchor must be set before the position, since the signs used for scrolling
    // depend on it: y grows as a vertical list scrolls on, x falls as a horizontal one does.
    SetAnchorAndPiovt(content);
    content->sizeDelta = {};
    content->setAnchoredPosition({});
    if (isReUse) {
        if (nowDataCount) countEntries(nowDataCount);  // a copied list has the number of its original
        return;
    }
    // A list that is set up again keeps its pool and only has its entries laid out anew, after the
    // content was put back to the start above.
    if (poolRectTrans) return RePostionForUnReUse();
    const auto pool = make<SceneObject>("ItemPool");
    // The pool is inactive, so whatever is parented to it disappears without being switched off
    // one by one.
    pool->setActive(false);
    pool->transform()->setParent(transform(), false);
    poolRectTrans = pool->add<RectTransform>();
}

// Empties the list in either mode. The selection is cleared before the row is unchecked, so the
// row's scripts already find nothing selected. Raising additions_ makes batches begun by
// AddItemsForReUse() before this call outdated.
void VyUGUIListView::RemoveAll() {
    HOT(RemoveAll);
    if (const Ref<VyUGUIListViewItem> selected = std::exchange(nowSelectedItem, nullptr)) selected->SetChecked(false);
    ++additions_;
    if (!isReUse) {
        // From the last to the first, so that a removal doesn't shift the entries still to be
        // visited.
        for (int i = listItemNormal.size(); i-- > 0;) DeleteItem(i);
        scrollTo({0, 0});
        return setFlowLength(0, isVertical());
    }
    countEntries(0);
    for (int i = listItemReUse.size(); i-- > 0;) {
        const Ref<VyUGUIListViewItem> item = listItemReUse[i];
        item->OnRemove();
        // The row's scripts have just run and may have taken the row out themselves; skipping it
        // then keeps it from entering the free rows twice.
        if (!listItemReUse.removeLast(item)) continue;
        unUseItemReUse.add(item);
        item->object()->setActive(false);
    }
}
void VyUGUIListView::DeleteItem(int index) {
    HOT(DeleteItem, index);
    // Only negative numbers are turned away here; the number is otherwise handed on as it is.
    if (index < 0) return;
    if (isReUse) deleteEntry(index);
    else deleteObject(index);
}
// With reused rows, an entry can exist and still have no row. If 100 entries exist and the rows
// show 0 to 9, asking for 50 passes the range test, finds no row with that number and gives
// nothing.
Ref<VyUGUIListViewItem> VyUGUIListView::GetListItem(int index) {
    HOT(GetListItem, index);
    if (index < 0 || index >= GetNowItemNum()) return {};
    if (!isReUse) return listItemNormal[index]->object()->get<VyUGUIListViewItem>();
    for (int i = listItemReUse.size(); i-- > 0;)
        if (listItemReUse[i]->Index() == index) return listItemReUse[i];
    return {};
}
int VyUGUIListView::GetNowItemNum() {
    HOT(GetNowItemNum);
    return isReUse ? nowDataCount : listItemNormal.size();
}
int VyUGUIListView::GetReuseAllItemNum() {
    HOT(GetReuseAllItemNum);
    // With reused rows this is what the window holds, not the number of entries: the initial 5
    // lines of 2 cells give 10, however long the list is.
    return isReUse ? maxViewCount * perLineNum : listItemNormal.size();
}

// ---- Where it is scrolled to ----

/// How far the content can be scrolled.
float VyUGUIListView::hiddenLength() {
    // Content of 1000 in a view of 600 gives 400. The result is negative when the content is
    // shorter than the view, so callers have to cope with that.
    const Vector2 hidden = GetContentSize() - RectTrans()->size();
    return isVertical() ? hidden.y : hidden.x;
}
/// The content stays at that position, even if it was gliding.
void VyUGUIListView::scrollTo(Vector2 position) {
    scrollView->velocity = {};
    content->setAnchoredPosition(position);
}
void VyUGUIListView::SetViewPosition(float percent) {
    HOT_OVERLOAD(SetViewPosition, percent);
    // Keeps the position just inside both ends. With 400 hidden, 0.5 gives 0.5 * 400 - 1 = 199,
    // and 1 gives about 399.
    const float part = std::clamp(percent, 0.000001f, 0.99999f);
    const float along = part * hiddenLength() - 1;
    const Vector2 at = content->anchoredPosition();
    if (isVertical()) {
        // When the content fits into the view, along is negative, and the list stays a hair below
        // its start.
        scrollTo({at.x, along > 0 ? along : 0.01f});
        // Called directly, so that the rows follow the new position at once.
        OnValueChanged({0, part});
    } else {
        scrollTo({-along, at.y});
        OnValueChanged({part, 0});
    }
}
void VyUGUIListView::SetViewPosition(float endValue, float duration) {
    HOT_OVERLOAD(SetViewPosition, endValue, duration);
    // An earlier scroll must end first, or two of them would set the position in turn. Each step
    // goes through the other overload, which limits the value and updates the rows.
    if (scrolling_) scrolling_->kill();
    scrolling_ = theTweens().start(this, GetViewPosition(), endValue, static_cast<double>(duration),
                                   [this](float part) { SetViewPosition(part); });
}
float VyUGUIListView::GetViewPosition() {
    HOT(GetViewPosition);
    const float hidden = hiddenLength();
    // Nothing is hidden, so there is no part to compute, and the division below would be by zero.
    if (hidden == 0) return 0;
    const Vector2 at = content->anchoredPosition();
    // A horizontal list has a negative x when scrolled, hence the absolute value. The result is
    // slightly less than what SetViewPosition() was given: 199 of 400 reads as 0.4975, not 0.5.
    return isVertical() ? at.y / hidden : std::abs(at.x / hidden);
}
void VyUGUIListView::DisabledSlide() {
    HOT(DisabledSlide);
    // Holds until Init() runs again, which switches the list's own direction back on.
    scrollView->horizontal = scrollView->vertical = false;
}

// ---- Its content ----

Ref<RectTransform> VyUGUIListView::GetContent() {
    HOT(GetContent);
    return content;
}
Vector2 VyUGUIListView::GetContentSize() {
    HOT(GetContentSize);
    return content->sizeDelta;
}
void VyUGUIListView::SetContentSize(Vector2 size) {
    HOT_OVERLOAD(SetContentSize, size);
    content->sizeDelta = size;
}
Vector2 VyUGUIListView::GetViewRealSize() {
    HOT(GetViewRealSize);
    return RectTrans()->size();
}
void VyUGUIListView::UpdateLayoutGroupSize() {
    HOT(UpdateLayoutGroupSize);
    const auto group = content->object()->get<LayoutGroup>();
    if (!group) return;
    const Vector2 wanted = group->preferredSize();
    // Starts from the view's size, so the content never gets smaller than the view and keeps its
    // measure across the scrolling direction. A vertical view of 300 x 400 with a group wanting
    // 280 x 900 gives 300 x 900.
    Vector2 size = RectTrans()->size();
    if (isVertical()) size.y = std::max(size.y, wanted.y);
    else size.x = std::max(size.x, wanted.x);
    SetContentSize(size);
}
std::string VyUGUIListView::GetSceneObjectName(const Ref<SceneObject>& object) {
    HOT(GetSceneObjectName, object);
    static const std::string suffix = "(Clone)";
    std::string name = object->name;
    // Removes each mark but keeps what stands between and after them: "Row(Clone)7(Clone)" becomes
    // "Row7". A row's Init() would cut the same name down to "Row".
    for (auto at = name.find(suffix); at != std::string::npos; at = name.find(suffix)) name.erase(at, suffix.size());
    return name;
}
void VyUGUIListView::SetAnchorAndPiovt(const Ref<RectTransform>& rect) {
    HOT(SetAnchorAndPiovt, rect);
    rect->pivot = rect->anchorMin = rect->anchorMax = {0, 1};
}

// ---- Clicks on it ----

void VyUGUIListView::addEventListion(const Callback<void()>& callback) {
    HOT(addEventListion, callback);
    // There is one place for a callback, so a new one replaces the last. While it is empty,
    // handles() refuses clicks.
    callbackAction = callback;
}
void VyUGUIListView::removeEventListion() {
    HOT(removeEventListion);
    callbackAction = nullptr;
}
void VyUGUIListView::OnPointerClick(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerClick, eventData);
    if (callbackAction) callbackAction();
}
void VyUGUIListView::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerClick) OnPointerClick(event);
}

// ---- UGUICenterOnChild ----

void UGUICenterOnChild::DragEndEvent(const Ref<PointerEvent>& event) {
    // Rounds the scrolled distance to the nearest page and glides there. With pages of 499, x =
    // -700 is 1.40 pages and goes to -499, while -800 is 1.60 and goes to -998. The page width
    // must not be zero.
    HOT(DragEndEvent, event);
    const Ref<VyUGUIListView> list = object()->get<VyUGUIListView>();
    const Ref<RectTransform> content = list->GetContent();
    const Vector2 at = content->anchoredPosition();
    const auto width = static_cast<float>(contentItemSize);
    const float page = std::nearbyint(std::abs(at.x) / width);
    // The list's own gliding and an earlier snap must both stop, or they would pull the content
    // away from the page chosen here.
    list->scrollView->velocity = {};
    if (snap_) snap_->kill();
    snap_ = theTweens().start(this, at, {-page * width, at.y}, 0.3,
                              [content](Vector3 to) { content->setAnchoredPosition(to.xy()); });
}
void UGUICenterOnChild::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::EndDrag) DragEndEvent(event);
}
