// Typed texts, sliders and scroll bars as dialogs know them.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "engine/ui/input_field.hpp"
#include "engine/ui/slider.hpp"

// Text and Interactable pass straight through to the widget, so a change made by the player is
// seen at the next read.
class VyUGUIInputField : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIInputField, VyUGUI::VyUGUICtrlBase);

public:
    using OnText = Callback<void(std::string)>;
    Ref<InputField> inputField();
    void setInputField(const Ref<InputField>& field);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
    std::string Text();
    void setText(const std::string& text);
    bool Interactable();
    void setInteractable(bool interactable);
    // These replace the last listener.
    void OnValueChanged(const OnText& callback);
    void OnValueEndEdit(const OnText& callback);

private:
    FIELD(Ref<InputField>, inputField_);
    // The listener now attached to the widget, kept so that the next OnValueChanged() can take it
    // off; empty when there is none.
    FIELD(OnText, _onValueChanged);
    FIELD(OnText, _onValueEndEdit);
};

// Differs from its base only in the type it reports; the widget, text and listeners are handled by
// the inherited methods.
class VyUGUIInputFieldPro : public VyUGUIInputField {
    CLASS(VyUGUIInputFieldPro, VyUGUIInputField);

public:
    VyUGUI::VyUGUICtrlType ctrlType() const override;
};

class VyUGUISlider : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUISlider, VyUGUI::VyUGUICtrlBase);

public:
    Ref<Slider> slider();
    void setSlider(const Ref<Slider>& slider);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
    float sliderValue();
    void setSliderValue(float value);
    bool Interactable();
    void setInteractable(bool interactable);
    // Adds a listener with each call; unlike the text field's method of this name, it doesn't take
    // the last one off.
    void OnValueChanged(const Callback<void(float)>& callback);

private:
    FIELD(Ref<Slider>, slider_);
};

class VyUGUIScrollbar : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIScrollbar, VyUGUI::VyUGUICtrlBase);

public:
    Ref<ScrollBar> scrollbar();
    void setScrollbar(const Ref<ScrollBar>& bar);
    VyUGUI::VyUGUICtrlType ctrlType() const override;

private:
    FIELD(Ref<ScrollBar>, scrollbar_);
};

/// Widens a camera's view on tall screens.
class VyUGUICameraScale : public Component {
    CLASS(VyUGUICameraScale, Component);

public:
    // Multiplies the angle that the camera has at that moment, so the camera's own setting must be
    // in place before this runs.
    void started() override;
};
