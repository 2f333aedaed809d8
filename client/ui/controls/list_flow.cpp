// Lists with an object for each entry: of any size, one after another in lines that wrap.
#include "ugui_list_view.hpp"

// Takes a parked item of the same name if there is one, else clones the template. Init runs once
// for each clone, OnAdd each time an item enters the list.
Ref<VyUGUIListViewItem> VyUGUIListView::AddItemForUnReUse(const Ref<SceneObject>& tree, const Ref<Class>& item) {
    HOT_OVERLOAD(AddItemForUnReUse, tree, item);
    if (tree->isActive()) tree->setActive(false);
    // The template itself gets the component, so that the clone below can be asked for it.
    tree->getOrAddComponent(item);
    Ref<VyUGUIListViewItem> added = AddItemFromPoolForUnReUse(GetSceneObjectName(tree), item);
    if (!added) {
        added = AddItemFromTemplateForUnReUse(tree)->getComponent(item).as<VyUGUIListViewItem>();
        added->listBox = this;
        added->Init();
    }
    added->OnAdd();
    const Ref<RectTransform> rect = added->RectTrans();
    rect->setParent(content, false);
    SetAnchorAndPiovt(rect);
    // Must come before the item joins the list: placeLast takes the list's last entry as the
    // neighbour to stand behind, which would otherwise be the item itself.
    SetPosForUnReUse(rect);
    AddItemToListForUnReUse(rect);
    // Woken last, when its parent, anchors and position are settled.
    added->object()->setActive(true);
    return added;
}
Ref<VyUGUIListViewItem> VyUGUIListView::AddItemForUnReUseForLua(const Ref<SceneObject>& tree) {
    HOT(AddItemForUnReUseForLua, tree);
    return AddItemForUnReUse<VyUGUIListViewItem>(tree);
}
Ref<SceneObject> VyUGUIListView::AddItemFromTemplateForUnReUse(const Ref<SceneObject>& tree) {
    HOT(AddItemFromTemplateForUnReUse, tree);
    return tree->clone(nullptr);
}
// Returns null when nothing is parked under the name, which tells AddItemForUnReUse to clone.
// Without a class, the item is looked up by its base type.
Ref<VyUGUIListViewItem> VyUGUIListView::AddItemFromPoolForUnReUse(const std::string& name, const Ref<Class>& item) {
    HOT(AddItemFromPoolForUnReUse, name, item);
    const List<Ref<RectTransform>> parked = itemPool.get(name);
    if (parked.empty()) return nullptr;
    const Ref<SceneObject> last = parked[parked.size() - 1]->object();
    parked.removeAt(parked.size() - 1);
    return item ? last->getComponent(item).as<VyUGUIListViewItem>() : last->get<VyUGUIListViewItem>();
}
// Takes an item out of the list and parks it for reuse. The items behind it keep their places
// here; RePostionForUnReUse is what closes the gap.
void VyUGUIListView::deleteObject(int index) {
    if (index >= listItemNormal.size()) return logInfo("ListBox: 删除元素数组越界请检查!!!!");
    const Ref<RectTransform> rect = listItemNormal[index];
    listItemNormal.removeAt(index);
    rect->setParent(poolRectTrans, false);
    rect->object()->get<VyUGUIListViewItem>()->OnRemove();
    const std::string name = GetSceneObjectName(rect->object());
    if (!itemPool.has(name)) itemPool.set(name, {});
    // Parked only after OnRemove has run, so an item added from within OnRemove can't be this one.
    itemPool[name].add(rect);
}

// ---- Where they are ----

void VyUGUIListView::AddItemToListForUnReUse(const Ref<RectTransform>& rect) {
    HOT(AddItemToListForUnReUse, rect);
    listItemNormal.add(rect);
}
void VyUGUIListView::SetPosForUnReUse(const Ref<RectTransform>& rect) {
    HOT(SetPosForUnReUse, rect);
    if (isVertical()) SetVertical(rect);
    else SetHorizontal(rect);
}
void VyUGUIListView::SetVertical(const Ref<RectTransform>& rect) {
    HOT(SetVertical, rect);
    placeLast(*rect, true);
}
void VyUGUIListView::SetHorizontal(const Ref<RectTransform>& rect) {
    HOT(SetHorizontal, rect);
    placeLast(*rect, false);
}
/// Behind the last one, or at the start of the next line when there is no room left.
void VyUGUIListView::placeLast(RectTransform& rect, bool vertical) {
    // Both kinds of lists are laid out as if they scrolled down.
    const auto turned = [=](Vector2 v) { return vertical ? v : Vector2(v.y, v.x); };
    // From here on x runs within a line and y from line to line. Turning swaps the two, so turning
    // again restores them.
    const Vector2 size = turned(rect.sizeDelta), gap = turned(spacingSize);
    Vector2 at;
    if (listItemNormal.empty()) {
        maxPosNum = 0;
    } else {
        const Ref<RectTransform> last = listItemNormal[listItemNormal.size() - 1];
        // Positions count downwards as negative y; the sign is flipped to reckon with growing
        // distances.
        const Vector2 place = last->anchoredPosition(), from = turned({place.x, -place.y});
        const Vector2 next = from + turned(last->sizeDelta) + gap;
        // An exact fit wraps too. In a list 100 wide, items of 30 with gaps of 5 stand at 0 and
        // 35; the third would start at 70, and 30 < 30 fails.
        if (size.x < turned(RectTrans()->size()).x - next.x) at = {next.x, from.y};
        else at = {0, next.y > maxPosNum ? next.y : maxPosNum + gap.y};
    }
    const Vector2 place = turned(at);
    rect.setAnchoredPosition({place.x, -place.y});
    // The larger value is kept, as a short item must not shrink the content below a taller
    // neighbour.
    setFlowLength(std::max(maxPosNum, at.y + size.y), vertical);
}
void VyUGUIListView::setFlowLength(float length, bool vertical) {
    maxPosNum = length;
    const Vector2 size = GetContentSize();
    SetContentSize(vertical ? Vector2(size.x, length) : Vector2(length, size.y));
}
void VyUGUIListView::RePostionForUnReUse() {
    HOT(RePostionForUnReUse);
    // The loop refills listItemNormal, so it walks over a copy. Clearing the list makes the first
    // item start again at the corner and resets maxPosNum.
    const List<Ref<RectTransform>> all = listItemNormal.copy();
    listItemNormal.clear();
    for (const Ref<RectTransform>& rect : all) {
        SetPosForUnReUse(rect);
        AddItemToListForUnReUse(rect);
    }
}
void VyUGUIListView::MoveToIndex(int selfIndex, int newIndex) {
    HOT(MoveToIndex, selfIndex, newIndex);
    const int count = listItemNormal.size();
    if (selfIndex < 0 || selfIndex >= count || newIndex < 0 || newIndex >= count) return;
    const Ref<RectTransform> moved = listItemNormal[selfIndex];
    listItemNormal.removeAt(selfIndex);
    // newIndex is the place after the removal, and so where the item ends up: moving 0 to 2 in A,
    // B, C, D gives B, C, A, D.
    listItemNormal.insert(newIndex, moved);
    RePostionForUnReUse();
}
void VyUGUIListView::SetViewPositionForUnResuse(Vector2 position) {
    HOT(SetViewPositionForUnResuse, position);
    content->setAnchoredPosition(position);
}
List<Ref<RectTransform>> VyUGUIListView::GetNormalItemList() {
    HOT(GetNormalItemList);
    return listItemNormal;
}
