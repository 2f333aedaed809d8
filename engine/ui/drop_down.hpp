// A choice that unfolds.
#pragma once
#include "image.hpp"
#include "label.hpp"
#include "toggle.hpp"

class DropDown : public Control {
    CLASS(DropDown, Control);

public:
    FIELD(List<std::string>, options);
    FIELD(Ref<Label>, caption);  // shows the chosen one
    /// What unfolds: an inactive child. The first toggle in it is copied for each option, its label shows the text, and
    /// the rectangle around it, made for one option, grows.
    FIELD(Ref<RectTransform>, list);
    FIELD(Event<int>, valueChanged);

    int value() const { return value_; }
    void setValue(int value);
    void open();
    void close();
    bool isOpen() const { return static_cast<bool>(opened_); }

    void disabled() override;
    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick || Control::handles(kind); }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

protected:
    void showState() override;

private:
    void fill(const SceneObject& unfolded);

    FIELD(int, value_) = 0;
    Weak<Transform> unfolded_;
    Weak<SceneObject> opened_;  // an object that covers the canvas, so that a press beside the list closes the list
};
