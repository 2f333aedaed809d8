/*
 * Walks through a text and cuts out tagged stretches without copying. next() looks for the fixed
 * start of the opening tag, has opened() match the rest with its wildcards, then seeks the closing
 * tag and moves at_ behind it. Positions are bytes of UTF-8.
 */
#include "tagged_texts.hpp"

/// How many bytes of white space stand there.
static std::size_t spaceAt(std::string_view text, std::size_t at) {
    if (at >= text.size()) return 0;
    if (text[at] == ' ' || (text[at] >= '\t' && text[at] <= '\r')) return 1;
    // Two and three bytes long in UTF-8, hence the size as result and not just a yes.
    for (const std::string_view wide : {"\u00A0", "\u3000"})
        if (text.substr(at).starts_with(wide)) return wide.size();
    return 0;
}
static std::size_t endOfSpace(std::string_view text, std::size_t at) {
    while (const std::size_t size = spaceAt(text, at)) at += size;
    return at;
}
static std::size_t endOfWord(std::string_view text, std::size_t at) {
    while (at < text.size() && text[at] != '>' && !spaceAt(text, at)) ++at;
    return at;
}

TaggedTexts::TaggedTexts(std::string_view all, std::string_view opening, std::string_view closing)
    : all_(all), opening_(opening), closing_(closing) {}

bool TaggedTexts::next() {
    // The part before the first wildcard: "<a" for "<a href=*>", "<color=" for "<color=*>".
    const std::string_view start = opening_.substr(0, opening_.find_first_of(" *?"));
    for (std::size_t from = at_; (from = all_.find(start, from)) != all_.npos; ++from) {
        const std::size_t begin = opened(from);
        if (begin == all_.npos) continue;
        const std::size_t end = all_.find(closing_, begin);
        if (end == all_.npos) break;  // then no later tag has an end either
        before = all_.substr(at_, from - at_);
        text = all_.substr(begin, end - begin);
        at_ = end + closing_.size();
        return true;
    }
    before = all_.substr(at_);
    // A further call then gives false again, with an empty `before`.
    at_ = all_.size();
    return false;
}

/// Where the opening tag that begins here ends; npos when it is none.
std::size_t TaggedTexts::opened(std::size_t at) {
    std::size_t wildcards = 0;
    for (const char c : opening_) {
        if (c != ' ' && c != '*' && c != '?') {
            if (at >= all_.size() || all_[at] != c) return all_.npos;
            ++at;
            continue;
        }
        // ends_ has room for five wildcards; an opening tag must not have more.
        std::size_t& end = ends_[wildcards++];
        // In "<color=<color=x y>" the first try runs from 7 to the space at 15 and fails. The
        // second starts at 14, still within that run, and takes over the 15.
        if (end < at)
            end = c == ' '   ? endOfSpace(all_, at)
                  : c == '*' ? endOfWord(all_, at)
                             : std::min(all_.find('>', at), all_.size());
        if (c == '*' && end == at) return all_.npos;
        if (c != ' ') tag = all_.substr(at, end - at);
        at = end;
    }
    return at;
}
