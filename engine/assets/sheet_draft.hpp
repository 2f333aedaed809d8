#pragma once
#include "assets.hpp"
#include "draft.hpp"

/// {"picture": "figures.png", "sprites": {"hero": {"rect": [x, y, width, height], "pivot": [x, y], "border": [left,
/// bottom, right, top]}}}: measured like SpriteArea; without a pivot it's the middle.
class SheetDraft : public Draft {
    void read(std::string bytes) override;
    Ref<Object> build(const Needed& needed) override;

    std::string picture_;
    std::vector<std::pair<std::string, SpriteArea>> sprites_;
};
