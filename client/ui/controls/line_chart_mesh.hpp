// What a line chart draws, step by step: scripts may replace each one.
#pragma once
#include "client/ui/controls/line_chart.hpp"
#include "engine/render/rect.hpp"

/// A chart's mesh while it is built.
class ChartMesh : public Object {
    CLASS(ChartMesh, Object);

public:
    void AddQuad(const List<Vector2>& corners, Color color);
    Mesh mesh;
};

/// The grid and the axes.
class BaseLineChart : public Object {
    CLASS(BaseLineChart, Object);

public:
    virtual Ref<ChartMesh> DrawLineChart(const Ref<ChartMesh>& vh, Rect area, const Ref<LineChartData>& look);
    virtual Ref<ChartMesh> DrawAxis(const Ref<ChartMesh>& vh);
    virtual Ref<ChartMesh> DrawMesh(const Ref<ChartMesh>& vh);  // the grid
    /// Where a point between 0 and 1 is drawn.
    Vector2 GetPos(Vector2 point) const;
    /// The corners of a bar around the way from one point to another.
    List<Vector2> GetQuad(Vector2 start, Vector2 end, float width) const;

    FIELD(Rect, rect);
    FIELD(Vector2, size);
    FIELD(Vector2, origin);  // the lower left corner
    FIELD(Ref<LineChartData>, basis);
    FIELD(LineChartData::ById, lines);

private:
    void gridLine(ChartMesh& vh, Vector2 from, Vector2 to) const;
    void bar(ChartMesh& vh, Vector2 from, Vector2 to, float width, Color color) const;
};

/// Straight lines from point to point over them.
class LineChartSimple : public BaseLineChart {
    CLASS(LineChartSimple, BaseLineChart);

public:
    Ref<ChartMesh> DrawLineChart(const Ref<ChartMesh>& vh, Rect area, const Ref<LineChartData>& look) override;

private:
    void drawLine(ChartMesh& vh, const VertexStream& line) const;
};
