/*
 * Reads and writes a record by its class description, so the records themselves need no code for
 * it. Both directions treat the id first and then the members, and must stay in step.
 */
#include "record.hpp"

DESCRIBE(Record) {}

void Record::InitValue(const Ref<ICMD>& obj, int& offset, const Bytes& data) {
    HOT(InitValue, obj, offset, data);
    const Ref<Record> record = obj.as<Record>();
    const Class& c = classOf();
    // A derived class is refused as well: the classes must be identical.
    if (!record || &record->classOf() != &c) throw CastError("bytes of a " + c.name + " are for a " + c.name + " only");
    // An offset equal to the size is allowed and leaves nothing to read.
    if (offset < 0 || static_cast<std::size_t>(offset) > data.size())
        throw CodecError(c.name + ": there is no byte " + std::to_string(offset));
    Reader in(std::string_view(data).substr(static_cast<std::size_t>(offset)));
    if (c.commandId) in.take(sizeof c.commandId);  // whoever chose this class knows it
    readMembers(in, *record, c);
    // Set after the members were read, so a read that throws leaves the caller's offset unchanged.
    offset = static_cast<int>(data.size() - in.left());
    record->decoded();
}

Bytes Record::GetBytes() {
    HOT(GetBytes);
    const Class& c = classOf();
    Bytes out;
    out.reserve(sizeof c.commandId + c.leastBytes);
    if (c.commandId) Wire<u16>::write(out, c.commandId);
    writeMembers(out, *this, c);
    return out;
}
