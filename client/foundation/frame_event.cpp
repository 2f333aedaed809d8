/*
 * Passes the frame on to objects that subscribe: update() raises UPDATE, and lateHub raises
 * LATEUPDATE from the frame's late event, which created() joins and destroyed() leaves. Single
 * delayed calls run as routines on the hub's own object.
 */
#include "frame_event.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/frame.hpp"

DESCRIBE(FrameEvent) {}

void FrameEvent::created() {
    HOT(created);
    theFrame().late.add(on<&FrameEvent::lateHub>(this));
}
void FrameEvent::destroyed() {
    HOT(destroyed);
    theFrame().late.remove(on<&FrameEvent::lateHub>(this));
}
void FrameEvent::update() {
    HOT(update);
    UPDATE();
}
void FrameEvent::lateHub() { LATEUPDATE(); }

void FrameEvent::EngineTimer(float time, Callback<void()> callBack) {
    HOT(EngineTimer, time, callBack);
    if (theApplication().isPlaying()) object()->startRoutine(WaitForSecondsCallBack(time, callBack));
}
void FrameEvent::EngineWaitForEndOfFrame(Callback<void()> callBack) {
    HOT(EngineWaitForEndOfFrame, callBack);
    object()->startRoutine(ToWaitForEndOfFrame(callBack));
}

/// Waits once, then calls.
static Steps waitThenCall(Wait wait, Callback<void()> call) {
    // Called step by step: the first call returns the wait, the next runs the callback and reports
    // done. waited lives in the closure, so each routine keeps its own.
    return [wait = std::move(wait), call = std::move(call), waited = false]() mutable {
        if (!waited) {
            waited = true;
            return wait;
        }
        if (call) call();
        return Wait::done();
    };
}
Steps FrameEvent::WaitForSecondsCallBack(float time, Callback<void()> callBack) {
    HOT(WaitForSecondsCallBack, time, callBack);
    return waitThenCall(Wait::seconds(time), [callBack] {
        // Asked again after the wait, because play may have ended since EngineTimer looked.
        if (callBack && theApplication().isPlaying()) callBack();
    });
}
Steps FrameEvent::ToWaitForEndOfFrame(Callback<void()> callBack) {
    HOT(ToWaitForEndOfFrame, callBack);
    return waitThenCall(Wait::endOfFrame(), callBack);
}
