// A door that opens in front of the game.
#pragma once
#include "engine/scene/component.hpp"

class WelcomeCtrl : public Component {
    CLASS(WelcomeCtrl, Component);

public:
    static Ref<WelcomeCtrl> Instance();  // none without the overlay
    void created() override;
    /// `done` runs when the door is open, or at once when there is nothing to show.
    void StartPlay(const Callback<void()>& done);

    FIELD(Callback<void()>, callback);

private:
    static inline Weak<WelcomeCtrl> instance_;
};
