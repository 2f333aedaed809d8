/*
 * Makes lists of records of a class known only at run time. Both methods share one loop and differ
 * in what they do with each new record: GetArrValue reads it from the bytes, GetArrNormal leaves
 * it as made.
 */
#include "decoder_cmd_array.hpp"

DESCRIBE(DecoderCmdArray) {}

/// Calls `fill` with each new record before the next one is made: a wrong size costs no memory.
template<class F> static std::optional<List<Ref<ICMD>>> records(const Ref<Class>& type, int size, F fill) {
    // No list at all, unlike size 0, which gives an empty one.
    if (!type || !type->isA(ICMD::classInfo())) return {};
    if (size < 0) throw IndexError("a list of " + std::to_string(size) + " records");
    List<Ref<ICMD>> all;
    for (int i = 0; i < size; ++i) {
        // Made new and not taken from the pool, so no old values show.
        all.add(type->make().as<ICMD>());
        fill(all[i]);
    }
    return all;
}
std::optional<List<Ref<ICMD>>> DecoderCmdArray::GetArrValue(const Ref<Class>& type, const Bytes& buff, int& offset,
                                                            int size) {
    HOT(GetArrValue, type, buff, offset, size);
    // Each record moves offset on for the next: two records of 6 bytes from offset 10 are read at
    // 10 and 16, and offset ends at 22.
    return records(type, size, [&](const Ref<ICMD>& record) { record->InitValue(record, offset, buff); });
}
std::optional<List<Ref<ICMD>>> DecoderCmdArray::GetArrNormal(const Ref<Class>& type, int size) {
    HOT(GetArrNormal, type, size);
    return records(type, size, [](const Ref<ICMD>&) {});
}
