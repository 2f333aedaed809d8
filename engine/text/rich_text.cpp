/*
 * Reads text with tags into the lists of a RichText: letters, looks, links and images. read()
 * empties the lists, hands plain stretches to addText and possible tags to addTag, and calls
 * finish() at the end. The letters of accepted tags are kept too, marked by their kind, and each
 * letter refers to its look by index. Whatever isn't a known tag stays as visible text.
 */
#include "rich_text.hpp"
#include <charconv>
#include "engine/core/text.hpp"
#include "font.hpp"

namespace {

class TagReader {
public:
    TagReader(RichText& out, const RichText::Look& first, const std::optional<SpritesByName>& sprites)
        : out_(out), sprites_(sprites), first_(first), colors_{first.color}, sizes_{first.size} {
        // Each letter refers to the last look, so there must be one before the first letter.
        out_.looks.push_back(first);
    }

    void addText(std::string_view text) {
        while (!text.empty()) {
            const char32_t c = takeCharacter(text);
            add(c, RichText::Kind::Shown);
            // Only shown text gets into the link's own text; the letters of tags inside it don't.
            if (link_) appendCharacter(out_.links.back().text, c);
        }
    }
    /// `tag` comes without its angle brackets. False when it is none.
    bool addTag(std::string_view tag) {
        const bool closing = tag.starts_with('/');
        const std::size_t equals = tag.find('=');
        // For size="20" the name is size and the value 20; for /size the slash is skipped and the
        // value is empty.
        const std::string_view name = tag.substr(closing, equals - closing);
        const std::string_view value = equals == tag.npos ? "" : unquoted(trimmed(tag.substr(equals + 1)));
        const auto first = static_cast<u32>(out_.letters.size());
        // Comes before the tag's letters are added: a refused tag leaves nothing behind, an
        // accepted one already has the new look, and a link that ends here ends before its end
        // tag.
        if (!(closing ? value.empty() && close(name) : open(name, value))) return false;
        add('<', closing ? RichText::Kind::ClosingTag : RichText::Kind::OpeningTag);
        while (!tag.empty()) add(takeCharacter(tag), out_.letters.back().kind);
        add('>', out_.letters.back().kind);
        // addImage noted the index that the '<' then got. That letter becomes the visible image,
        // while the rest of the tag keeps its kind.
        if (!out_.images.empty() && out_.images.back().letter == first)
            out_.letters[first] = {imageCharacter, RichText::Kind::Shown, out_.letters[first].look};
        // Known only now that the tag's letters are in, so that the link begins after them.
        if (!closing && name == "link") out_.links.back().begin = static_cast<u32>(out_.letters.size());
        return true;
    }
    // Ends a link that the text left open; needed after the last letter.
    void finish() { closeLink(); }

private:
    static std::string_view unquoted(std::string_view value) {
        const bool quoted = value.size() > 1 && (value[0] == '"' || value[0] == '\'') && value.back() == value[0];
        return quoted ? value.substr(1, value.size() - 2) : value;
    }
    void add(char32_t c, RichText::Kind kind) {
        out_.letters.push_back({c, kind, static_cast<u32>(out_.looks.size() - 1)});
    }

    bool open(std::string_view name, std::string_view value) {
        // Counted rather than switched, so that of two nested b tags the first end tag leaves the
        // text bold.
        if (name == "b" && value.empty()) ++bold_;
        else if (name == "i" && value.empty()) ++italic_;
        else if (value.empty()) return false;
        else if (name == "color") colors_.push_back(colorOf(value));
        else if (name == "size") sizes_.push_back(sizeOf(value));
        else if (name == "sprite") addImage(value);
        else if (name == "link") openLink(value);
        else return false;
        changeLook();
        return true;
    }
    bool close(std::string_view name) {
        const auto drop = [](auto& values) {
            // The lowest entry is the first look's value. It stays, however many end tags come,
            // because changeLook reads the last entry unchecked.
            if (values.size() > 1) values.pop_back();
        };
        if (name == "b") bold_ -= bold_ > 0;
        else if (name == "i") italic_ -= italic_ > 0;
        else if (name == "color") drop(colors_);
        else if (name == "size") drop(sizes_);
        else if (name == "link") closeLink();
        else return false;
        changeLook();
        return true;
    }
    void changeLook() {
        // The slant of the first look is always added, so no end tag can take it away.
        const int slant = (bold_ ? Font::Bold : 0) | (italic_ ? Font::Italic : 0) | first_.slant;
        const RichText::Look look{sizes_.back(), colors_.back(), static_cast<u8>(slant)};
        // Compared with the last look only: a<b>b</b>c makes three looks, though the first and
        // third are equal.
        if (look != out_.looks.back()) out_.looks.push_back(look);
    }

    // A value that is no colour changes nothing, but its tag still counts, so that the end tag belongs to it.
    u32 colorOf(std::string_view value) const {
        std::optional<Color> color = Color::parse(std::string(value));
        if (!color) return colors_.back();
        // The top byte is the alpha: with 51 there, the factor is 0.2.
        color->a *= static_cast<float>(first_.color >> 24) / 255;  // a fading text fades with all its colours
        return color->packed();
    }
    float sizeOf(std::string_view value) const {
        float size = 0;
        // Reads the number in front, so 20px gives 20. Without one, size stays 0 and the current
        // size is pushed again, which gives the end tag something to drop.
        std::from_chars(value.data(), value.data() + value.size(), size);
        return size > 0 ? size : sizes_.back();
    }

    void addImage(std::string_view name) {
        const Ref<Sprite> sprite = sprites_ ? sprites_->get(std::string(name)) : nullptr;
        // An unknown sprite adds no image, but its tag still counts as one and isn't shown as
        // text.
        if (sprite) out_.images.push_back({static_cast<u32>(out_.letters.size()), sprite});
    }
    void openLink(std::string_view id) {
        // Links don't nest: a new one ends the one before it.
        closeLink();
        out_.links.push_back({std::string(id), "", 0, 0});
        link_ = true;
    }
    void closeLink() {
        if (link_) out_.links.back().end = static_cast<u32>(out_.letters.size());
        link_ = false;
    }

    RichText& out_;
    const std::optional<SpritesByName>& sprites_;
    const RichText::Look first_;
    std::vector<u32> colors_;
    std::vector<float> sizes_;
    int bold_ = 0;
    int italic_ = 0;
    bool link_ = false;
};

}  // namespace

void RichText::read(std::string_view text, const Look& first, bool tags, const std::optional<SpritesByName>& sprites) {
    letters.clear();
    looks.clear();
    links.clear();
    images.clear();
    TagReader reader(*this, first, sprites);
    while (!text.empty()) {
        // Without tags nothing is searched for, and the whole text is added in one piece.
        const std::size_t start = tags ? text.find('<') : text.npos;
        reader.addText(text.substr(0, start));
        if (start == text.npos) break;
        text.remove_prefix(start + 1);
        // Stopping at a '<' as well keeps a stray one from swallowing a real tag: in "1 < 2 <b>"
        // the first is added as text, and reading goes on right behind it and finds the b.
        const std::size_t end = text.find_first_of("<>");
        if (end != text.npos && text[end] == '>' && reader.addTag(text.substr(0, end))) text.remove_prefix(end + 1);
        else reader.addText("<");
    }
    reader.finish();
}
