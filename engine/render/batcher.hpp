// Makes few draw calls out of many. Things that look alike are drawn together, also when others came between them, as
// long as nothing that overlaps changes places.
#pragma once
#include "draw_list.hpp"

class Batcher {
public:
    /// `shown` is the part of the plane that is drawn, `tolerance` the overlap that nobody sees.
    void join(const Mesh& mesh, const std::vector<DrawList::Batch>& pieces, const Area& shown, float tolerance);

    const std::vector<DrawList::Batch>& calls() const { return calls_; }
    const std::vector<u32>& indices() const { return indices_; }

private:
    struct Piece {
        const DrawList::Batch* from;
        Area bounds;
        int call;
    };
    struct Cells {
        int left, bottom, right, top;
    };
    Cells cellsUnder(const Area& bounds, const Area& shown) const;
    /// Content may pile up thousands of things as large as the view, so this looks at as few as it can.
    int lastCallUnder(const Area& bounds, const Cells& at) const;
    int callFor(const DrawList::Batch& piece, int earliest);

    struct Cell {
        std::vector<u32> pieces;  // those that touch it
        int lastCall;             // of them all
    };
    static constexpr int columns_ = 32, rows_ = 18;
    Cell cells_[columns_ * rows_];
    std::vector<Piece> pieces_;
    std::vector<DrawList::Batch> calls_;
    std::vector<u32> indices_;
};
