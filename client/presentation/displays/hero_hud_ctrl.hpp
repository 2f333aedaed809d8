// The displays of players. What they show is drawn by a script object for each, of the scripts' class "HeroHudCtrl".
#pragma once
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "engine/animation/animator.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"

class VyHeroHUDCtrl : public VyHUDCtrlBase {
    CLASS(VyHeroHUDCtrl, VyHUDCtrlBase);

public:
    void InitCom() override;
    void AddEvent() override;
    void RemoveEvent() override;
    void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) override;
    void OnSelected(bool b) override;
    void GetNameColor(Color& color) override;
    void SetHpVisible(bool value) override;
    void OnDispose() override;
    void updateHPMP() override;
    void updateName() override;
    void updateTitle() override;

    // ---- For the scripts ----
    void SetNameText(const std::string& text);
    void SetTitleNew();
    void initTitleData();  // does nothing: there to be patched
    virtual bool GetGuildName(std::string& guildName);
    void OnSelectedNot();

    FIELD(Ref<Label>, name_Text);
    FIELD(Ref<Label>, hp_mp_Text);
    FIELD(Ref<Image>, hpSlider);
    FIELD(Ref<SceneObject>, hpBg);
    FIELD(Ref<Label>, playerTitle1_Text);
    FIELD(Ref<Label>, playerTitle2_Text);
    FIELD(Ref<SceneObject>, playerTitle2Group);
    FIELD(Ref<Image>, playerTitle1_Sprite);
    FIELD(Ref<Image>, playerTitle2_Sprite);
    FIELD(Ref<SceneObject>, playerTitle2GroupNew);
    FIELD(List<Ref<Animator>>, m_TitleItemAnimator);
    using Titles = Dict<int, std::string>;
    FIELD(Titles, m_titleTable);

    using ToLua = Callback<void(Ref<Keyed>)>;
    using SelectToLua = Callback<void(Ref<Keyed>, bool)>;
    FIELD(ToLua, UpdateHpMpToLua);
    FIELD(ToLua, UpdateNameToLua);
    FIELD(ToLua, UpdateTitleToLua);
    FIELD(SelectToLua, OnSelectToLua);
    FIELD(ToLua, RemoveToLua);
    FIELD(Ref<Keyed>, luaTable);  // the script object
};

/// The display of the player's own character.
class VyPlayerHUDCtrl : public VyHeroHUDCtrl {
    CLASS(VyPlayerHUDCtrl, VyHeroHUDCtrl);
};

class VyNetWorkHUDCtrl : public VyHeroHUDCtrl {
    CLASS(VyNetWorkHUDCtrl, VyHeroHUDCtrl);

public:
    void InitCom() override;
    void SetHPShowOrHidden(bool b);
    FIELD(Ref<SceneObject>, hpGroup);  // a second group for the life; the base's one follows the player's setting
};
