// Texts with links in a simpler notation, for templates and scripts: <a=target>text</a>.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"

class HyperLinkText : public Label {
    CLASS(HyperLinkText, Label);

public:
    using CreateEmoji = Callback<Ref<Image>(std::string)>;
    FIELD(Color, hyperlinkColor);
    FIELD(bool, parseEmoji);
    FIELD(CreateEmoji, createEmoji);
    FIELD(Callback<void(std::string)>, hrefClick);
    std::string GetOutputText();
    static std::string ColorToUint(Color color);
};

class VyUGUIHyperLinkText : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIHyperLinkText, VyUGUI::VyUGUICtrlBase);

public:
    Ref<HyperLinkText> hyperLinkText();
    void setHyperLinkText(const Ref<HyperLinkText>& text);
    VyUGUICtrlType ctrlType() const override;
    bool ParseEmoji();
    void setParseEmoji(bool parse);
    std::string Text();
    void setText(const std::string& text);

private:
    FIELD(Ref<HyperLinkText>, hyperLinkText_);
};
