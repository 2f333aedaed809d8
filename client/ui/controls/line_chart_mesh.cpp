/*
 * Builds the mesh of a line chart out of quads: the grid first, then the axes, then the data
 * lines, so that later parts lie over earlier ones. DrawLineChart has to come first, as it stores
 * the look and the area that the drawing steps read. Data points are fractions of the area, which
 * GetPos turns into positions. GetQuad makes a bar of the stretch between two positions, and
 * AddQuad puts its corners into the mesh.
 */
#include "line_chart_mesh.hpp"

DESCRIBE(ChartMesh) {}
DESCRIBE(BaseLineChart) {}
DESCRIBE(LineChartSimple) {}

// Needs four corners in order around the shape; the texture coordinates stay 0, so only the colour
// matters.
void ChartMesh::AddQuad(const List<Vector2>& corners, Color color) {
    HOT(AddQuad, corners, color);
    const auto vertex = [&](int i) { return Vertex{corners[i].x, corners[i].y, 0, 0, color.packed()}; };
    mesh.addQuad(vertex(0), vertex(1), vertex(2), vertex(3));
}

// ---- BaseLineChart ----

Ref<ChartMesh> BaseLineChart::DrawLineChart(const Ref<ChartMesh>& vh, Rect area, const Ref<LineChartData>& look) {
    HOT(DrawLineChart, vh, area, look);
    basis = look;
    lines = look->Lines;
    rect = area;
    size = {area.width, area.height};
    origin = {area.x, area.y};
    DrawMesh(vh);
    DrawAxis(vh);
    return vh;
}
Ref<ChartMesh> BaseLineChart::DrawAxis(const Ref<ChartMesh>& vh) {
    HOT(DrawAxis, vh);
    if (!basis->IsDrawAxis) return vh;
    // 1.73 is about the square root of 3: on a base of twice the axis width, the arrow head
    // becomes an equilateral triangle.
    const float wide = basis->AxisWidth, point = 1.73f * wide;
    const Color color = basis->AxisColor;
    const Vector2 right = origin + Vector2(size.x, 0), top = origin + Vector2(0, size.y);
    // Starts half a width early so that the two axes fill their corner: an axis 4 wide begins 2
    // left of the origin.
    bar(*vh, origin - Vector2(wide / 2, 0), right, wide, color);
    bar(*vh, origin - Vector2(0, wide / 2), top, wide, color);
    if (!basis->ShowArrow) return vh;
    // The fourth corner lies in the middle of the base, which makes the quad a triangle.
    vh->AddQuad({right + Vector2(0, wide), right + Vector2(point, 0), right + Vector2(0, -wide), right}, color);
    vh->AddQuad({top + Vector2(-wide, 0), top + Vector2(0, point), top + Vector2(wide, 0), top}, color);
    return vh;
}

/// The most grid lines in one direction, and dashes in a line: more than a screen shows, however large the chart.
static constexpr int mostLines = 500, mostDashes = 500;

/// Draws parallel lines, a cell apart; none for cells below one unit, which can't be told apart, or without a size.
template<class F> static void parallels(float cell, float length, F&& draw) {
    // The negated test turns away NaN as well.
    if (!(cell >= 1)) return;
    // Both edges get a line: a length of 100 with cells of 25 gives 0, 25, 50, 75 and 100.
    for (int i = 0; i < mostLines && static_cast<float>(i) * cell <= length; ++i) draw(static_cast<float>(i) * cell);
}
Ref<ChartMesh> BaseLineChart::DrawMesh(const Ref<ChartMesh>& vh) {
    HOT(DrawMesh, vh);
    const Vector2 cell = basis->MeshCellSize();
    if (basis->IsDrawMeshX) parallels(cell.y, size.y, [&](float y) { gridLine(*vh, {0, y}, {size.x, y}); });
    if (basis->IsDrawMeshY) parallels(cell.x, size.x, [&](float x) { gridLine(*vh, {x, 0}, {x, size.y}); });
    return vh;
}
/// Draws a line of the grid; `from` and `to` count from the origin.
void BaseLineChart::gridLine(ChartMesh& vh, Vector2 from, Vector2 to) const {
    const float length = (to - from).length(), wide = basis->MeshWidth;
    if (length <= 0) return;
    if (!basis->IsImaginaryLine) return bar(vh, origin + from, origin + to, wide, basis->MeshColor);
    const Vector2 start = origin + from, along = (to - from) * (1 / length);
    // Dashes are 8 long with gaps of 2, and the last is cut at the end: a length of 25 gives 0 to
    // 8, 10 to 18 and 20 to 25.
    for (int i = 0; i < mostDashes && static_cast<float>(i) * 10 < length; ++i) {
        const float at = static_cast<float>(i) * 10;
        bar(vh, start + along * at, start + along * std::min(at + 8, length), wide, basis->MeshColor);
    }
}
void BaseLineChart::bar(ChartMesh& vh, Vector2 from, Vector2 to, float width, Color color) const {
    // GetQuad divides by the distance, so equal ends must not reach it.
    if (!(from == to)) vh.AddQuad(GetQuad(from, to, width), color);
}

Vector2 BaseLineChart::GetPos(Vector2 point) const {
    HOT(GetPos, point);
    // In an area at (10, 20) of 200 by 100, the point (0.5, 0.5) lands on (110, 70).
    return origin + point * size;
}
List<Vector2> BaseLineChart::GetQuad(Vector2 start, Vector2 end, float width) const {
    HOT(GetQuad, start, end, width);
    const Vector2 way = end - start;
    const float half = width / 2 / way.length();
    // At a right angle to the way and half the width long. From (0, 0) to (10, 0) with width 2 it
    // is (0, 1). The sign is chosen so that it never points down, whichever way the bar runs.
    const Vector2 aside = way.x > 0 ? Vector2(-way.y, way.x) * half : Vector2(way.y, -way.x) * half;
    return {start + aside, end + aside, end - aside, start - aside};
}

// ---- LineChartSimple ----

Ref<ChartMesh> LineChartSimple::DrawLineChart(const Ref<ChartMesh>& vh, Rect area, const Ref<LineChartData>& look) {
    HOT(DrawLineChart, vh, area, look);
    BaseLineChart::DrawLineChart(vh, area, look);
    for (const auto& [id, line] : lines) drawLine(*vh, *line);
    return vh;
}
void LineChartSimple::drawLine(ChartMesh& vh, const VertexStream& line) const {
    // Stays empty until the first bar. Skipped points leave it alone, so the next bar still joins
    // the one before them.
    List<Vector2> last;
    for (int i = 1; i < line.vertexs.size(); ++i) {
        const Vector2 from = GetPos(line.vertexs[i - 1]), to = GetPos(line.vertexs[i]);
        if (from == to) continue;  // it leads nowhere
        const List<Vector2> now = GetQuad(from, to, basis->LineWidth);
        if (!last.empty()) {  // fills the gap at the bend
            vh.AddQuad({last[1], now[1], last[2], now[0]}, line.color);
            vh.AddQuad({now[0], last[1], now[3], last[2]}, line.color);
        }
        vh.AddQuad(now, line.color);
        last = now;
    }
}
