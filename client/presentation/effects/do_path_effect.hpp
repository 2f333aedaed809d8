// A part of an effect that moves along curves.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/presentation/effects/effect_base.hpp"
#include "engine/animation/curve.hpp"

class DoPathCom : public Component {
    CLASS(DoPathCom, Component);

public:
    void DoMove(Vector3 from);
    void update() override;

    // How far it is from the start, by the part of the time that has passed.
    FIELD(Curve, curveX);
    FIELD(Curve, curveY);
    FIELD(Curve, curveZ);
    FIELD(float, fRatio_X) = 1;
    FIELD(float, fRatio_Y) = 1;
    FIELD(float, fRatio_Z) = 1;
    FIELD(float, duration) = 1;  // seconds
    FIELD(Vector3, v0);          // the start
    FIELD(bool, isKeepLocalRotate) = true;
    FIELD(bool, isDo);
    FIELD(double, f_CurTime);  // when it began
    FIELD(float, length);      // the part of the time, 0 to 1
    FIELD(Vector3, v1);        // where it is, seen from the start
    FIELD(Vector3, v1old);
};

class VyDoPathEffect : public VyEffectMode2DBase {
    CLASS(VyDoPathEffect, VyEffectMode2DBase);

public:
    void DoPlay() override;
    FIELD(Link<DoPathCom>, doPath);
};
