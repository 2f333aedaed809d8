#include "line_chart.hpp"
#include <limits>
#include "client/foundation/common_func.hpp"
#include "client/ui/controls/line_chart_mesh.hpp"

DESCRIBE(LineChartData) { READONLY(MeshCellSize, MeshCellSize); }
DESCRIBE(LineChartDataMediator) {}
DESCRIBE(LineChart) {
    OVERLOAD(RemoveLine, int);
    OVERLOAD(RemoveLine, const List<int>&);
    READONLY(LineChartCreator, LineChartCreator);
}
DESCRIBE(LineChartHelper) {}
DESCRIBE(LineChart::ChartData) {}
DESCRIBE(VertexStream) {}

void LineChart::ChartData::construct(float x, float y, const std::string& tip) {
    HOT(construct, x, y, tip);
    xValue = x;
    yValue = y;
    strTip = tip;
}
void VertexStream::construct(const List<Vector2>& points, Color shownIn) {
    HOT(construct, points, shownIn);
    vertexs = points;
    color = shownIn;
}

// ---- LineChartData ----

Color LineChartData::colorOf(int id) const {
    // An id without a colour of its own, or a negative one, gets black.
    return id >= 0 && id < LineColors.size() ? LineColors[id] : Color(0, 0, 0);
}
Vector2 LineChartData::MeshCellSize() const {
    HOT(MeshCellSize);
    return {MeshCellXSize, MeshCellYSize};
}
void LineChartData::AddLine(const Points& vertexs) {
    HOT(AddLine, vertexs);
    // The search starts at the number of lines. With 0, 1 and 2 present and 0 removed, it starts
    // at 2, finds that taken and uses 3. When the only line was 0 and is removed, the new one gets
    // 0 again, along with its colour.
    int id = Lines.size();
    while (Lines.has(id)) ++id;  // an earlier one was removed
    Lines.set(id, make<VertexStream>(vertexs, colorOf(id)));
}
void LineChartData::RemoveLine(const List<int>& ids) {
    HOT(RemoveLine, ids);
    for (const int id : ids) Lines.remove(id);
}
LineChartData::Points LineChartData::GetLine(int id) {
    HOT(GetLine, id);
    const Ref<VertexStream> line = Lines.get(id);
    return line ? line->vertexs : Points();
}
void LineChartData::ReplaceLines(const List<int>& ids, const List<Points>& vertexs) {
    HOT(ReplaceLines, ids, vertexs);
    // Pairs ids and point lists up to the shorter of the two; the rest is ignored. This changes
    // only the data, so a caller that uses it directly has to call the chart's Refresh for a
    // redraw.
    for (int i = 0; i < std::min(ids.size(), vertexs.size()); ++i)
        Lines.set(ids[i], make<VertexStream>(vertexs[i], colorOf(ids[i])));
}
void LineChartData::ClearLines() {
    HOT(ClearLines);
    Lines.clear();
}

// ---- LineChartDataMediator ----

/// A member of an object or of a script's table; nil when there is none of that name.
static Value memberOf(const Value& record, const char* name) {
    Object* object = record.object();
    if (!object) return {};
    // Script tables are asked by key; other objects are asked through their described fields.
    if (const auto* table = dynamic_cast<Keyed*>(object)) return table->get(name);
    const Field* field = object->classOf().field(name);
    return field ? field->get(object) : Value();
}
// A record is told from a point by its xValue, so something that has both x and xValue counts as a
// record.
static bool isPoint(const Value& value) { return !memberOf(value, "x").isNil() && memberOf(value, "xValue").isNil(); }
static bool isList(const Value& value) {
    // Script lists count from 1, so a table with an entry there is a list, while a record with
    // only named keys is not.
    if (const auto* table = dynamic_cast<Keyed*>(value.object())) return !table->get(1).isNil();
    return dynamic_cast<Items*>(value.object());
}
static LineChartData::Points pointsOf(const List<Value>& records) {
    // The const fixes the handle only; add still works on it.
    const LineChartData::Points points;
    for (const Value& record : records)
        points.add({memberOf(record, "xValue").as<float>(), memberOf(record, "yValue").as<float>()});
    return points;
}
Value LineChartDataMediator::Inject(const Value& data) {
    HOT(Inject, data);
    const auto all = data.as<List<Value>>();
    // The first element alone decides how the whole input is read, so the forms can't be mixed in
    // one list.
    if (all.empty() || isPoint(all[0])) return data;
    if (!isList(all[0])) return pointsOf(all);
    const List<LineChartData::Points> lines;
    for (const Value& records : all) lines.add(pointsOf(records.as<List<Value>>()));
    return lines;
}

// ---- LineChart ----

