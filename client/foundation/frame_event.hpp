// The hub through which objects without frame hooks of their own take part in the frame.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/scene/schedule.hpp"

class FrameEvent : public Singleton<FrameEvent> {
    CLASS(FrameEvent, Singleton<FrameEvent>);

public:
    FIELD(Event<>, UPDATE);
    FIELD(Event<>, LATEUPDATE);

    /// Calls once, `time` seconds of game time from now.
    void EngineTimer(float time, Callback<void()> callBack);
    void EngineWaitForEndOfFrame(Callback<void()> callBack);
    /// The routines behind those two, not started.
    Steps WaitForSecondsCallBack(float time, Callback<void()> callBack);
    Steps ToWaitForEndOfFrame(Callback<void()> callBack);

    void created() override;
    void update() override;
    void destroyed() override;

private:
    void lateHub();
};
