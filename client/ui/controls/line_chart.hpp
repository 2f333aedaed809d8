// Small line diagrams, such as a history of prices. Points lie between 0 and 1.
#pragma once
#include "client/foundation/singleton.hpp"
#include "engine/ui/control.hpp"
#include "engine/ui/label.hpp"

class BaseLineChart;

ENUM(LineChartType, int, Simple)

struct VertexStream : Object {
    CLASS(VertexStream, Object);
    void construct(const List<Vector2>& points, Color shownIn);
    FIELD(List<Vector2>, vertexs);
    FIELD(Color, color);
};

/// How the diagram looks, and its lines. It stands beside the chart: so a copied dialog has its own one.
class LineChartData : public Component {
    CLASS(LineChartData, Component);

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
    using ById = Dict<int, Ref<VertexStream>>;
    FIELD(ById, Lines);

    Vector2 MeshCellSize() const;
    void AddLine(const Points& vertexs);
    void RemoveLine(const List<int>& ids);
    Points GetLine(int id);  // empty when there is none
    void ReplaceLines(const List<int>& ids, const List<Points>& vertexs);
    void ClearLines();

private:
    Color colorOf(int id) const;
};

/// Makes points of records: of whatever has an xValue and a yValue.
class LineChartDataMediator : public Object {
    CLASS(LineChartDataMediator, Object);

public:
    /// Points stay as they are, and a list of lists becomes a list of lines.
    Value Inject(const Value& data);
};

class LineChart : public Graphic {
    CLASS(LineChart, Graphic);

public:
    struct ChartData : Object {
        CLASS(ChartData, Object);
        void construct(float x, float y, const std::string& tip);
        FIELD(float, xValue);
        FIELD(float, yValue);
        FIELD(std::string, strTip);
    };
    FIELD(LineChartType, lineChartType);
    FIELD(Ref<LineChartData>, LineChartBasis);  // none: the one beside it

    Ref<BaseLineChart> LineChartCreator() const;  // what draws it: a new one each time
    /// Shows these points instead of what was there.
    void Inject(const List<Ref<ChartData>>& vertexs);
    void RemoveLine(int id);
    void RemoveLine(const List<int>& ids);
    void Clear();
    void Refresh();
    /// A button on each point that shows its tip.
    void ShowLineNodes();
    Ref<Button> GeneratorLineNode(const Ref<Button>& tree, Vector2 position);
    void ClearNodeBtns();
    void ShowTip(const Ref<ChartData>& data, Vector2 pos);
    void HideTip();

protected:
    void fillMesh(Mesh& mesh) override;

private:
    const Ref<LineChartData>& basis();
    FIELD(Ref<LineChartDataMediator>, m_dataMediator);
    FIELD(List<Ref<ChartData>>, m_chartDatas);
    FIELD(List<Ref<Button>>, m_nodeBtns);
};

class LineChartHelper : public Singleton<LineChartHelper> {
    CLASS(LineChartHelper, Singleton<LineChartHelper>);

public:
    /// Numbers joined by "+".
    void RefreshChart(const std::string& pricedata, const Ref<LineChart>& chart);
};
