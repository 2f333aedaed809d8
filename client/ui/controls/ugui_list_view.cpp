#include "ugui_list_view.hpp"

DESCRIBE(VyUGUIListViewItem) {
    METHODS(Init, SetChecked, Item, GetCtrlByName, OnAdd, OnRemove);
    READONLY(RectTrans, RectTrans);
    PROPERTY(Index, Index, setIndex);
}
DESCRIBE(VyUGUIListView) {
    METHODS(InitItemForReUseForLua, AddItemForReUse, AddItemsForReUse, InsterItemForReUse, setDataCount,
            UpdateListBoxForReUse, UpdateItemForReUseSingle, SetPositionWithIndexForReUse,
            GetItemPositionWithIndexForReUse, GetItemPostion, SetItemPostionForReUse, AddItemForUnReUseForLua,
            AddItemFromTemplateForUnReUse, AddItemToListForUnReUse, SetPosForUnReUse, RePostionForUnReUse, MoveToIndex,
            SetViewPositionForUnResuse, GetNormalItemList, RemoveAll, DeleteItem, GetListItem, GetNowItemNum,
            GetReuseAllItemNum, GetViewPosition, DisabledSlide, GetContent, GetContentSize, SetContentSize,
            GetViewRealSize, UpdateLayoutGroupSize, GetSceneObjectName, SetAnchorAndPiovt, addEventListion,
            removeEventListion);
    OVERLOAD(Init);
    OVERLOAD(InitItemForReUse, const Ref<SceneObject>&, const Ref<Class>&);
    OVERLOAD(AddItemForUnReUse, const Ref<SceneObject>&, const Ref<Class>&);
    OVERLOAD(SetViewPosition, float);
    OVERLOAD(SetViewPosition, float, float);
    READONLY(ctrlType, ctrlType);
    READONLY(m_UnUseItemReUseList, m_UnUseItemReUseList);
    ENUMS(Arrangement);
}
DESCRIBE_ALL(UGUICenterOnChild)

// ---- VyUGUIListViewItem ----

Ref<RectTransform> VyUGUIListViewItem::RectTrans() {
    HOT(RectTrans);
    return transform().as<RectTransform>();
}
int VyUGUIListViewItem::Index() const {
    HOT(Index);
    return index_;
}
void VyUGUIListViewItem::setIndex(int index) {
    HOT(setIndex, index);
    logOnce("VyUGUIListViewItem::setIndex isn't built yet");
}
void VyUGUIListViewItem::Init() {
    HOT(Init);
    logOnce("VyUGUIListViewItem::Init isn't built yet");
}
void VyUGUIListViewItem::SetChecked(bool value) {
    HOT(SetChecked, value);
    logOnce("VyUGUIListViewItem::SetChecked isn't built yet");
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
    logOnce("VyUGUIListViewItem::OnAdd isn't built yet");
}
void VyUGUIListViewItem::OnRemove() {
    HOT(OnRemove);
    logOnce("VyUGUIListViewItem::OnRemove isn't built yet");
}

// ---- VyUGUIListView ----

