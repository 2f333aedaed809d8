// Shows that a lost connection is being replaced; hides by itself after a while.
#pragma once
#include "engine/scene/component.hpp"

class SceneObject;
class Timer;

class VyReLineDialogCtrl : public Component {
    CLASS(VyReLineDialogCtrl, Component);

public:
    static Ref<VyReLineDialogCtrl> _Instance();  // none without the interface's scene
    void created() override;
    void ShowMe(bool value);

    FIELD(Ref<SceneObject>, node);
    FIELD(Ref<Timer>, timer);
    FIELD(int, lifeTime);  // seconds shown

private:
    static inline Weak<VyReLineDialogCtrl> instance_;
};
