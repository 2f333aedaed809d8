#include "bag_item_box.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/data/player/item.hpp"

DESCRIBE(BagItemBox) {
    METHODS(CreateBox, UpdateItemLevel, UpdateItemState, setStronger, setableDress, SetItemBindFlagImage, HideEffect,
            setbgNull, Clear);
    OVERLOAD(UpdateItemBox, const Ref<VyItem>&);
    OVERLOAD(UpdateItemBox, const Ref<ItemBase>&);
    OVERLOAD(UpdateItemBox, const Ref<ItemBase>&, int);
    OVERLOAD(UpdateItemBox, int, int);
    CONSTANTS(strTemplateName, strPoolName);
}
DESCRIBE(BagItemBoxForLua) { METHODS(Init, Item, GetCtrlByName); }

// ---- BagItemBox ----

void BagItemBox::CreateBox(const Ref<SceneObject>& parent, const Callback<void(Ref<BagItemBox>)>& callBack) {
    HOT_STATIC(CreateBox, parent, callBack);
    logOnce("BagItemBox::CreateBox isn't built yet");
}
void BagItemBox::UpdateItemBox(const Ref<VyItem>& item) {
    HOT_OVERLOAD(UpdateItemBox, item);
    logOnce("BagItemBox::UpdateItemBox isn't built yet");
}
void BagItemBox::UpdateItemBox(const Ref<ItemBase>& itemBase) {
    HOT_OVERLOAD(UpdateItemBox, itemBase);
    logOnce("BagItemBox::UpdateItemBox isn't built yet");
}
void BagItemBox::UpdateItemBox(const Ref<ItemBase>& itemBase, int count) {
    HOT_OVERLOAD(UpdateItemBox, itemBase, count);
    logOnce("BagItemBox::UpdateItemBox isn't built yet");
}
void BagItemBox::UpdateItemBox(int itemId, int count) {
    HOT_OVERLOAD(UpdateItemBox, itemId, count);
    logOnce("BagItemBox::UpdateItemBox isn't built yet");
}
void BagItemBox::UpdateItemLevel(int qianghua, int zhuling) {
    HOT(UpdateItemLevel, qianghua, zhuling);
    logOnce("BagItemBox::UpdateItemLevel isn't built yet");
}
void BagItemBox::UpdateItemState(const Ref<VyItem>& item) {
    HOT(UpdateItemState, item);
    logOnce("BagItemBox::UpdateItemState isn't built yet");
}
void BagItemBox::setStronger(bool stronger) {
    HOT(setStronger, stronger);
    logOnce("BagItemBox::setStronger isn't built yet");
}
void BagItemBox::setableDress(bool disabled) {
    HOT(setableDress, disabled);
    logOnce("BagItemBox::setableDress isn't built yet");
}
void BagItemBox::SetItemBindFlagImage(bool bound) {
    HOT(SetItemBindFlagImage, bound);
    logOnce("BagItemBox::SetItemBindFlagImage isn't built yet");
}
void BagItemBox::HideEffect(bool hide) {
    HOT(HideEffect, hide);
    logOnce("BagItemBox::HideEffect isn't built yet");
}
void BagItemBox::setbgNull() {
    HOT(setbgNull);
    logOnce("BagItemBox::setbgNull isn't built yet");
}
void BagItemBox::Clear() {
    HOT(Clear);
    logOnce("BagItemBox::Clear isn't built yet");
}

// ---- BagItemBoxForLua ----

void BagItemBoxForLua::Init() {
    HOT(Init);
    logOnce("BagItemBoxForLua::Init isn't built yet");
}
Ref<VyUGUI::VyUGUICtrlBase> BagItemBoxForLua::Item(const std::string& name) {
    HOT(Item, name);
    return controlNamed(name, m_ctrlDic);
}
Ref<VyUGUI::VyUGUICtrlBase> BagItemBoxForLua::GetCtrlByName(const std::string& name) {
    HOT(GetCtrlByName, name);
    return Item(name);
}
