// A cell of the map: rows grow downwards.
#pragma once
#include "engine/core/describe.hpp"

/// Scripts know it as VyMapData.GridIndex.
struct GridIndex {
    STRUCT(GridIndex);
    GridIndex() = default;
    constexpr GridIndex(int x, int y) : xIndex(x), yIndex(y) {}
    void construct();
    void construct(int x, int y);
    FIELD(int, xIndex) = 0;
    FIELD(int, yIndex) = 0;

    friend constexpr bool operator==(GridIndex a, GridIndex b) { return a.xIndex == b.xIndex && a.yIndex == b.yIndex; }
    friend constexpr GridIndex operator+(GridIndex a, GridIndex b) {
        return {a.xIndex + b.xIndex, a.yIndex + b.yIndex};
    }
    friend constexpr GridIndex operator-(GridIndex a, GridIndex b) {
        return {a.xIndex - b.xIndex, a.yIndex - b.yIndex};
    }
    friend constexpr GridIndex operator*(GridIndex a, int n) { return {a.xIndex * n, a.yIndex * n}; }
    friend constexpr GridIndex operator*(int n, GridIndex a) { return a * n; }
    /// Towards zero; by 0 it is (0, 0).
    friend constexpr GridIndex operator/(GridIndex a, int n) {
        return n ? GridIndex(a.xIndex / n, a.yIndex / n) : GridIndex();
    }

    /// No cell at all: (-1, -1).
    void Clear();
    std::string ToString() const;
    bool Equals(const Value& other) const;  // for scripts, whose objects have no ==
    int GetHashCode() const;
    void print(const std::string& text) const;  // does nothing, as the next: there to be patched
    void print2(const std::string& text) const;
};

template<> struct std::hash<GridIndex> {
    std::size_t operator()(GridIndex a) const { return static_cast<std::size_t>(a.xIndex ^ a.yIndex << 2); }
};
