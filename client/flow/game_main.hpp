// The application's main object, in the engine scene "GameMain": settings at the start, pause and resume.
#pragma once
#include "engine/scene/component.hpp"

class VyGameMain : public Component {
    CLASS(VyGameMain, Component);

public:
    void created() override;
    void applicationPaused(bool pause) override;
    void SdkInit();
    void RestPauseTime(float time);  // does nothing: there to be patched

    FIELD(bool, m_bPauseState);
};
