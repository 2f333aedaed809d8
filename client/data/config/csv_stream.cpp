/*
 * Splits comma-separated text into cells in two separate ways. CsvStream takes one line, cuts it
 * at the commas and joins the pieces of quoted cells again by counting quotes; rowFromLine uses
 * it, or a quicker way, to fill a row. CSVReaderSlow holds a whole text and a position in it, and
 * gives one row for each call of ReadRow until Close. takeLine cuts lines off a text for callers
 * that want them singly.
 */
#include "csv_stream.hpp"
#include <algorithm>
#include "client/foundation/columns.hpp"
#include "engine/core/errors.hpp"
#include "engine/core/text.hpp"

// Empty lines are skipped, and the view moves on past what was taken: of "a,b" and "c" with one
// line end between them, the first call gives "a,b".
std::optional<std::string_view> takeLine(std::string_view& text) {
    while (text.starts_with("\r\n")) text.remove_prefix(2);
    const std::size_t end = text.find("\r\n");
    // Text without a line end after it is no line yet: it stays in the view, and the caller gets
    // nothing.
    if (end == std::string_view::npos) return {};
    const std::string_view line = text.substr(0, end);
    text.remove_prefix(end + 2);
    return line;
}

// ---- CsvStream ----

DESCRIBE(CsvStream) {}

static bool isOdd(std::size_t count) { return count % 2 == 1; }

List<std::string> CsvStream::ToArry(const std::string& line) {
    HOT_STATIC(ToArry, line);
    const List<std::string> cells;
    std::optional<std::string> open;  // the pieces so far of a cell with commas
    // A line of a,"b,c",d is cut into four pieces. "b starts with one quote and ends with none, so
    // it stays open; c" ends with one and closes it, which gives the cells a and b,c and d.
    for (const std::string_view view : split(line, ',')) {
        const std::string piece(view);
        if (open) {
            *open += "," + piece;
            if (!IfOddEnd(piece)) continue;
            cells.add(GetHandleData(*open));
            open.reset();
        } else if (!IfOddStart(piece) || (IfOddEnd(piece) && piece.size() >= 3 && !IfOdd(piece))) {
            // Whole by itself: either no odd run of quotes in front, or odd runs at both ends with
            // an even count in all, as in "b". Three quotes alone have odd runs too, but an odd
            // count, so they open a cell that begins with a quote.
            cells.add(GetHandleData(piece));
        } else {
            open = piece;
        }
    }
    return cells;
}
bool CsvStream::IfOddStart(const std::string& text) {
    HOT_STATIC(IfOddStart, text);
    // In a text of nothing but quotes the search finds no end, and the length is the count.
    return isOdd(std::min(text.find_first_not_of('"'), text.size()));
}
bool CsvStream::IfOddEnd(const std::string& text) {
    HOT_STATIC(IfOddEnd, text);
    return isOdd(text.size() - 1 - text.find_last_not_of('"'));  // "not found" counts as -1
}
bool CsvStream::IfOdd(const std::string& text) {
    HOT_STATIC(IfOdd, text);
    return isOdd(static_cast<std::size_t>(std::ranges::count(text, '"')));
}

static std::string withSingleQuotes(std::string_view text) { return replaced(text, "\"\"", "\""); }
// Goes back over the trailing bytes of a UTF-8 character first, so that a character of several
// bytes isn't cut in half.
static std::string withoutLastCharacter(std::string text) {
    while (text.size() > 1 && (text.back() & 0xC0) == 0x80) text.pop_back();
    if (!text.empty()) text.pop_back();
    return text;
}

std::string CsvStream::GetHandleData(const std::string& cell) {
    HOT_STATIC(GetHandleData, cell);
    if (!cell.starts_with('"')) return cell;
    // After an odd run in front, the end must match. After an even run, three characters are
    // enough, and the last one needn't be a quote, which is why it is removed as a whole
    // character.
    const bool isQuoted = IfOddStart(cell) ? IfOddEnd(cell) : cell.size() >= 3;
    // The outer quotes go first and the doubled ones are halved after that, so an outer quote
    // can't pair up with an inner one.
    return isQuoted ? withSingleQuotes(withoutLastCharacter(cell.substr(1))) : cell;
}

/// Nearly all lines have no quotes: then the cells need no copies, which is half of the work.
Ref<Object> rowFromLine(const Columns& columns, const std::string& line) {
    // Without quotes, cutting at commas gives the same cells. If ToArry has been patched, though,
    // plain lines must go through it as well, or the patch would miss them.
    const bool isPlain = line.find('"') == line.npos && !hot<&CsvStream::ToArry>.patch;
    return isPlain ? columns.row(split(line, ',')) : columns.row(CsvStream::ToArry(line));
}

DESCRIBE(CsvTitleAttribute) {}

void CsvTitleAttribute::construct(const List<std::string>& value) {
    HOT(construct, value);
    CsvTitle = value;
}

// ---- CSVReaderSlow ----

DESCRIBE(RuduzuDedoVazire::EngineBase::CSVReaderSlow) {}

namespace RuduzuDedoVazire::EngineBase {

void CSVReaderSlow::construct(const std::string& csvData) {
    HOT(construct, csvData);
    text_ = csvData;
    at_ = 0;
}

/// The cell at the front of the line, as it stands there. A quoted one ends with a quote before a comma or at the end.
static std::string_view firstCell(std::string_view line) {
    if (!line.starts_with('"')) return line.substr(0, line.find(','));
    // In "a,b",c the pair of quote and comma is found at 4, so the cell is the first five
    // characters and the comma inside it is passed over.
    const std::size_t end = line.find("\",");
    if (end != std::string_view::npos) return line.substr(0, end + 1);
    if (!line.ends_with('"')) throw Error("错误的csv格式: " + std::string(line));
    return line;
}

std::optional<List<Value>> CSVReaderSlow::ReadRow() {
    HOT(ReadRow);
    // Either character ends a row, even inside quotes, so a cell can't hold a line break.
    const std::size_t end = std::min(text_.find_first_of("\r\n", at_), text_.size());
    std::string_view line(text_.data() + at_, end - at_);
    // Both characters of a Windows line end are skipped together, or the second would count as an
    // empty row. The position moves before the cells are read, so after an error the next call
    // goes on with the next row.
    at_ = std::min(end + (text_.compare(end, 2, "\r\n") == 0 ? 2 : 1), text_.size());
    // An empty row and the end of the text give the same answer.
    if (line.empty()) return {};

    const List<Value> cells;
    while (!line.empty()) {
        const std::string_view raw = firstCell(line);
        // Takes the comma along with the cell. A comma at the end of the row leaves nothing to
        // read, so "a," gives one cell, while "a,,b" gives three.
        line.remove_prefix(std::min(raw.size() + 1, line.size()));
        std::string cell = withSingleQuotes(raw);
        if (raw.starts_with('"')) {
            cell.erase(0, 1);
            // Two quotes alone have been halved to one, which the erase has already removed; hence
            // the test before another is taken.
            if (cell.ends_with('"')) cell.pop_back();
        }
        cells.add(cell);
    }
    return cells;
}
// With the text gone, ReadRow finds an empty row and gives nothing.
void CSVReaderSlow::Close() {
    HOT(Close);
    text_.clear();
    at_ = 0;
}

}  // namespace RuduzuDedoVazire::EngineBase
