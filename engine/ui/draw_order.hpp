// Puts what looks alike next to each other, so that a canvas needs few draw calls. What overlaps keeps its order.
#pragma once
#include "graphic.hpp"

class DrawOrder {
public:
    void clear() { groups_.clear(); }
    /// `number` is the caller's; `cover` is what the graphic covers on the screen.
    void add(std::size_t number, const Graphic& graphic, const Area& cover, const std::optional<Area>& clip);
    template<class F> void each(F&& draw) const {
        for (const Group& group : groups_)
            for (const Piece& piece : group.pieces) draw(piece.number);
    }

private:
    struct Piece {
        std::size_t number;
        Area cover;
    };
    struct Group {
        const Texture* texture;
        const Material* material;
        std::optional<Area> clip;
        Area cover;  // of all pieces
        std::vector<Piece> pieces;
        bool touches(const Area& area) const;
    };
    std::vector<Group> groups_;
};
