// Texts with links, as chat lines and notices have them: <a href=target>text</a>.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/ui/text/link_text.hpp"

class HrefLinkText : public LinkText {
    CLASS(HrefLinkText, LinkText);

public:
    void construct();
    using HrefClickEvent = Event<std::string>;
    FIELD(bool, m_bAddUnderlineQuad) = true;
    FIELD(HrefClickEvent, onHrefClick);  // the link's target

    std::string Text();
    void setText(const std::string& shown);
    void AddOnClickListener(const Callback<void(std::string)>& callback);
    std::string GetOutputText() const override;
    // Make it as high, or as wide, as its text.
    void SetRectTransformHeightSizeDelta();
    void SetRectTransformWidthSizeDelta();

protected:
    bool isFace(const std::string& target) const override;
    bool isKnownFace(const std::string& face) const override;
    bool hasListener() const override { return !onHrefClick.empty(); }
    void follow(const std::string& target) override { onHrefClick(target); }
    bool lookChanged() override;
    void fillMesh(Mesh& mesh) override;
    void draw(DrawList& list, const Placement& place, float alpha, const std::optional<Area>& clip) const override;

private:
    bool underlined_ = false;
    Mesh underlines_;
};
