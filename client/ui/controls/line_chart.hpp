// Small line diagrams, such as a history of prices. Points lie between 0 and 1.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/ui/control.hpp"
#include "engine/ui/label.hpp"

/// How the diagram looks, and its lines.
class LineChartData : public Object {
    CLASS(LineChartData, Object);

public:
    using Points = List<Vector2>;
    FIELD(bool, IsDrawAxis) = true;
    FIELD(float, AxisWidth) = 2;
    FIELD(Color, AxisColor);
    FIELD(bool, ShowArrow);
    FIELD(bool, IsDrawMeshX) = true;
    FIELD(bool, IsDrawMeshY) = true;
    FIELD(float, MeshWidth) = 2;
    FIELD(Color, MeshColor) = Color(0.5f, 0.5f, 0.5f);
    FIELD(float, MeshCellXSize) = 25;
    FIELD(float, MeshCellYSize) = 25;
    FIELD(bool, IsImaginaryLine);    // a dashed grid
    FIELD(List<Color>, LineColors);  // by the line's id
    FIELD(float, LineWidth) = 2;
    FIELD(bool, IsShowLineNode) = true;
    FIELD(Ref<Button>, LineNodeTemplate);
    FIELD(Ref<RectTransform>, TipTransform);
    FIELD(Ref<Label>, TipText);

    void AddLine(const Points& vertexs);
    void RemoveLine(const List<int>& ids);
    Points GetLine(int id);
    void ReplaceLines(const List<int>& ids, const List<Points>& vertexs);
    void ClearLines();
};

class LineChart : public Graphic {
    CLASS(LineChart, Graphic);

public:
    struct ChartData : Object {
        CLASS(ChartData, Object);
        void construct(float x, float y, const std::string& tip) { xValue = x, yValue = y, strTip = tip; }
        FIELD(float, xValue);
        FIELD(float, yValue);
        FIELD(std::string, strTip);
    };
    FIELD(Ref<LineChartData>, LineChartBasis);

    /// Shows these points instead of what was there.
    void Inject(const List<Ref<ChartData>>& vertexs);
    void RemoveLine(int id);
    void Clear();
    void Refresh();
    void HideTip();

protected:
    void fillMesh(Mesh& mesh) override;
};

class LineChartHelper : public Singleton<LineChartHelper> {
    CLASS(LineChartHelper, Singleton<LineChartHelper>);

public:
    /// Numbers joined by "+".
    void RefreshChart(const std::string& pricedata, const Ref<LineChart>& chart);
};