const Ref<LineChartData>& LineChart::basis() {
    // Fetched or added on first use and then kept, so a LineChartData that was assigned beforehand
    // wins.
    if (!LineChartBasis) LineChartBasis = object()->getOrAdd<LineChartData>();
    return LineChartBasis;
}
void LineChart::Inject(const List<Ref<ChartData>>& vertexs) {
    HOT(Inject, vertexs);
    // Comes before AddLine so that id 0 is free for the new line. The tip is hidden as well, since
    // it belongs to a point of the old one.
    RemoveLine(0);
    HideTip();
    // Stored before ShowLineNodes, which makes one button for each of these records.
    m_chartDatas = vertexs;
    if (!m_dataMediator) m_dataMediator = make<LineChartDataMediator>();
    basis()->AddLine(m_dataMediator->Inject(vertexs).as<LineChartData::Points>());
    ShowLineNodes();
}
void LineChart::RemoveLine(int id) {
    HOT_OVERLOAD(RemoveLine, id);
    // Goes through the list version so that both share the same removal and redraw.
    RemoveLine(List<int>{id});
}
void LineChart::RemoveLine(const List<int>& ids) {
    HOT_OVERLOAD(RemoveLine, ids);
    basis()->RemoveLine(ids);
    Refresh();
}
void LineChart::Clear() {
    HOT(Clear);
    RemoveLine(0);
    HideTip();
    const Ref<Button> tree = basis()->LineNodeTemplate;
    // Buttons are cloned from the template, so without one there are none to clear.
    if (!tree) return;
    tree->object()->setActive(false);
    ClearNodeBtns();
}
void LineChart::Refresh() {
    HOT(Refresh);
    setDirty();
}
Ref<BaseLineChart> LineChart::LineChartCreator() const {
    HOT(LineChartCreator);
    return make<LineChartSimple>();
}
void LineChart::fillMesh(Mesh& mesh) {
    // Without lines nothing is drawn, not even the axes or the grid.
    if (basis()->Lines.empty()) return;
    const Area all = area();
    const auto made = make<ChartMesh>();
    guarded("drawing a chart", [&] {
        LineChartCreator()->DrawLineChart(made, {all.left, all.bottom, all.width(), all.height()}, basis());
    });
    mesh = std::move(made->mesh);
}

// ---- What can be tapped ----

void LineChart::ShowLineNodes() {
    HOT(ShowLineNodes);
    const Ref<Button> tree = basis()->LineNodeTemplate;
    if (!tree) return;
    // The template is only a model for the clones and must not show up as a button itself.
    tree->object()->setActive(false);
    if (!basis()->IsShowLineNode) return;
    // The old buttons go first, or each call would stack another set on top.
    ClearNodeBtns();
    for (const Ref<ChartData>& point : m_chartDatas) {
        // Scales the shares to the rectangle: 0.5 and 0.25 on 200 by 100 give 100 and 25.
        const Vector2 at = rect()->size() * Vector2(point->xValue, point->yValue);
        // Record and position are copied into the callback, since the loop's variables are gone by
        // the time someone taps.
        GeneratorLineNode(tree, at)->clicked.add([this, point, at] { ShowTip(point, at); });
    }
}
Ref<Button> LineChart::GeneratorLineNode(const Ref<Button>& tree, Vector2 position) {
    HOT(GeneratorLineNode, tree, position);
    const Ref<SceneObject> node = tree->object()->clone(object());
    // The clone is switched on explicitly, because ShowLineNodes has switched the template off.
    node->setActive(true);
    const auto place = node->transform().as<RectTransform>();
    place->setAnchoredPosition(position);
    place->localScale = {1, 1, 1};
    // Kept in the list so that ClearNodeBtns can destroy it later.
    m_nodeBtns.add(node->get<Button>());
    return m_nodeBtns[m_nodeBtns.size() - 1];
}
void LineChart::ClearNodeBtns() {
    HOT(ClearNodeBtns);
    for (const Ref<Button>& node : m_nodeBtns)
        if (node) node->object()->destroyNow();
    m_nodeBtns.clear();
}
void LineChart::ShowTip(const Ref<ChartData>& data, Vector2 pos) {
    HOT(ShowTip, data, pos);
    const Ref<RectTransform> tip = basis()->TipTransform;
    // Both the panel and its text are needed; an empty panel is not shown.
    if (!tip || !basis()->TipText) return;
    tip->object()->setActive(true);
    tip->setAnchoredPosition(pos);
    basis()->TipText->text = data->strTip;
}
void LineChart::HideTip() {
    HOT(HideTip);
    if (const Ref<RectTransform> tip = basis()->TipTransform) tip->object()->setActive(false);
}

// ---- LineChartHelper ----

void LineChartHelper::RefreshChart(const std::string& pricedata, const Ref<LineChart>& chart) {
    HOT(RefreshChart, pricedata, chart);
    // An empty text means no prices: the chart is cleared, and the code below can count on a first
    // piece.
    if (pricedata.empty()) return chart->Clear();
    List<std::string> pieces;
    for (const std::string_view piece : split(pricedata, '+')) pieces.add(std::string(piece));
    const List<u32> prices = CommonFunc::ToUintArr(pieces);
    double lowest = prices[0], highest = 1;
    for (const u32 price : prices) {
        lowest = std::min<double>(lowest, price);
        highest = std::max<double>(highest, price);
    }
    const List<Ref<LineChart::ChartData>> points;
    const auto add = [&](int place, int places, double height, const std::string& tip) {
        points.add(make<LineChart::ChartData>(static_cast<float>(place) / static_cast<float>(places),
                                              static_cast<float>(height), tip));
    };
    // For "50" this gives a point at 0 with height 0 and one at 0.5 with height 1, because the
    // lowest value is set to 0.
    const int before = prices.size() == 1 ? 1 : 0;  // a single price gets a line that rises to it from 0
    if (before) {
        lowest = 0;
        add(0, 1, 0, "0");
    }
    for (int i = 0; i < prices.size(); ++i)
        add(before + i, before + prices.size(), (prices[i] - lowest) / std::max(highest - lowest, 1.0),
            std::to_string(prices[i]));
    chart->Inject(points);
}