VyUGUICtrlType VyUGUIListView::ctrlType() const {
    HOT(ctrlType);
    return VyUGUICtrlType::LISTVIEW;
}
void VyUGUIListView::Init() {
    HOT_OVERLOAD(Init);
    logOnce("VyUGUIListView::Init isn't built yet");
}
void VyUGUIListView::InitItemForReUse(const Ref<SceneObject>& tree, const Ref<Class>& item) {
    HOT_OVERLOAD(InitItemForReUse, tree, item);
    logOnce("VyUGUIListView::InitItemForReUse isn't built yet");
}
void VyUGUIListView::InitItemForReUseForLua(const Ref<SceneObject>& tree) {
    HOT(InitItemForReUseForLua, tree);
    InitItemForReUse<VyUGUIListViewItem>(tree);
}
Ref<VyUGUIListViewItem> VyUGUIListView::AddItemForReUse() {
    HOT(AddItemForReUse);
    logOnce("VyUGUIListView::AddItemForReUse isn't built yet");
    return {};
}
void VyUGUIListView::AddItemsForReUse(int count) {
    HOT(AddItemsForReUse, count);
    logOnce("VyUGUIListView::AddItemsForReUse isn't built yet");
}
void VyUGUIListView::InsterItemForReUse(int index) {
    HOT(InsterItemForReUse, index);
    logOnce("VyUGUIListView::InsterItemForReUse isn't built yet");
}
void VyUGUIListView::setDataCount(int count) {
    HOT(setDataCount, count);
    logOnce("VyUGUIListView::setDataCount isn't built yet");
}
void VyUGUIListView::UpdateListBoxForReUse() {
    HOT(UpdateListBoxForReUse);
    logOnce("VyUGUIListView::UpdateListBoxForReUse isn't built yet");
}
void VyUGUIListView::UpdateItemForReUseSingle(int position) {
    HOT(UpdateItemForReUseSingle, position);
    logOnce("VyUGUIListView::UpdateItemForReUseSingle isn't built yet");
}
void VyUGUIListView::SetPositionWithIndexForReUse(int index, float aminTime) {
    HOT(SetPositionWithIndexForReUse, index, aminTime);
    logOnce("VyUGUIListView::SetPositionWithIndexForReUse isn't built yet");
}
Vector3 VyUGUIListView::GetItemPositionWithIndexForReUse(int index) {
    HOT(GetItemPositionWithIndexForReUse, index);
    logOnce("VyUGUIListView::GetItemPositionWithIndexForReUse isn't built yet");
    return {};
}
Vector3 VyUGUIListView::GetItemPostion(const Ref<VyUGUIListViewItem>& item) {
    HOT(GetItemPostion, item);
    return GetItemPositionWithIndexForReUse(item->Index());
}
void VyUGUIListView::SetItemPostionForReUse(const Ref<VyUGUIListViewItem>& item) {
    HOT(SetItemPostionForReUse, item);
    logOnce("VyUGUIListView::SetItemPostionForReUse isn't built yet");
}
List<Ref<VyUGUIListViewItem>> VyUGUIListView::m_UnUseItemReUseList() {
    HOT(m_UnUseItemReUseList);
    return unUseItemReUse.copy();
}
Ref<VyUGUIListViewItem> VyUGUIListView::AddItemForUnReUse(const Ref<SceneObject>& tree, const Ref<Class>& item) {
    HOT_OVERLOAD(AddItemForUnReUse, tree, item);
    logOnce("VyUGUIListView::AddItemForUnReUse isn't built yet");
    return {};
}
Ref<VyUGUIListViewItem> VyUGUIListView::AddItemForUnReUseForLua(const Ref<SceneObject>& tree) {
    HOT(AddItemForUnReUseForLua, tree);
    return AddItemForUnReUse<VyUGUIListViewItem>(tree);
}
Ref<SceneObject> VyUGUIListView::AddItemFromTemplateForUnReUse(const Ref<SceneObject>& tree) {
    HOT(AddItemFromTemplateForUnReUse, tree);
    logOnce("VyUGUIListView::AddItemFromTemplateForUnReUse isn't built yet");
    return {};
}
void VyUGUIListView::AddItemToListForUnReUse(const Ref<RectTransform>& rect) {
    HOT(AddItemToListForUnReUse, rect);
    listItemNormal.add(rect);
}
void VyUGUIListView::SetPosForUnReUse(const Ref<RectTransform>& rect) {
    HOT(SetPosForUnReUse, rect);
    logOnce("VyUGUIListView::SetPosForUnReUse isn't built yet");
}
void VyUGUIListView::RePostionForUnReUse() {
    HOT(RePostionForUnReUse);
    logOnce("VyUGUIListView::RePostionForUnReUse isn't built yet");
}
void VyUGUIListView::MoveToIndex(int selfIndex, int newIndex) {
    HOT(MoveToIndex, selfIndex, newIndex);
    logOnce("VyUGUIListView::MoveToIndex isn't built yet");
}
void VyUGUIListView::SetViewPositionForUnResuse(Vector2 position) {
    HOT(SetViewPositionForUnResuse, position);
    logOnce("VyUGUIListView::SetViewPositionForUnResuse isn't built yet");
}
List<Ref<RectTransform>> VyUGUIListView::GetNormalItemList() {
    HOT(GetNormalItemList);
    return listItemNormal;
}
void VyUGUIListView::RemoveAll() {
    HOT(RemoveAll);
    logOnce("VyUGUIListView::RemoveAll isn't built yet");
}
void VyUGUIListView::DeleteItem(int index) {
    HOT(DeleteItem, index);
    logOnce("VyUGUIListView::DeleteItem isn't built yet");
}
Ref<VyUGUIListViewItem> VyUGUIListView::GetListItem(int index) {
    HOT(GetListItem, index);
    logOnce("VyUGUIListView::GetListItem isn't built yet");
    return {};
}
int VyUGUIListView::GetNowItemNum() {
    HOT(GetNowItemNum);
    return isReUse ? nowDataCount : listItemNormal.size();
}
int VyUGUIListView::GetReuseAllItemNum() {
    HOT(GetReuseAllItemNum);
    logOnce("VyUGUIListView::GetReuseAllItemNum isn't built yet");
    return 0;
}
void VyUGUIListView::SetViewPosition(float percent) {
    HOT_OVERLOAD(SetViewPosition, percent);
    logOnce("VyUGUIListView::SetViewPosition isn't built yet");
}
void VyUGUIListView::SetViewPosition(float endValue, float duration) {
    HOT_OVERLOAD(SetViewPosition, endValue, duration);
    logOnce("VyUGUIListView::SetViewPosition isn't built yet");
}
float VyUGUIListView::GetViewPosition() {
    HOT(GetViewPosition);
    logOnce("VyUGUIListView::GetViewPosition isn't built yet");
    return 0;
}
void VyUGUIListView::DisabledSlide() {
    HOT(DisabledSlide);
    scrollView->horizontal = scrollView->vertical = false;
}
Ref<RectTransform> VyUGUIListView::GetContent() {
    HOT(GetContent);
    return content;
}
Vector2 VyUGUIListView::GetContentSize() {
    HOT(GetContentSize);
    return content->sizeDelta;
}
void VyUGUIListView::SetContentSize(Vector2 size) {
    HOT(SetContentSize, size);
    content->sizeDelta = size;
}
Vector2 VyUGUIListView::GetViewRealSize() {
    HOT(GetViewRealSize);
    return RectTrans()->size();
}
void VyUGUIListView::UpdateLayoutGroupSize() {
    HOT(UpdateLayoutGroupSize);
    logOnce("VyUGUIListView::UpdateLayoutGroupSize isn't built yet");
}
std::string VyUGUIListView::GetSceneObjectName(const Ref<SceneObject>& object) {
    HOT(GetSceneObjectName, object);
    logOnce("VyUGUIListView::GetSceneObjectName isn't built yet");
    return {};
}
void VyUGUIListView::SetAnchorAndPiovt(const Ref<RectTransform>& rect) {
    HOT(SetAnchorAndPiovt, rect);
    rect->pivot = rect->anchorMin = rect->anchorMax = {0, 1};
}
void VyUGUIListView::addEventListion(const Callback<void()>& callback) {
    HOT(addEventListion, callback);
    callbackAction = callback;
}
void VyUGUIListView::removeEventListion() {
    HOT(removeEventListion);
    callbackAction = nullptr;
}
