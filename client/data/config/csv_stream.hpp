// One line of a table into its cells, and the scripts' reader of whole texts.
#pragma once
#include "engine/core/describe.hpp"

class Columns;

/// Takes the first line that isn't empty off the text, without its CR LF; nothing when no line ends there.
std::optional<std::string_view> takeLine(std::string_view& text);

/// A cell with a comma or a quote stands between quotes; those inside it are doubled.
class CsvStream : public Object {
    CLASS(CsvStream, Object);

public:
    static List<std::string> ToArry(const std::string& line);
    // Whether the number of quotes there is odd.
    static bool IfOddStart(const std::string& text);
    static bool IfOddEnd(const std::string& text);
    static bool IfOdd(const std::string& text);
    static std::string GetHandleData(const std::string& cell);  // without its outer quotes
};

Ref<Object> rowFromLine(const Columns& columns, const std::string& line);

/// What scripts know of the columns' titles. The client writes them behind its FIELDs.
class CsvTitleAttribute : public Object {
    CLASS(CsvTitleAttribute, Object);

public:
    void construct(const List<std::string>& value);
    FIELD(List<std::string>, CsvTitle);
};

namespace RuduzuDedoVazire::EngineBase {

class CSVReaderSlow : public Object {
    CLASS(CSVReaderSlow, Object);

public:
    void construct(const std::string& csvData);
    std::optional<List<Value>> ReadRow();  // none at the end
    void Close();

private:
    std::string text_;
    std::size_t at_ = 0;
};

}  // namespace RuduzuDedoVazire::EngineBase
