/*
 * Regroups batches into fewer calls while whatever overlaps keeps its order. Each piece goes into
 * an existing call that looks like it, but none before the last call with something it overlaps; a
 * grid over the shown area shortens that search. When all pieces have their calls, their indices
 * are copied together call by call.
 */
#include "batcher.hpp"
#include "engine/core/saturated.hpp"

void Batcher::join(const Mesh& mesh, const std::vector<DrawList::Batch>& all, const Area& shown, float tolerance) {
    for (Cell& cell : cells_) {
        cell.pieces.clear();
        cell.lastCall = -1;
    }
    pieces_.clear();
    calls_.clear();
    for (const DrawList::Batch& batch : all) {
        Area bounds = batch.bounds;
        if (batch.clip) bounds = bounds.within(*batch.clip);
        if (!bounds.overlaps(shown)) continue;
        // Half the tolerance goes from each side, but at most a quarter of the size, so small
        // pieces don't vanish: with tolerance 2, a piece 1 wide and 8 high loses 0.25 per side.
        const float edge =
            std::min({tolerance / 2, (bounds.right - bounds.left) / 4, (bounds.top - bounds.bottom) / 4});
        bounds = {bounds.left + edge, bounds.bottom + edge, bounds.right - edge, bounds.top - edge};

        const Cells at = cellsUnder(bounds, shown);
        const int call = callFor(batch, lastCallUnder(bounds, at));
        const auto piece = static_cast<u32>(pieces_.size());
        pieces_.push_back({&batch, bounds, call});
        for (int row = at.bottom; row <= at.top; ++row)
            for (int column = at.left; column <= at.right; ++column) {
                Cell& cell = cells_[row * columns_ + column];
                cell.pieces.push_back(piece);
                cell.lastCall = std::max(cell.lastCall, call);
            }
    }

    u32 size = 0;
    // Totals become starts: counts 6, 12 and 3 give 0, 6 and 18. The count restarts at zero
    // because the copying below uses it as its write position.
    for (DrawList::Batch& call : calls_) {
        call.firstIndex = size;
        size += std::exchange(call.indexCount, 0);
    }
    indices_.resize(size);
    for (const Piece& piece : pieces_) {
        DrawList::Batch& call = calls_[static_cast<std::size_t>(piece.call)];
        std::copy_n(mesh.indices.begin() + piece.from->firstIndex, piece.from->indexCount,
                    indices_.begin() + call.firstIndex + call.indexCount);
        call.indexCount += piece.from->indexCount;
    }
}

Batcher::Cells Batcher::cellsUnder(const Area& b, const Area& shown) const {
    const auto cell = [](float place, float from, float to, int count) {
        // The far edge would fall one past the end: 32 of 32 columns becomes 31.
        return std::clamp(saturated<int>((place - from) / (to - from) * static_cast<float>(count)), 0, count - 1);
    };
    const Area in = b.within(shown);
    return {cell(in.left, shown.left, shown.right, columns_), cell(in.bottom, shown.bottom, shown.top, rows_),
            cell(in.right, shown.left, shown.right, columns_), cell(in.top, shown.bottom, shown.top, rows_)};
}

int Batcher::lastCallUnder(const Area& bounds, const Cells& at) const {
    int last = -1;
    for (int row = at.bottom; row <= at.top; ++row)
        for (int column = at.left; column <= at.right; ++column) {
            const Cell& cell = cells_[row * columns_ + column];
            // Leaves a cell as soon as its highest call can't raise the result.
            for (std::size_t i = cell.pieces.size(); i > 0 && cell.lastCall > last; --i) {
                const Piece& piece = pieces_[cell.pieces[i - 1]];
                if (piece.call > last && piece.bounds.overlaps(bounds)) last = piece.call;
            }
        }
    return last;
}

int Batcher::callFor(const DrawList::Batch& piece, int earliest) {
    // The earliest call itself will do, since pieces within a call keep their order.
    for (int call = static_cast<int>(calls_.size()) - 1; call >= std::max(0, earliest); --call) {
        DrawList::Batch& found = calls_[static_cast<std::size_t>(call)];
        if (!found.looksLike(piece)) continue;
        found.indexCount += piece.indexCount;
        return call;
    }
    calls_.push_back(piece);
    return static_cast<int>(calls_.size()) - 1;
}
