// What the player gains rises from the middle of the screen: experience and inner power.
#pragma once
#include "client/presentation/pop_ups/number_image.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/rect_transform.hpp"

/// What the pop-ups for experience and inner power have in common.
class GainPopUp : public Component {
    CLASS(GainPopUp, Component);

public:
    void Reset();
    void OnDespawn();

    FIELD(Ref<CanvasGroup>, canvas);  // the part that moves
    FIELD(Ref<Image>, IconType);
    FIELD(Ref<Image>, Add_SubType);
    FIELD(NumberParam, param);
    FIELD(Ref<VyNumberImageCtrl>, numberCtr);
    FIELD(Ref<RectTransform>, rt);
    FIELD(Vector3, vv);  // where it starts

protected:
    void place(const Ref<Transform>& layer, float alpha);
    void rise(double fadingSeconds);
};

class VyActorExpHUDCtrl : public GainPopUp {
    CLASS(VyActorExpHUDCtrl, GainPopUp);

public:
    void construct();
    void Init();
    void DoPlay(i64 nNeiGongExp, i64 nAdd, u8 nType);
    FIELD(Ref<VyUGUIText>, ExpText);
};

class VyActorNeiGongExpHUDCtrl : public GainPopUp {
    CLASS(VyActorNeiGongExpHUDCtrl, GainPopUp);

public:
    void construct();
    void Init();
    void DoPlay(u32 nNeiGongExp);
};
