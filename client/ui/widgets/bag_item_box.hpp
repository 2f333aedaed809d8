// The small square that shows an item.
#pragma once
#include "client/ui/base/controls_by_name.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_text.hpp"

class ItemBase;
class VyItem;

class BagItemBox : public Component {
    CLASS(BagItemBox, Component);

public:
    static constexpr const char* strTemplateName = "BagItemBox";
    static constexpr const char* strPoolName = "BagItem";

    /// One from the pool, below `parent`: at once, or after its template was loaded.
    static void CreateBox(const Ref<SceneObject>& parent, const Callback<void(Ref<BagItemBox>)>& callBack);

    // Without an item it disappears.
    void UpdateItemBox(const Ref<VyItem>& item);
    void UpdateItemBox(const Ref<ItemBase>& itemBase);
    void UpdateItemBox(const Ref<ItemBase>& itemBase, int count);
    void UpdateItemBox(int itemId, int count);
    void UpdateItemLevel(int qianghua, int zhuling);
    void UpdateItemState(const Ref<VyItem>& item);
    void setStronger(bool stronger);
    void setableDress(bool disabled);
    void SetItemBindFlagImage(bool bound);
    void HideEffect(bool hide);
    void setbgNull();
    void Clear();

    FIELD(Ref<ItemBase>, m_ItemBase);
};

/// The controls of a slot that scripts have built.
class BagItemBoxForLua : public Component {
    CLASS(BagItemBoxForLua, Component);

public:
    FIELD(Ref<Keyed>, luaItem);
    FIELD(Callback<void()>, OnEnableAction);
    FIELD(Callback<void()>, OnDestroyAction);
    void Init();
    /// Nothing for an unknown name; ready to use.
    Ref<VyUGUI::VyUGUICtrlBase> Item(const std::string& name);
    Ref<VyUGUI::VyUGUICtrlBase> GetCtrlByName(const std::string& name);

private:
    FIELD(ControlsByName, m_ctrlDic);
};
