// A table whose rows are read when they are first asked for: until then each is its line.
#pragma once
#include <variant>
#include "client/foundation/columns.hpp"
#include "engine/assets/assets.hpp"

// clang-format off
ENUM(GameCsvDataType, int,
    ItemBase, EffectBase, AllMessage, GameConst, MapInfo, MapPreLoadInfo, MonsterInfo, NeigongInfo, TaskInfo, MagicBuff,
    MagicInfo, NPC, StruckInfo, Soundlist, ChatTransLate, DrugBuff)
// clang-format on

class GameDbCompare : public Object {
    CLASS(GameDbCompare, Object);

public:
    bool Equals(GameCsvDataType x, GameCsvDataType y) const;
    int GetHashCode(GameCsvDataType x) const;
};

/// A line that hasn't been read yet, inside the file that it came with. Scripts see its text.
class UnreadLine {
public:
    UnreadLine() = default;
    UnreadLine(const Ref<DataAsset>& file, std::string_view line)
        : file_(file), at_(static_cast<std::size_t>(line.data() - file->bytes.data())), size_(line.size()) {}
    std::string text() const {  // scripts may have cut the file
        return file_ && at_ <= file_->bytes.size() ? file_->bytes.substr(at_, size_) : "";
    }

private:
    Ref<DataAsset> file_;
    std::size_t at_ = 0, size_ = 0;
};
template<> struct Convert<UnreadLine> {
    static Value to(const UnreadLine& x) { return Value(x.text()); }
    static UnreadLine from(const Value& v) {
        const auto file = make<DataAsset>();
        file->bytes = v.as<Bytes>();
        return {file, file->bytes};
    }
    static Fit fit(const Value& v) { return Convert<Bytes>::fit(v); }
};

/// A row's number, or its text in the one table that has no numbers.
using RowKey = std::variant<u32, std::string>;
template<> struct Convert<RowKey> {
    static Value to(const RowKey& x) {
        return std::visit([](const auto& key) { return Value(key); }, x);
    }
    static RowKey from(const Value& v) {
        if (v.kind() == Value::Kind::Text) return v.text();
        return v.as<u32>();
    }
    static Fit fit(const Value& v) { return Convert<std::string>::fit(v); }
};

/// A key is in one of the two.
class GameCsvBaseData : public Object {
    CLASS(GameCsvBaseData, Object);

public:
    using Lines = Dict<RowKey, UnreadLine>;
    using Rows = Dict<RowKey, Value>;
    FIELD(GameCsvDataType, type);
    FIELD(List<std::string>, title);  // of the columns
    FIELD(Lines, dicBase);            // not yet read
    FIELD(Rows, dicValue);            // read

    /// What `finish` makes of the row when it is first asked for; nil without such a row.
    Value find(const RowKey& key, const Class& row, Value (*finish)(const Ref<Object>&));

private:
    std::optional<Columns> columns_;
};
