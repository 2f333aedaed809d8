// The one box that the game can show before it has dialogs, and a click on a picture.
#pragma once
#include "engine/scene/scene_object.hpp"
#include "engine/ui/control.hpp"
#include "engine/ui/label.hpp"

/// Stays awake, so that it can be found; only its target is hidden.
class VyShowMessageDialog : public Component {
    CLASS(VyShowMessageDialog, Component);

public:
    void created() override;
    /// One button, in the middle. An empty text shows the box's own.
    void ShowMe(const Callback<void()>& onConfirm, const std::string& strMessageTips);
    void ShowMe2(const Callback<void()>& onConfirm, const Callback<void()>& onCancel,
                 const std::string& strMessageTips);
    void OnConfirm();
    void OnCancel();

    FIELD(Ref<SceneObject>, target);
    FIELD(Ref<Label>, mText);
    FIELD(Ref<Button>, confirm);
    FIELD(Ref<Button>, cancelBtn);
    FIELD(Callback<void()>, onConfirm);
    FIELD(Callback<void()>, onCancel);
    FIELD(std::string, mTips);
    FIELD(Vector3, pos1);  // the confirm button's place beside the other one
    FIELD(Vector3, pos3);  // its place when it is alone

private:
    void show(const std::string& text, bool withCancel);
};

/// Lets a picture be pressed like a button.
class MainChatClick : public Component, public EventHandler {
    CLASS(MainChatClick, Component);

public:
    void AddOnClickListener(const Callback<void()>& click);
    void OnPointerClick(const Ref<PointerEvent>& event);

    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick; }
    void handle(UiEvent, const Ref<PointerEvent>& event) override { OnPointerClick(event); }

private:
    FIELD(Callback<void()>, onClick);
};
