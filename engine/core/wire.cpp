/*
 * Turns records into message bytes and back by walking the members that travel, in the order the
 * class lists them. Each member's type writes or reads itself, and a record inside a record comes
 * back here for a walk of its own.
 */
#include "wire.hpp"
#include <bit>
#include "code_page.hpp"
#include "describe.hpp"
#include "text.hpp"

static_assert(std::endian::native == std::endian::little, "numbers are written as they lie in memory");

void Reader::throwShort() { throw CodecError("the message ends too early"); }

int Reader::takeCount(std::size_t leastBytesEach) {
    i32 count;
    Wire<i32>::read(*this, count);
    // Dividing can't overflow, as count times size could. With 10 bytes left and at least 4 for
    // each element, 10 / 4 = 2, so a count of 3 is refused before a list grows to it. The 1
    // prevents a division by zero.
    if (count < 0 || static_cast<std::size_t>(count) > left() / std::max<std::size_t>(leastBytesEach, 1))
        throw CodecError("the message can't hold as many elements as it says");
    return count;
}

void writeText(Bytes& out, std::string_view text, std::size_t width) {
    const std::size_t begin = out.size();
    if (isAscii(text)) out += text;
    else out += toCodePage(text);
    // A text of exactly this width fits and then has no zero behind it.
    if (out.size() - begin > width) throw CodecError("the text needs more than " + std::to_string(width) + " bytes");
    out.resize(begin + width);
}
void readText(Reader& in, std::string& text, std::size_t width) {
    // Takes the full width even if a zero ends the text early, so that the next member is read
    // from its own place.
    const std::string_view bytes = untilZero({in.take(width), width});
    if (isAscii(bytes)) text = bytes;
    else text = fromCodePage(bytes);
}

namespace {
/// Does the work with each member that travels. Errors say where they happened: "stMailDetail.szTitle: ...".
template<class Work> void eachTravelling(const Class& c, Work work) {
    // Stands outside the try so that the handler can still name the member that failed.
    const Field* at = c.fields.data();
    try {
        for (const Field* end = at + c.travelling; at != end; ++at) work(*at);
    } catch (const CodecError& e) {
        throw CodecError(c.name + "." + at->name + ": " + e.what());
    }
}
}  // namespace

void writeMembers(Bytes& out, const Object& record, const Class& c) {
    eachTravelling(c, [&](const Field& f) { f.type->write(out, f.in(const_cast<Object&>(record))); });
}
void readMembers(Reader& in, Object& record, const Class& c) {
    eachTravelling(c, [&](const Field& f) { f.type->read(in, f.in(record)); });
}
std::size_t leastBytesOf(const Class& c) { return c.leastBytes; }

void noteLongList(const std::type_info& element, int count) {
    logInfo(formatText("{0}数组长度过千，请检查结构是否错误，长度{1}", {typeName(element), std::to_string(count)}));
}
void throwWrongSize(int size, std::size_t expected) {
    throw CodecError("a list of " + std::to_string(size) + " elements instead of " + std::to_string(expected));
}
