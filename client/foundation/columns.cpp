/*
 * Fills row objects from the cells of a table. The constructor pairs members with column numbers
 * once, so that row() only walks these pairs and parses. Misfits are counted on the way, with the
 * text of the first kept, until report() logs them together and starts anew; the destructor
 * reports as well.
 */
#include "columns.hpp"
#include "client/protocol/messages/value_com_func.hpp"

Columns::Columns(const Class& row, const List<std::string>& titles)
    : row_(row), count_(static_cast<std::size_t>(titles.size())) {
    // A member whose type has no parser is left out, and two members with one title share a
    // column.
    for (const Class* c = &row; c; c = c->base)
        for (const Field& f : c->fields)
            for (int i = titles.size(); f.title && f.type->parse && i-- > 0;)  // of two columns with one title the last
                if (titles[i] == f.title) {
                    members_.emplace_back(&f, i);
                    break;
                }
}

Ref<Object> Columns::row(const std::vector<std::string_view>& cells) const {
    Ref<Object> made = row_.make();
    if (cells.size() != count_) {
        // Only the first misfit since the last report is put into words; later ones just count.
        if (unfit_++ == 0) {
            log_ = logWarning;
            firstUnfit_ = formatText("{0} {1} stays empty: it has {2} cells instead of {3}",
                                     {row_.name, std::string(cells.empty() ? "" : cells[0]),
                                      std::to_string(cells.size()), std::to_string(count_)});
        }
        return made;
    }
    for (const auto& [field, column] : members_)
        if (!field->type->parse(field->in(*made), cells[column]) && unfit_++ == 0) {
            log_ = logError;
            firstUnfit_ = unfitText(cells[column], field->type->cpp);
        }
    return made;
}
void Columns::report() const {
    // Three misfits give 2 others besides the one described; none gives -1, and log_, which may
    // still be null, isn't called.
    const int others = std::exchange(unfit_, 0) - 1;
    if (others < 0) return;
    log_(firstUnfit_ + (others ? " (and " + std::to_string(others) + " more that don't fit)" : ""));
}
Ref<Object> Columns::row(const List<std::string>& cells) const {
    std::vector<std::string_view> views;
    views.reserve(static_cast<std::size_t>(cells.size()));
    for (int i = 0; i < cells.size(); ++i) views.push_back(cells[i]);
    return row(views);
}
