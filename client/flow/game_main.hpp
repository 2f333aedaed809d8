// The application's main object, in the engine scene "GameMain": settings at the start, pause and resume.
#pragma once
#include "engine/scene/component.hpp"

class VyGameMain : public Component {
    CLASS(VyGameMain, Component);

public:
    void created() override;
    void applicationPaused(bool pause) override;
    void SdkInit();
    // These two do nothing: they are there to be patched.
    void update() override;
    void RestPauseTime(float time);

    FIELD(bool, m_bPauseState);
};
