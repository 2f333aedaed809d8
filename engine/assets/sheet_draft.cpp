#include "sheet_draft.hpp"

void SheetDraft::read(std::string bytes) {
    const JsonTree json = parseJsonTree(bytes);
    picture_ = json.at("picture").get<std::string>();
    needs_ = {{"", picture_}};
    for (const auto& [name, sprite] : json.at("sprites").items()) {
        const auto rect = sprite.at("rect").get<std::array<float, 4>>();
        const auto pivot = sprite.value("pivot", std::array{rect[2] / 2, rect[3] / 2});
        const auto border = sprite.value("border", std::array<float, 4>{});
        SpriteArea area;
        area.x = rect[0];
        area.y = rect[1];
        area.width = rect[2];
        area.height = rect[3];
        area.pivot = {pivot[0], pivot[1]};
        area.borderLeft = border[0];
        area.borderBottom = border[1];
        area.borderRight = border[2];
        area.borderTop = border[3];
        sprites_.emplace_back(name, area);
    }
}

Ref<Object> SheetDraft::build(const Needed& needed) {
    const auto sheet = make<SpriteSheet>();
    sheet->picture = needed.at({"", picture_}).as<PictureAsset>();
    if (!sheet->picture) throw Error("it has no picture " + picture_);
    const auto width = static_cast<float>(sheet->picture->width()),
               height = static_cast<float>(sheet->picture->height());
    for (const auto& [name, area] : sprites_) {
        const bool inside = area.x >= 0 && area.y >= 0 && area.width > 0 && area.height > 0 &&
                            area.x + area.width <= width && area.y + area.height <= height;
        if (!inside) throw Error("the sprite " + name + " lies outside of its picture");
        sheet->sprites.set(name, area);
    }
    return sheet;
}
