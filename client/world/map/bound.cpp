/*
 * Describes a rectangle of cells by its inclusive edges, with y growing from top to bottom. The
 * Refresh variants work out the missing edges and end in Refresh, which derives width and height.
 * A rectangle without a positive width and height is null, and the hit, containment and overlap
 * tests all rely on that.
 */
#include "bound.hpp"

DESCRIBE(Bound) {
    READONLY(isNull, isNull);
    OVERLOAD(Hit, GridIndex);
    OVERLOAD(Hit, int, int);
    OVERLOAD(Hit, Bound);
    OVERLOAD(IsContain, GridIndex);
    OVERLOAD(IsContain, Bound, Bound);
}

void Bound::Refresh(int l, int r, int t, int b) {
    HOT(Refresh, l, r, t, b);
    left = l;
    right = r;
    top = t;
    bottom = b;
    // Both edges count: 2 to 4 is 3 cells wide. Crossed edges such as 5 and 3 give -1, which makes
    // the rectangle null.
    width = r - l + 1;
    height = b - t + 1;
}
void Bound::Refresh2(int l, int t, int w, int h) {
    HOT(Refresh2, l, t, w, h);
    // The last cell is one less than start plus size: l = 2 and w = 3 end at 4.
    Refresh(l, l + w - 1, t, t + h - 1);
}
void Bound::Refresh3(int r, int t, int w, int h) {
    HOT(Refresh3, r, t, w, h);
    Refresh(r - w + 1, r, t, t + h - 1);
}
void Bound::Refresh4(int l, int b, int w, int h) {
    HOT(Refresh4, l, b, w, h);
    // Counts back from the bottom: b = 9 and h = 4 put the top at 6.
    Refresh(l, l + w - 1, b - h + 1, b);
}
void Bound::Refresh5(int r, int b, int w, int h) {
    HOT(Refresh5, r, b, w, h);
    Refresh(r - w + 1, r, b - h + 1, b);
}
void Bound::Copy(Bound other) {
    HOT(Copy, other);
    Refresh(other.left, other.right, other.top, other.bottom);
}
void Bound::Clear() {
    HOT(Clear);
    left = right = top = bottom = width = height = -1;
}
bool Bound::isNull() const {
    HOT(isNull);
    return width <= 0 || height <= 0;
}
bool Bound::IsContain(GridIndex grid) const {
    HOT_OVERLOAD(IsContain, grid);
    return Hit(grid.xIndex, grid.yIndex);
}
bool Bound::Hit(GridIndex grid) const {
    HOT_OVERLOAD(Hit, grid);
    return Hit(grid.xIndex, grid.yIndex);
}
bool Bound::Hit(int x, int y) const {
    HOT_OVERLOAD(Hit, x, y);
    // The null test matters: a default Bound has all edges at 0 and would otherwise contain cell
    // (0, 0).
    return !isNull() && left <= x && x <= right && top <= y && y <= bottom;
}
bool Bound::Hit(Bound other) const {
    HOT_OVERLOAD(Hit, other);
    // One shared cell is enough: columns 0 to 4 and 4 to 8 meet in column 4.
    return !(*this & other).isNull();
}
bool Bound::IsContain(Bound a, Bound b) {
    HOT_OVERLOAD_STATIC(IsContain, a, b);
    return !a.isNull() && !b.isNull() && b.left <= a.left && a.right <= b.right && b.top <= a.top &&
           a.bottom <= b.bottom;
}
bool Bound::Equals(const Value& other) const {
    HOT(Equals, other);
    // The type is checked first, so that as<Bound>() only runs on a value that really holds one.
    return Convert<Bound>::fit(other) == Fit::Exact && other.as<Bound>() == *this;
}
int Bound::GetHashCode() const {
    HOT(GetHashCode);
    return static_cast<int>(std::hash<Bound>()(*this));
}
std::string Bound::ToString() const {
    HOT(ToString);
    return formatText("left = {0}, top = {1}, right = {2}, bottom = {3}",
                      {std::to_string(left), std::to_string(top), std::to_string(right), std::to_string(bottom)});
}
void Bound::Print() const {
    HOT(Print);
    logError(ToString());
}
int Bound::Max(int a, int b) {
    HOT_STATIC(Max, a, b);
    return std::max(a, b);
}
int Bound::Min(int a, int b) {
    HOT_STATIC(Min, a, b);
    return std::min(a, b);
}

Bound operator&(Bound a, Bound b) {
    Bound both;
    // Rectangles that don't meet need no case of their own: columns 0 to 2 and 5 to 7 give left 5
    // and right 2, a width of -2, hence null.
    if (a.isNull() || b.isNull()) both.Clear();
    else
        both.Refresh(std::max(a.left, b.left), std::min(a.right, b.right), std::max(a.top, b.top),
                     std::min(a.bottom, b.bottom));
    return both;
}
