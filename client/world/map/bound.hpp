// A rectangle of cells, its edges included.
#pragma once
#include "client/world/map/grid_index.hpp"

struct Bound {
    STRUCT(Bound);
    // Each sets two corners or edges; the rest follows.
    void Refresh(int l, int r, int t, int b);
    void Refresh2(int l, int t, int w, int h);
    void Refresh3(int r, int t, int w, int h);
    void Refresh4(int l, int b, int w, int h);
    void Refresh5(int r, int b, int w, int h);
    void Copy(Bound other);
    void Clear();  // -1 everywhere
    bool isNull() const;
    bool IsContain(GridIndex grid) const;
    bool Hit(GridIndex grid) const;
    bool Hit(int x, int y) const;
    bool Hit(Bound other) const;
    static bool IsContain(Bound a, Bound b);  // a lies within b
    bool Equals(const Value& other) const;    // for scripts, whose objects have no ==
    int GetHashCode() const;
    std::string ToString() const;
    void Print() const;
    static int Max(int a, int b);
    static int Min(int a, int b);

    FIELD(int, left) = 0;
    FIELD(int, right) = 0;
    FIELD(int, top) = 0;
    FIELD(int, bottom) = 0;
    FIELD(int, width) = 0;
    FIELD(int, height) = 0;

    /// What both hold; null when that is nothing.
    friend Bound operator&(Bound a, Bound b);
    friend bool operator==(Bound a, Bound b) {
        return a.left == b.left && a.top == b.top && a.width == b.width && a.height == b.height;
    }
};

template<> struct std::hash<Bound> {
    std::size_t operator()(Bound a) const {
        return static_cast<std::size_t>(a.left ^ a.right ^ a.top ^ static_cast<int>(static_cast<u32>(a.bottom) << 2));
    }
};
