/*
 * Gathers graphics into groups with the same texture, material and clip, and keeps overlapping
 * ones in the order they were added.
 */
#include "draw_order.hpp"

bool DrawOrder::Group::touches(const Area& area) const {
    return cover.touches(area) &&
           std::ranges::any_of(pieces, [&](const Piece& piece) { return piece.cover.touches(area); });
}

void DrawOrder::add(std::size_t number, const Graphic& graphic, const Area& cover, const std::optional<Area>& clip) {
    const Texture* texture = graphic.drawnTexture().get();
    const Material* material = graphic.material.get();
    Group* joined = nullptr;
    // Goes from the newest group back: joining an older one puts this piece behind all groups
    // after it, so an overlapping group ends the search.
    for (auto group = groups_.rbegin(); group != groups_.rend() && !joined; ++group) {
        if (group->texture == texture && group->material == material && group->clip == clip) joined = &*group;
        else if (group->touches(cover)) break;
    }
    if (!joined) joined = &groups_.emplace_back(Group{texture, material, clip, cover, {}});
    joined->cover = joined->cover.with(cover);
    joined->pieces.push_back({number, cover});
}
