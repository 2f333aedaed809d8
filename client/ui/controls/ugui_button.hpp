// What players tap, with the game's sounds and effects: buttons, boxes to check, and choices that unfold.
#pragma once
#include "client/content/bundles/load_options.hpp"
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "client/ui/controls/ugui_text.hpp"
#include "engine/scene/schedule.hpp"
#include "engine/ui/control.hpp"
#include "engine/ui/drop_down.hpp"
#include "engine/ui/image.hpp"

class VyUGUIButton : public VyUGUI::VyUGUICtrlBase, public EventHandler {
    CLASS(VyUGUIButton, VyUGUI::VyUGUICtrlBase);

public:
    using OnPointer = Callback<void(Ref<PointerEvent>)>;
    FIELD(bool, bExecute) = true;  // screens ignore taps while it is false
    FIELD(bool, bScale) = true;
    FIELD(bool, bClickEffect);
    FIELD(int, soundID);  // 0: none
    FIELD(bool, isKillOldSound);
    FIELD(Ref<Label>, _Name);     // the template's choice, else:
    FIELD(Ref<Label>, _NamePro);  // the first one on it

    Ref<Button> button();
    void setButton(const Ref<Button>& button);
    VyUGUI::VyUGUICtrlType ctrlType() const override;

    /// There is one listener: the next one takes its place.
    void AddOnClickListener(const Callback<void()>& click);
    void RemoveListener();
    /// As if it had been tapped, without a sound.
    void getclickEvent();
    void BtnClick();
    void ShowClickEffect();
    // These listeners add up.
    void AddOnBtnDownListener(const OnPointer& callback);
    void AddOnBtnUpListener(const OnPointer& callback);
    void AddOnBtnEnterListerner(const OnPointer& callback);
    void AddOnBtnExitListerner(const OnPointer& callback);
    void RemoveAllTriggerListerner();

    bool Interactable();
    void setInteractable(bool interactable);
    std::string Name();  // its label's text
    void setName(const std::string& name);
    Color NameColor();
    void setNameColor(Color color);
    void SetGray(bool isGray);
    /// `true` makes it usable, `false` gray.
    void Disable(bool dis);
    Ref<Image> img();
    void setImg(const Ref<Image>& image);
    Ref<Graphic> TargetGraphic();
    void setTargetGraphic(const Ref<Graphic>& graphic);
    void SetBtnName(const std::string& path, const std::string& atlasName, const std::string& spriteName,
                    bool setNativeSize, bool setNativePivot);
    void SetSprite(const std::string& bundleName, const std::string& atlasName, const std::string& spriteName);

    /// Not ready for so many seconds of game time.
    void RecoverBtn(float time);
    Steps RecoverBtnExecute(float time);

    void OnPointerDown(const Ref<PointerEvent>& eventData);
    void OnPointerUp(const Ref<PointerEvent>& eventData);
    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void created() override;
    void destroyed() override;

    FIELD(Callback<void()>, onClick);

private:
    const Ref<Label>& label();
    FIELD(Ref<Button>, button_);
};

/// A button that acts again and again as long as it is held.
class RepeatButton : public Component, public EventHandler {
    CLASS(RepeatButton, Component);

public:
    FIELD(bool, invokeOnce);
    FIELD(float, interval) = 0.1f;  // how many seconds it must be held first
    FIELD(Event<>, onPress);        // called in every frame after that
    FIELD(Event<>, onRelease);

    void OnPointerDown(const Ref<PointerEvent>& eventData);
    void OnPointerUp(const Ref<PointerEvent>& eventData);
    void OnPointerExit(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void update() override;
    void disabled() override;

private:
    void release();
    bool hadInvoke = false;
    bool isPointerDown = false;
    double recordTime = 0;  // when the press began
};

class VyUGUICheckBox : public VyUGUI::VyUGUICtrlBase, public EventHandler {
    CLASS(VyUGUICheckBox, VyUGUI::VyUGUICtrlBase);

public:
    FIELD(int, nSoundID);  // played when code switches the box on
    FIELD(bool, isKillOldSound);
    FIELD(bool, isTextCheck);  // label1 is seen while it is on, label2 while it is off
    FIELD(Ref<VyUGUITextPro>, label1);
    FIELD(Ref<VyUGUITextPro>, label2);
    FIELD(Ref<Image>, NormalState);
    FIELD(Ref<Image>, MaskState);
    FIELD(bool, bClickEffect);

    Ref<Toggle> checkBox();
    void setCheckBox(const Ref<Toggle>& toggle);
    VyUGUI::VyUGUICtrlType ctrlType() const override;

    virtual bool IsOn();
    virtual void setIsOn(bool on);
    std::string Text();  // of both labels
    void setText(const std::string& text);
    bool Interactable();
    void setInteractable(bool interactable);
    /// There is one listener: the next one takes its place.
    virtual void OnValueChanged(const Callback<void(bool)>& callback);
    virtual void OnValueChangedInner(bool on);
    void SetStateSprite(const std::string& bundle, const std::string& atlas, const std::string& norsprite,
                        const std::string& masksprite);
    void OnPointerClick(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void destroyed() override;

private:
    void forgetListeners();
    FIELD(Ref<Toggle>, checkBox_);
    FIELD(Callback<void(bool)>, _onValueChanged);
};

class VyUGUICheckTextBox : public VyUGUICheckBox {
    CLASS(VyUGUICheckTextBox, VyUGUICheckBox);

public:
    FIELD(Ref<Label>, isOnText);
    FIELD(Ref<Label>, isNotOnText);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
};

class VyUGUIDropdown : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIDropdown, VyUGUI::VyUGUICtrlBase);

public:
    Ref<DropDown> dropdown();
    void setDropdown(const Ref<DropDown>& dropdown);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
    void OnValueChanged(const Callback<void(int)>& callback);

private:
    FIELD(Ref<DropDown>, dropdown_);
};
