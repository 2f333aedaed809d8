// Texts with links, as chat lines and notices have them: <a href=target>text</a>. Faces are links, too.
#pragma once
#include "engine/ui/events.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"

class HrefLinkText : public Label {
    CLASS(HrefLinkText, Label);

public:
    using CreateEmoji = Callback<Ref<Image>(std::string)>;
    using HrefClickEvent = Event<std::string>;
    FIELD(bool, m_bAddUnderlineQuad) = true;
    FIELD(bool, parseEmoji) = true;
    FIELD(CreateEmoji, createEmoji);
    FIELD(HrefClickEvent, onHrefClick);  // the link's target

    std::string Text();
    void setText(const std::string& shown);
    void AddOnClickListener(const Callback<void(std::string)>& callback);
    /// What is seen: without the links' tags.
    std::string GetOutputText();
    // Make it as high, or as wide, as its text.
    void SetRectTransformHeightSizeDelta();
    void SetRectTransformWidthSizeDelta();
};
