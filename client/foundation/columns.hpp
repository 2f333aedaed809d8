// The columns of a table, matched once to the members of its row class by their titles.
#pragma once
#include "engine/core/describe.hpp"

class Columns {
public:
    Columns(const Class& row, const List<std::string>& titles);
    ~Columns() { report(); }
    Columns(const Columns&) = delete;
    Columns& operator=(const Columns&) = delete;

    /// A new row. Cells that don't convert are 0; with more or fewer cells than titles no member is filled.
    Ref<Object> row(const std::vector<std::string_view>& cells) const;
    Ref<Object> row(const List<std::string>& cells) const;
    /// One line in the log for all that didn't fit since the last report: a table may have nothing else.
    void report() const;

private:
    const Class& row_;
    std::size_t count_;
    std::vector<std::pair<const Field*, std::size_t>> members_;  // with its column
    mutable int unfit_ = 0;
    mutable std::string firstUnfit_;
    mutable void (*log_)(const std::string&) = nullptr;  // logs firstUnfit_: as a warning or an error
};
