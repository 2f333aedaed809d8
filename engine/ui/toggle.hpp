// Boxes to check, alone or one of several.
#pragma once
#include "control.hpp"
#include "engine/scene/listed.hpp"

/// At most one of its toggles is on.
class ToggleGroup : public Component {
    CLASS(ToggleGroup, Component);

public:
    FIELD(bool, allowsNone) = false;  // whether players may switch the last one off
};

class Toggle : public Control, public Listed<Toggle> {
    CLASS(Toggle, Control);

public:
    FIELD(Ref<Graphic>, mark);  // seen only while it is on
    FIELD(Ref<ToggleGroup>, group);
    FIELD(Event<bool>, valueChanged);  // only when it does change

    bool isOn() const { return on_; }
    void setOn(bool on);

    void enabled() override;
    void disabled() override;
    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick || Control::handles(kind); }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

protected:
    void showState() override;

private:
    FIELD(bool, on_) = false;
};
