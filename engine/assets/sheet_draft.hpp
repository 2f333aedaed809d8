#pragma once
#include <array>
#include "assets.hpp"
#include "draft.hpp"

/// {"picture": "figures.png", "sprites": {"hero": {"rect": [x, y, width, height], "pivot": [x, y], "border": [left,
/// bottom, right, top]}}}: measured like Sprite; without a pivot it's the middle.
class SheetDraft : public Draft {
    void decode(std::string bytes) override;
    Ref<Object> build(const Needed& needed) override;

    struct Entry {
        std::string name;
        std::array<float, 4> rect;
        std::array<float, 2> pivot;
        std::array<float, 4> border;
    };
    std::string picture_;
    std::vector<Entry> sprites_;
};
