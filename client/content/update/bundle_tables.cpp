#include "bundle_tables.hpp"
#include "engine/assets/archive.hpp"
#include "engine/core/wire.hpp"

namespace {

template<class T> T read(Reader& in) {
    T x;
    Wire<T>::read(in, x);
    return x;
}
std::string readName(Reader& in) {  // all of them may become paths
    std::string name = read<Blob>(in);
    if (!isPlainName(name)) throw Error("a table with the bad name \"" + name + '"');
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

}  // namespace

BundleTable readBundleTable(std::string_view bytes) {
    constexpr std::size_t leastEntry = 4 + 4 + 8 + 1 + 4;
    BundleTable table;
    Reader in(bytes);
    for (int left = readHeader(in, "BNDT", leastEntry); left > 0; --left) {
        const std::string name = readName(in);
        const auto info = make<AssetBundleInfo>();
        info->abNameWithHash = readName(in);
        info->fs = read<i64>(in);
        info->pathType = read<u8>(in);
        for (int needs = in.takeCount(4); needs > 0; --needs) info->de.add(readName(in));
        if (info->fs < 0) throw Error(name + " has an absurd size");
        if (table.has(name)) throw Error("a table that has " + name + " twice");
        table.set(name, info);
    }
    expectEnd(in);
    return table;
}

List<std::string> readMapTable(std::string_view bytes) {
    List<std::string> beginnings;
    Reader in(bytes);
    for (int left = readHeader(in, "MAPR", 4); left > 0; --left) beginnings.add(read<Blob>(in));
    expectEnd(in);
    return beginnings;
}
