// What a line chart draws.
#include "line_chart.hpp"

namespace {

class ChartPen {
public:
    ChartPen(Mesh& mesh, const LineChartData& look, Vector2 size, Vector2 middle)
        : mesh_(mesh), look_(look), size_(size), origin_(middle - size * 0.5f) {}

    void grid() {
        const auto [x, y] = size_;
        if (look_.IsDrawMeshX) parallels(look_.MeshCellYSize, y, [&](float at) { gridLine({0, at}, {x, at}); });
        if (look_.IsDrawMeshY) parallels(look_.MeshCellXSize, x, [&](float at) { gridLine({at, 0}, {at, y}); });
    }
    void axes() {
        if (!look_.IsDrawAxis) return;
        const float wide = look_.AxisWidth, point = 1.73f * wide;
        const u32 color = look_.AxisColor.packed();
        const Vector2 right(size_.x, 0), top(0, size_.y);
        bar({-wide / 2, 0}, right, wide, color);
        bar({0, -wide / 2}, top, wide, color);
        if (!look_.ShowArrow) return;
        quad({right + Vector2(0, wide), right + Vector2(point, 0), right + Vector2(0, -wide), right}, color);
        quad({top + Vector2(-wide, 0), top + Vector2(0, point), top + Vector2(wide, 0), top}, color);
    }
    void line(const VertexStream& line) {
        const u32 color = line.color.packed();
        std::optional<Quad> last;
        for (int i = 1; i < line.vertexs.size(); ++i) {
            const Vector2 from = line.vertexs[i - 1] * size_, to = line.vertexs[i] * size_;
            if (from == to) continue;  // it leads nowhere
            const Quad now = barOf(from, to, look_.LineWidth);
            if (last) {  // fills the gap at the bend
                quad({(*last)[1], now[1], (*last)[2], now[0]}, color);
                quad({now[0], (*last)[1], now[3], (*last)[2]}, color);
            }
            quad(now, color);
            last = now;
        }
    }

private:
    using Quad = std::array<Vector2, 4>;

    /// Cells below one unit can't be told apart, and those without a size never end.
    template<class F> static void parallels(float cell, float length, F&& draw) {
        if (!(cell >= 1)) return;
        for (int i = 0; static_cast<float>(i) * cell <= length; ++i) draw(static_cast<float>(i) * cell);
    }
    void gridLine(Vector2 from, Vector2 to) {
        const u32 color = look_.MeshColor.packed();
        const float length = (to - from).length();
        if (length <= 0) return;
        if (!look_.IsImaginaryLine) return bar(from, to, look_.MeshWidth, color);
        const Vector2 along = (to - from) * (1 / length);
        for (float at = 0; at < length; at += 10)
            bar(from + along * at, from + along * std::min(at + 8, length), look_.MeshWidth, color);
    }
    /// A bar around the way from one point to the other.
    static Quad barOf(Vector2 from, Vector2 to, float width) {
        const Vector2 way = to - from;
        const float half = width / 2 / way.length();
        const Vector2 aside = way.x > 0 ? Vector2(-way.y, way.x) * half : Vector2(way.y, -way.x) * half;
        return {from + aside, to + aside, to - aside, from - aside};
    }
    void bar(Vector2 from, Vector2 to, float width, u32 color) {
        if (!(from == to)) quad(barOf(from, to, width), color);
    }
    void quad(const Quad& corners, u32 color) {
        const auto vertex = [&](Vector2 at) { return Vertex{origin_.x + at.x, origin_.y + at.y, 0, 0, color}; };
        mesh_.addQuad(vertex(corners[0]), vertex(corners[1]), vertex(corners[2]), vertex(corners[3]));
    }

    Mesh& mesh_;
    const LineChartData& look_;
    Vector2 size_, origin_;
};

}  // namespace

void drawLineChart(Mesh& mesh, const LineChartData& look, Vector2 size, Vector2 middle) {
    if (look.Lines.empty()) return;
    ChartPen pen(mesh, look, size, middle);
    pen.grid();
    pen.axes();
    for (const auto& [id, line] : look.Lines) pen.line(*line);
}
