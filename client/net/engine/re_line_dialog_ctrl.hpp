// Shows that a lost connection is being replaced.
#pragma once
#include "client/foundation/timer.hpp"

class VyReLineDialogCtrl : public Component {
    CLASS(VyReLineDialogCtrl, Component);

public:
    /// None before the interface is there.
    static Ref<VyReLineDialogCtrl> _Instance() {
        HOT_STATIC(_Instance);
        return instance_;
    }
    /// Does nothing without one, or when it is shown already.
    static void show(bool value);
    /// It hides by itself after eight seconds.
    void ShowMe(bool value);

    FIELD(Ref<SceneObject>, node);  // what appears

    void created() override;
    void destroyed() override;

private:
    void TimerRunning(Ref<Object> sender, Ref<VyEventArgs> args);
    FIELD(Ref<Timer>, timer);
    FIELD(int, lifeTime);   // seconds since it appeared
    bool isShown_ = false;  // also when a script shows something of its own instead
    static inline Ref<VyReLineDialogCtrl> instance_;
};
