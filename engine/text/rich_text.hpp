// A text taken apart: its characters, what they look like, its links and images.
//   <color=#ff0000>, <color=red>, <size=24>, <b>, <i> ... </i>, <sprite=name>, <link=id>words</link>
// A tag holds until its end tag or the text's end. What isn't a tag is text; an end tag too many shows nothing.
#pragma once
#include <optional>
#include "engine/core/dict.hpp"
#include "engine/render/color.hpp"
#include "engine/render/sprite.hpp"

using SpritesByName = Dict<std::string, Ref<Sprite>>;

struct RichText {
    enum class Kind : u8 { Shown, OpeningTag, ClosingTag };
    struct Letter {
        char32_t character;
        Kind kind;
        u32 look;  // index
    };
    struct Look {
        float size;
        u32 color;  // Color::packed()
        u8 slant;   // Font::Slant's bits
        bool operator==(const Look&) const = default;
    };
    /// A link has the letters from `begin` up to, but without, `end`; tags inside it count, its own don't.
    struct Link {
        std::string id;
        std::string text;  // without tags
        u32 begin, end;
    };
    struct Image {
        u32 letter;  // the first letter of the image's tag
        Ref<Sprite> sprite;
    };

    std::vector<Letter> letters;  // one for each character of the text, tags included
    std::vector<Look> looks;
    std::vector<Link> links;
    std::vector<Image> images;  // in text order

    /// Replaces everything; keeps the memory.
    void read(std::string_view text, const Look& first, bool tags, const std::optional<SpritesByName>& sprites);
};
