#include "csv_stream.hpp"

DESCRIBE(CsvStream) { METHODS(ToArry, IfOddStart, IfOddEnd, IfOdd, GetHandleData); }

List<std::string> CsvStream::ToArry(const std::string& line) {
    HOT_STATIC(ToArry, line);
    logOnce("CsvStream::ToArry isn't built yet");
    return {};
}
bool CsvStream::IfOddStart(const std::string& text) {
    HOT_STATIC(IfOddStart, text);
    logOnce("CsvStream::IfOddStart isn't built yet");
    return {};
}
bool CsvStream::IfOddEnd(const std::string& text) {
    HOT_STATIC(IfOddEnd, text);
    logOnce("CsvStream::IfOddEnd isn't built yet");
    return {};
}
bool CsvStream::IfOdd(const std::string& text) {
    HOT_STATIC(IfOdd, text);
    logOnce("CsvStream::IfOdd isn't built yet");
    return {};
}
std::string CsvStream::GetHandleData(const std::string& cell) {
    HOT_STATIC(GetHandleData, cell);
    logOnce("CsvStream::GetHandleData isn't built yet");
    return {};
}

DESCRIBE(CsvTitleAttribute) { METHODS(construct); }

void CsvTitleAttribute::construct(const List<std::string>& value) {
    HOT(construct, value);
    CsvTitle = value;
}

DESCRIBE(RuduzuDedoVazire::EngineBase::CSVReaderSlow) { METHODS(construct, ReadRow, Close); }

void RuduzuDedoVazire::EngineBase::CSVReaderSlow::construct(const std::string& csvData) {
    HOT(construct, csvData);
    logOnce("CSVReaderSlow::construct isn't built yet");
}
std::optional<List<Value>> RuduzuDedoVazire::EngineBase::CSVReaderSlow::ReadRow() {
    HOT(ReadRow);
    logOnce("CSVReaderSlow::ReadRow isn't built yet");
    return {};
}
void RuduzuDedoVazire::EngineBase::CSVReaderSlow::Close() {
    HOT(Close);
    logOnce("CSVReaderSlow::Close isn't built yet");
}
