#include "bundle_tables.hpp"
#include "engine/assets/archive.hpp"
#include "engine/core/wire.hpp"

namespace {

template<class T> T read(Reader& in) {
    T x;
    Wire<T>::read(in, x);
    return x;
}
std::string_view readText(Reader& in) {
    const auto size = static_cast<std::size_t>(in.takeCount(1));
    return {in.take(size), size};
}
std::string_view readName(Reader& in) {  // all of them may become paths
    const std::string_view name = readText(in);
    if (!isPlainName(name)) throw Error("a table with the bad name \"" + std::string(name) + '"');
    return name;
}

/// How many entries follow.
int readHeader(Reader& in, std::string_view magic, std::size_t leastBytesEach) {
    if (std::string_view(in.take(magic.size()), magic.size()) != magic) throw Error("this is no table");
    if (const u16 version = read<u16>(in); version != 1)
        throw Error("a table of the unknown version " + std::to_string(version));
    in.take(sizeof(u16));  // reserved
    return in.takeCount(leastBytesEach);
}
void expectEnd(const Reader& in) {
    if (in.left() > 0) throw Error("a table with " + std::to_string(in.left()) + " bytes too many");
}

/// A line of the table, in its own bytes.
struct Entry {
    std::string_view name, file;
    i64 size;
    u8 pathType;
    std::vector<std::string_view> needs;
};
template<class F> void readEntries(std::string_view bytes, F&& use) {
    constexpr i64 largestFile = i64(1) << 36;  // so that no sum of them overflows
    constexpr std::size_t leastEntry = 4 + 4 + 8 + 1 + 4;
    constexpr std::size_t mostNames = 1'000'000;  // each is a file to look for
    std::size_t names = 0;
    Entry entry;
    Reader in(bytes);
    for (int left = readHeader(in, "BNDT", leastEntry); left > 0; --left) {
        entry.name = readName(in);
        entry.file = readName(in);
        entry.size = read<i64>(in);
        entry.pathType = read<u8>(in);
        entry.needs.clear();
        for (int needs = in.takeCount(4); needs > 0; --needs) entry.needs.push_back(readName(in));
        names += 1 + entry.needs.size();
        if (names > mostNames) throw Error("a table that has absurdly many names");
        if (entry.size < 0 || entry.size > largestFile) throw Error(std::string(entry.name) + " has an absurd size");
        use(entry);
    }
    expectEnd(in);
}

}  // namespace

BundleTable readBundleTable(std::string_view bytes) {
    constexpr std::size_t shortEntry = 128;
    BundleTable table;
    table.reserve(static_cast<int>(bytes.size() / shortEntry));
    readEntries(bytes, [&](const Entry& entry) {
        const std::string name(entry.name);
        const auto info = make<AssetBundleInfo>();
        info->abNameWithHash = entry.file;
        info->fs = entry.size;
        info->pathType = entry.pathType;
        for (const std::string_view need : entry.needs) info->de.add(std::string(need));
        if (table.has(name)) throw Error("a table that has " + name + " twice");
        table.set(name, info);
    });
    return table;
}

std::unordered_set<std::string_view> readBundleFiles(std::string_view bytes) {
    std::unordered_set<std::string_view> files;
    readEntries(bytes, [&](const Entry& entry) { files.insert(entry.file); });
    return files;
}

List<std::string> readMapTable(std::string_view bytes) {
    List<std::string> beginnings;
    Reader in(bytes);
    constexpr int most = 10'000;  // each bundle's name is compared with all of them
    int left = readHeader(in, "MAPR", 4);
    if (left > most) throw Error("a table of absurdly many maps");
    for (; left > 0; --left) beginnings.add(std::string(readText(in)));
    expectEnd(in);
    return beginnings;
}
