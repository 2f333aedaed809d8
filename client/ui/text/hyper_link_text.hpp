// Texts with links in a simpler notation, for templates and scripts: <a=target>text</a>.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "client/ui/text/link_text.hpp"

// Gives all links one colour and one callback, where LinkText leaves both open.
class HyperLinkText : public LinkText {
    CLASS(HyperLinkText, LinkText);

public:
    FIELD(Color, hyperlinkColor);
    // While it is empty, hasListener() is false and handles() declines taps, so follow() can call
    // it unchecked.
    FIELD(Callback<void(std::string)>, hrefClick);
    std::string GetOutputText() const override;
    static std::string ColorToUint(Color color);

protected:
    bool isFace(const std::string& target) const override { return target.find('e') != std::string::npos; }
    bool hasListener() const override { return bool(hrefClick); }
    void follow(const std::string& target) override { hrefClick(target); }
    std::string shownText() const override;

private:
    // The colour in the last output. Mutable, since the const GetOutputText() writes it.
    mutable Color usedColor_;
};

// A control around a HyperLinkText. ParseEmoji and Text need one to be there, as they use it
// without a check.
class VyUGUIHyperLinkText : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIHyperLinkText, VyUGUI::VyUGUICtrlBase);

public:
    Ref<HyperLinkText> hyperLinkText();
    void setHyperLinkText(const Ref<HyperLinkText>& text);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
    bool ParseEmoji();
    void setParseEmoji(bool parse);
    std::string Text();
    void setText(const std::string& text);

private:
    FIELD(Ref<HyperLinkText>, hyperLinkText_);
};
