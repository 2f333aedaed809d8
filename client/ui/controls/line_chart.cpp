#include "line_chart.hpp"

DESCRIBE(LineChartData) { METHODS(AddLine, RemoveLine, GetLine, ReplaceLines, ClearLines); }
DESCRIBE(LineChart) { METHODS(Inject, RemoveLine, Clear, Refresh, HideTip); }
DESCRIBE(LineChartHelper) {
    METHODS(RefreshChart);
    READONLY(Instance, Instance);
}
DESCRIBE_ALL(LineChart::ChartData)

// ---- LineChartData ----

void LineChartData::AddLine(const Points& vertexs) {
    HOT(AddLine, vertexs);
    logOnce("LineChartData::AddLine isn't built yet");
}
void LineChartData::RemoveLine(const List<int>& ids) {
    HOT(RemoveLine, ids);
    logOnce("LineChartData::RemoveLine isn't built yet");
}
LineChartData::Points LineChartData::GetLine(int id) {
    HOT(GetLine, id);
    logOnce("LineChartData::GetLine isn't built yet");
    return {};
}
void LineChartData::ReplaceLines(const List<int>& ids, const List<Points>& vertexs) {
    HOT(ReplaceLines, ids, vertexs);
    logOnce("LineChartData::ReplaceLines isn't built yet");
}
void LineChartData::ClearLines() {
    HOT(ClearLines);
    logOnce("LineChartData::ClearLines isn't built yet");
}

// ---- LineChart ----

void LineChart::Inject(const List<Ref<ChartData>>& vertexs) {
    HOT(Inject, vertexs);
    logOnce("LineChart::Inject isn't built yet");
}
void LineChart::RemoveLine(int id) {
    HOT(RemoveLine, id);
    logOnce("LineChart::RemoveLine isn't built yet");
}
void LineChart::Clear() {
    HOT(Clear);
    logOnce("LineChart::Clear isn't built yet");
}
void LineChart::Refresh() {
    HOT(Refresh);
    setDirty();
}
void LineChart::HideTip() {
    HOT(HideTip);
    logOnce("LineChart::HideTip isn't built yet");
}
void LineChart::fillMesh(Mesh& mesh) {
    static_cast<void>(mesh);
    logOnce("LineChart isn't built yet");
}

// ---- LineChartHelper ----

void LineChartHelper::RefreshChart(const std::string& pricedata, const Ref<LineChart>& chart) {
    HOT(RefreshChart, pricedata, chart);
    logOnce("LineChartHelper::RefreshChart isn't built yet");
}
