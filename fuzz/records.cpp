// Any bytes as any record: two bytes choose the class, the rest is the message.
#include <algorithm>
#include <cstdlib>
#include "client/protocol/messages/record.hpp"
#include "engine/core/names.hpp"

namespace {

/// One of each class, read into again and again.
const std::vector<Ref<Record>>& records() {
    static const auto& all = *new std::vector<Ref<Record>>([] {
        std::vector<Ref<Record>> made;
        for (const Class* c : Names::allClasses())
            if (c->isA(Record::classInfo()) && c != &Record::classInfo()) made.push_back(c->make().as<Record>());
        return made;
    }());
    return all;
}

void read(const Ref<Record>& record, const Bytes& bytes) {
    int offset = 0;
    record->InitValue(record, offset, bytes);
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size < 2) return 0;
    const Ref<Record>& used = records()[static_cast<std::size_t>(data[0] << 8 | data[1]) % records().size()];
    const Bytes message(reinterpret_cast<const char*>(data) + 2, size - 2);
    try {
        read(used, message);
    } catch (const CodecError&) {
        return 0;
    }
    // What could be read can be written, and means the same in a new record.
    const Bytes bytes = used->GetBytes();
    const Ref<Record> fresh = used->classOf().make().as<Record>();
    read(fresh, bytes);
    if (fresh->GetBytes() != bytes || bytes.size() > std::max(message.size(), std::size_t{2})) std::abort();
    Object::sweep();
    return 0;
}
