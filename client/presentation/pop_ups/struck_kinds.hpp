// The kinds of damage and healing that pop up. The table in the source file tells how they differ.
#pragma once
#include "client/presentation/pop_ups/number_image.hpp"
#include "client/presentation/pop_ups/struck_ctrl_base.hpp"
#include "engine/animation/animator.hpp"

class NumberPopUp : public VyActorStruckCtrlBase {
    CLASS(NumberPopUp, VyActorStruckCtrlBase);

public:
    void construct();
    void Init(const Ref<VyActorBase>& actor) override;
    void OnPlay(int nDamageValue, EFaceDir faceDir, emMapObjType mapObjType) override;
    void Reset() override;

    // Parts that only some kinds have.
    FIELD(Ref<Transform>, trmReduce);      // stands beside the digits
    FIELD(Ref<Image>, imgReduce);          // the sign, beside them, too
    FIELD(Ref<Image>, jianhao);            // a sign with a place of its own
    FIELD(Ref<Image>, zhuazi);             // a claw: a pet did it
    FIELD(Ref<SceneObject>, m_MabiGroup);  // shown instead of the claw
    FIELD(Ref<Animator>, animator);
    FIELD(int, animationHash);

    // What a template changes of its kind's look.
    FIELD(float, disOffet);  // from one digit to the next
    FIELD(std::string, SpriteName);
    FIELD(std::string, atlasPath);
    FIELD(std::string, atlasName);

    FIELD(NumberParam, param);
    FIELD(Ref<VyNumberImageCtrl>, numberCtr);  // none before the first number

private:
    void showNumber(int value, bool isByPet, const Callback<void()>& done);
};

#define KIND_(Name)                   \
    class Name : public NumberPopUp { \
        CLASS(Name, NumberPopUp);     \
    };
KIND_(VyHealthChangeHUDCtrl)
KIND_(VyPlayerDamageHUDCtrl)
KIND_(VyPlayerCritDamageHUDCtrl)
KIND_(VyPlayerFrightenDamageHUDCtrl)
KIND_(VyPlayerMabiDamageHUDCtrl)
KIND_(VyPlayerRecoverHUDCtrl)
KIND_(VyMabiDamageHUDCtrl)
KIND_(VyPetDamageHUDCtrl)
KIND_(VyMonsterDamageHUDCtr)
KIND_(VyMonsterCritDamageHUDCtr)
KIND_(VyMonsterBeheadingDamageHUDCtrl)
KIND_(VyMonsterRuyiyDamageHUDCtrl)
KIND_(VyMonsterRecoverHUDCtrl)
#undef KIND_
