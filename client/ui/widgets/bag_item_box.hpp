// The small square that shows an item.
#pragma once
#include "client/ui/base/controls_by_name.hpp"
#include "client/ui/base/ugui_panel.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "engine/animation/animator.hpp"

class ItemBase;
class VyItem;

class BagItemBox : public Component {
    CLASS(BagItemBox, Component);

public:
    static constexpr const char* strTemplateName = "BagItemBox";
    static constexpr const char* strPoolName = "BagItem";

    /// One from the pool, below `parent`: at once, or after its template was loaded.
    static void CreateBox(const Ref<SceneObject>& parent, const Callback<void(Ref<BagItemBox>)>& callBack);

    // Without an item the box disappears; an unknown item number changes nothing.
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
    void ShowItemTips(int itemId);  // there to be patched

    // ---- Its parts; a template may lack some ----
    FIELD(Ref<VyUGUIImage>, m_ItemBg);
    FIELD(Ref<VyUGUIImage>, m_ItemIcon);
    FIELD(Ref<VyUGUITextPro>, m_ItemCount);
    FIELD(Ref<VyUGUITextPro>, m_qianghuaNum);
    FIELD(Ref<VyUGUITextPro>, m_zhulingNum);
    FIELD(Ref<VyUGUIImage>, m_DisableEq);
    FIELD(Ref<VyUGUIImage>, m_StrongerEq);
    FIELD(Ref<VyUGUIImage>, m_EffectAnimationImage);   // behind every good item
    FIELD(Ref<VyUGUIImage>, m_EffectAnimation2Image);  // around what is worn
    FIELD(Ref<VyUGUIImage>, m_BindFlagImage);
    FIELD(Ref<VyUGUI::VyUGUIPanel>, m_ItemJieGroupPanel);  // the grade's digits
    FIELD(Ref<VyUGUIImage>, m_JieNum1Image);
    FIELD(Ref<VyUGUIImage>, m_JieNum2Image);
    FIELD(Ref<VyUGUIImage>, m_SortFlagImage);

    FIELD(Ref<ItemBase>, m_ItemBase);
    FIELD(bool, m_nHideEffect) = true;  // hides m_EffectAnimation2Image
    FIELD(int, itemindex);
    bool isFree = false;  // back in its pool

    void enabled() override;
    void recycled() override;

private:
    void InitCom();
    void setIcon();
    void showCount(bool always);
    void showGrade();
    void wakeWithEffect();
    void showEffect();
    void showWornEffect();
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
    void enabled() override;
    void destroyed() override;

private:
    FIELD(ControlsByName, m_ctrlDic);
};
