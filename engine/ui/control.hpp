// What players press. A control shows by its graphic's tint whether it is pressed or out of use.
#pragma once
#include "events.hpp"
#include "graphic.hpp"

class Control : public Component, public EventHandler {
    CLASS(Control, Component);

public:
    FIELD(bool, interactable) = true;
    FIELD(Ref<Graphic>, targetGraphic);  // none: the one on its object
    FIELD(Color, pressedTint) = Color(0.78f, 0.78f, 0.78f);
    FIELD(Color, disabledTint) = Color(0.78f, 0.78f, 0.78f, 0.5f);

    /// Interactable, and no canvas group around it says otherwise.
    bool isUsable() const;

    void created() override;
    void enabled() override { showState(); }
    void lateUpdate() override { showState(); }
    void disabled() override { pressed_ = false; }
    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerDown || kind == UiEvent::PointerUp; }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

protected:
    /// Brings everything that shows the control's state up to date; called every frame.
    virtual void showState();

private:
    bool pressed_ = false;
};

class Button : public Control {
    CLASS(Button, Control);

public:
    FIELD(Event<>, clicked);

    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick || Control::handles(kind); }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
};
