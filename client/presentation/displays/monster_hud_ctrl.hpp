// The displays of monsters, pets and NPCs.
#pragma once
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"

namespace VyGameData {
class NPCInfo;
}

/// A name and a life, which may be hidden until it first changes. Neither kind derives from the other: a script's patch
/// of one must leave the other alone.
class BeastDisplay : public VyHUDCtrlBase {
    CLASS(BeastDisplay, VyHUDCtrlBase);

public:
    void Init(const Ref<VyActorBase>& value) override;
    void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) override;
    void SetHpVisible(bool value) override;
    void updateHPMP() override;
    void updateName() override;

    FIELD(Ref<Label>, name_Text);
    FIELD(Ref<Image>, hpSlider);
    FIELD(Ref<SceneObject>, hpBg);
    FIELD(Ref<Label>, HPMP_Text);

protected:
    virtual std::string shownName() const;
};

class VyMonsterHUDCtrl : public BeastDisplay {
    CLASS(VyMonsterHUDCtrl, BeastDisplay);
};

/// Also shows whose pet it is.
class VyPetHUDCtrl : public BeastDisplay {
    CLASS(VyPetHUDCtrl, BeastDisplay);

protected:
    std::string shownName() const override;
};

class VyNpcHUDCtrl : public VyHUDCtrlBase {
    CLASS(VyNpcHUDCtrl, VyHUDCtrlBase);

public:
    void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3) override;
    void OnDispose() override;
    void updateName() override;
    Ref<VyGameData::NPCInfo> NpcInfo();

    FIELD(Ref<Label>, name_Text);
    FIELD(Ref<Image>, name_Sp);  // the name as a picture
    FIELD(Ref<VyGameData::NPCInfo>, npcInfo);

private:
    int asked_ = 0;  // only the newest picture counts
};
