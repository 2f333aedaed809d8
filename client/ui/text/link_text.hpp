// What both kinds of texts with links share. Their links are found once for each new text and can be tapped on every
// line that they reach; some are faces, shown as pictures on the blanks of the text.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/ui/events.hpp"
#include "engine/ui/image.hpp"
#include "engine/ui/label.hpp"

class HrefInfo : public Object {
    CLASS(HrefInfo, Object);

public:
    // The numbers of the link's first and last vertex. A character has four.
    FIELD(int, startIndex);
    FIELD(int, endIndex);
    FIELD(std::string, name);                     // where it leads
    FIELD(Color, TextColor) = Color(0, 0, 0, 0);  // of its underline
    std::vector<Area> boxes;                      // around its glyphs, one for each line
};

class LinkText : public Label, public EventHandler {
    CLASS(LinkText, Label);

public:
    using CreateEmoji = Callback<Ref<Image>(std::string)>;
    FIELD(bool, parseEmoji);
    FIELD(CreateEmoji, createEmoji);
    FIELD(List<Ref<Image>>, listImage);  // the faces that it shows

    /// What is seen: without the links' tags.
    virtual std::string GetOutputText() const = 0;
    List<Ref<HrefInfo>> m_HrefInfos() const;
    /// Places all faces anew.
    void UpdateEmo();
    void UpdateEmoji();
    void OnPointerClick(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick && hasListener(); }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

protected:
    virtual bool isFace(const std::string& target) const = 0;
    virtual bool isKnownFace(const std::string&) const { return true; }  // by its name
    virtual bool hasListener() const = 0;
    virtual void follow(const std::string& target) = 0;

    // For GetOutputText(), which finds the links: `begin` is the number of characters before the link.
    void startLinks() const;
    Ref<HrefInfo> addLink(std::string_view target, std::size_t begin, std::string_view shown) const;
    void readAgain() const { source_ = {}; }

    std::string shownText() const override;
    bool lookChanged() override;
    void fillMesh(Mesh& mesh) override;

private:
    std::vector<Area> boxesOf(const HrefInfo& link) const;

    List<Ref<HrefInfo>> links_;
    mutable std::optional<std::string> source_;  // what output_ was made from
    mutable std::string output_;
    mutable bool newLinks_ = false;  // the links have no boxes yet
};
