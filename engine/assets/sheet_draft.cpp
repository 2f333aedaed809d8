/*
 * Builds a sprite sheet in two steps. decode() turns the text into plain entries and names the
 * picture as the only asset it needs; build() receives that picture and makes the sprites from the
 * entries. Rectangles are checked in build(), because the picture's size isn't known earlier.
 */
#include "sheet_draft.hpp"

void SheetDraft::decode(std::string bytes) {
    std::string part, name;
    // Each sprite is taken as soon as it's read: a tree of hundreds copies them whenever it grows.
    const auto keeps = [&](int depth, JsonTree::parse_event_t event, const JsonTree& json) {
        // The root's keys come at depth 1, the sprites' names at depth 2, and a sprite's object
        // also ends at depth 2. The part is remembered because objects below other keys end at
        // that depth, too.
        if (event == JsonTree::parse_event_t::key && depth == 1) part = json.get<std::string>();
        if (event == JsonTree::parse_event_t::key && depth == 2) name = json.get<std::string>();
        if (event != JsonTree::parse_event_t::object_end || depth != 2 || part != "sprites") return true;
        const auto rect = json.at("rect").get<std::array<float, 4>>();
        sprites_.push_back({name, rect, json.value("pivot", std::array{rect[2] / 2, rect[3] / 2}),
                            json.value("border", std::array<float, 4>{})});
        // Drops the object from the tree, so "sprites" is left as an empty object. Anything still
        // in it, like "hero": 3, or an array in its place fails the comparison below.
        return false;
    };
    const JsonTree rest = parseJsonTree(bytes, keeps);
    if (rest.at("sprites") != JsonTree::object()) throw Error("its sprites aren't objects with names");
    picture_ = rest.at("picture").get<std::string>();
    needs_ = {{"", picture_}};
}

Ref<Object> SheetDraft::build(const Needed& needed) {
    const auto sheet = make<SpriteSheet>();
    sheet->texture = needed.at({"", picture_}).as<Texture>();
    if (!sheet->texture) throw Error("it has no picture " + picture_);
    for (const Entry& entry : sprites_) {
        const auto [x, y, width, height] = entry.rect;
        // Touching the edge is allowed: in a picture 256 wide, x 200 with width 56 fits and width
        // 57 doesn't.
        const bool inside = x >= 0 && y >= 0 && width > 0 && height > 0 &&
                            x + width <= static_cast<float>(sheet->texture->width()) &&
                            y + height <= static_cast<float>(sheet->texture->height());
        if (!inside) throw Error("the sprite " + entry.name + " lies outside of its picture");
        const auto sprite = make<Sprite>();
        sprite->name = entry.name;
        sprite->texture = sheet->texture;
        sprite->x = x;
        sprite->y = y;
        sprite->width = width;
        sprite->height = height;
        sprite->pivot = {entry.pivot[0], entry.pivot[1]};
        sprite->borderLeft = entry.border[0];
        sprite->borderBottom = entry.border[1];
        sprite->borderRight = entry.border[2];
        sprite->borderTop = entry.border[3];
        sheet->sprites.set(entry.name, sprite);
    }
    return sheet;
}
