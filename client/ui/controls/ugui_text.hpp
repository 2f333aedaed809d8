// Texts as dialogs know them. There is one kind of text; the second class adds pictures of digits and links.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "engine/ui/events.hpp"
#include "engine/ui/label.hpp"

class VyUGUIText : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIText, VyUGUI::VyUGUICtrlBase);

public:
    Ref<Label> text();
    void setLabel(const Ref<Label>& label);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
    std::string Text();
    void setText(const std::string& shown);
    void SetGray(bool isGray);
    /// "#rrggbb" or a name; changes nothing for anything else.
    void SetTextColor(const std::string& HtmlColor);

private:
    FIELD(Ref<Label>, text_);
};

class VyUGUITextPro : public VyUGUI::VyUGUICtrlBase, public EventHandler {
    CLASS(VyUGUITextPro, VyUGUI::VyUGUICtrlBase);

public:
    using OnLink = Callback<void(std::string, std::string)>;  // its target, its text
    Ref<Label> textpro();
    void setTextpro(const Ref<Label>& text);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
    std::string Text();
    void setText(const std::string& shown);
    Color TextColor();
    void setTextColor(Color color);
    void SetTextColor(const std::string& HtmlColor);
    /// Each digit as a picture.
    std::string NumberText();
    void setNumberText(int number);
    std::string NumToText(int num);

    void AddOnLinkListener(const OnLink& click);
    void OnPointerClick(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

private:
    FIELD(Ref<Label>, textpro_);
    FIELD(OnLink, onClick);
};
