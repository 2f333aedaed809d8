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
    static void show(bool value);  // does nothing without one
    /// It hides by itself after eight seconds.
    void ShowMe(bool value);

    FIELD(Ref<SceneObject>, node);  // what appears

    void created() override;
    void destroyed() override;

private:
    void TimerRunning(Ref<Object> sender, Ref<VyEventArgs> args);
    FIELD(Ref<Timer>, timer);
    FIELD(int, lifeTime);  // seconds since it appeared
    static inline Ref<VyReLineDialogCtrl> instance_;
};
