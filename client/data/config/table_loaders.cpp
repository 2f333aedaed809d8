// What becomes of each file of the tables.
#include "client/combat/skill_data_manager.hpp"
#include "client/data/config/csv_stream.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/flow/roles/name_class.hpp"
#include "client/panels/guide/guide_manager.hpp"
#include "client/platform/settings/product_manager.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "engine/assets/assets.hpp"
#include "engine/core/names.hpp"

// Lists the files that the tables come from. GAME_TABLES hands the large tables to its first macro
// and the small ones to its second; both are listed alike here. Further down the same list defines
// the loaders of the large tables, so a table added to it gets both its request and its loader.
void GameDBConfig::AddLoadFile() {
    HOT_OVERLOAD(AddLoadFile);
// The variadic part swallows what else an entry carries, such as the GameCsvDataType of a large
// table. The tables share one bundle and differ in the resource name.
#define ADDED_(loader, file, ...) \
    AddLoadFile(UtilityConfig::csvDataBundleName, file, on<&GameDBConfig::loader>(this), EmLoadType::Bundle);
    GAME_TABLES(ADDED_, ADDED_)
    const auto looks = [this](const std::string& name, const ResourceLoader::OnLoaded& loader) {
        // The constant has capitals while bundle names are in lower case, so the whole path is
        // lowered: "bodymale" gives resourcesab/android/player/featurejson/bodymale.bytes.
        AddLoadFile(lowerCase(UtilityConfig::strPlayerAvatarJsonPath + name + ".bytes"), name, loader,
                    EmLoadType::Bundle);
    };
    looks("bodyfemale", on<&GameDBConfig::LoadBodyFemaleAnimaFrameInfo>(this));
    looks("bodymale", on<&GameDBConfig::LoadBodyMaleAnimaFrameInfo>(this));
    looks("weaponfemale", on<&GameDBConfig::LoadWeaponFemaleAnimaFrameInfo>(this));
    looks("weaponmale", on<&GameDBConfig::LoadWeaponMaleAnimaFrameInfo>(this));
    looks("doulifemale", on<&GameDBConfig::LoadDouLiFemaleliAnimaFrameInfo>(this));
    looks("doulimale", on<&GameDBConfig::LoadDouLiMaleliAnimaFrameInfo>(this));
    AddLoadFile("resourcesab/config/guide.bytes", "guide", on<&GameDBConfig::LoadAllGuide>(this), EmLoadType::Bundle);
}
// Only notes the request in listLoadFile. Nothing is read here, and callBack isn't called yet.
void GameDBConfig::AddLoadFile(const std::string& abName, const std::string& resName,
                               const ResourceLoader::OnLoaded& callBack, EmLoadType loadType) {
    HOT_OVERLOAD(AddLoadFile, abName, resName, callBack, loadType);
    const auto file = make<FileConfig>();
    file->abName = abName;
    file->resName = resName;
    file->callBack = callBack;
    file->loadType = loadType;
    listLoadFile.add(file);
}

/// Hands over the file, if it came. It counts as done in any case: the game waits for all of them.
template<class F>
static void takeFile(GameDBConfig& config, const Ref<LoadedRes>& res, std::string_view loader, F&& store) {
    // If the result is null or holds no DataAsset, store isn't called, and what was loaded before
    // stays as it was.
    guarded(loader, [&] {
        if (const auto file = res ? res->obj.as<DataAsset>() : nullptr) store(file);
    });
    // Stands after the guarded part, not in it, so that a table that can't be read is counted too.
    // By then the rows of a good one are stored.
    config.LoadOneCSVDone();
}
// For loaders that need only the bytes. The default argument is evaluated where take is called, so
// a further helper in between would pass its own name instead of the loader's.
template<class F>
static void take(GameDBConfig& config, const Ref<LoadedRes>& res, F&& store,
                 const char* loader = __builtin_FUNCTION()) {  // the calling loader's name
    takeFile(config, res, loader, [&](const Ref<DataAsset>& file) { store(file->bytes); });
}

/// Each line that has an end; what follows the last one stays. No table of the game is nearly as long as may be.
template<class F> static void eachEndedLine(std::string_view& text, F&& use) {
    constexpr int most = 200'000;
    int count = 0;
    while (const auto line = takeLine(text)) {
        if (++count > most) {
            logWarning("a table has more than " + std::to_string(most) + " rows: the others are left out");
            // Emptying the caller's text also keeps eachLine from taking the remainder for a last
            // line without an end.
            text = {};
            return;
        }
        use(*line);
    }
}

/// One line in the log for titles that no row has: they are misspelt, or only servers want them.
static void tellUnknown(const std::string& table, const List<std::string>& titles) {
    // Built at the first call and then kept, so classes named later are not considered. The empty
    // title is put in beforehand, so that a column without a heading causes no warning.
    static const auto known = [] {
        std::set<std::string_view> all = {""};
        for (const Class* c : Names::allClasses())
            for (const Field& f : c->fields)
                if (f.title) all.insert(f.title);
        return all;
    }();
    std::string unknown;
    // A title is known if a field of any class has it. A column that belongs to a different table
    // therefore passes unnoticed.
    for (const std::string& title : titles)
        if (!known.contains(title)) unknown += " " + title;
    if (!unknown.empty()) logWarning(table + ": nobody knows the column" + unknown);
}

// ---- Large tables: their rows stay as they are until somebody asks for them ----

static Ref<GameCsvBaseData> tableOf(const Ref<DataAsset>& file, bool keyBoUnit32) {
    // Finds only the key of each line and leaves the other cells unsplit, which keeps loading
    // quick for tables with very many rows.
    const auto table = make<GameCsvBaseData>();
    std::string_view rest = file->bytes;
    const auto titles = takeLine(rest);
    // Without a complete first line the result is an empty table, not null.
    if (!titles) return table;
    table->title = CsvStream::ToArry(std::string(*titles));
    constexpr std::size_t shortLine = 128;
    // An estimate that saves regrowing while the rows come in: 12 MB at 128 bytes a line gives
    // room for about 98,000 rows.
    table->dicBase.reserve(static_cast<int>(rest.size() / shortLine));
    int unfit = 0;
    std::string firstUnfit;
    eachEndedLine(rest, [&](std::string_view line) {
        const std::size_t comma = line.find(',');
        // The key ends at the first comma. A line without one, such as a blank line, is skipped
        // and not counted as unfit.
        if (comma == line.npos) return;
        std::string key(line.substr(0, comma));
        u32 number;
        if (!keyBoUnit32) {
            std::ranges::replace_if(
                key, [](char c) { return static_cast<signed char>(c) < 0; }, '?');
            // The line is a view into the file's bytes, so the file is stored beside it to keep
            // them alive.
            table->dicBase.set(key, {file, line});
        } else if (!trimmed(key).empty() && parseText(key, number)) {
            table->dicBase.set(number, {file, line});
        } else if (++unfit == 1) {
            // Only the first bad key is kept as an example for the log. With the keys 7, x and a
            // blank one, unfit ends at 2 and the warning names x.
            firstUnfit = key;
        }
    });
    if (unfit)
        logWarning("a table has " + std::to_string(unfit) + " rows whose " + table->title[0] +
                   " is no number, such as " + firstUnfit);
    return table;
}
// Wraps the bytes in a DataAsset of its own, because the rows need an owner for the text they
// point into. This costs a copy, which keepLines avoids where it can.
Ref<GameCsvBaseData> GameDBConfig::ToGameCsvBaseData(const Bytes& bytes, bool keyBoUnit32) {
    HOT_STATIC(ToGameCsvBaseData, bytes, keyBoUnit32);
    const auto file = make<DataAsset>();
    file->bytes = bytes;
    return tableOf(file, keyBoUnit32);
}
void GameDBConfig::keepLines(const Ref<LoadedRes>& res, GameCsvDataType type) {
    // The name of the enum value serves as the loader's name, since take's default argument would
    // give keepLines for every large table.
    takeFile(*this, res, enumInfo(type).find(static_cast<i64>(type))->name, [&](const Ref<DataAsset>& file) {
        // StruckInfo is the one large table whose keys are text; the others are indexed by number.
        const bool byNumber = type != GameCsvDataType::StruckInfo;
        // The largest have 12 MB: copying them would take longer than the rest of the work.
        const auto table = hot<&GameDBConfig::ToGameCsvBaseData>.patch ? ToGameCsvBaseData(file->bytes, byNumber)
                                                                       : tableOf(file, byNumber);
        table->type = type;
        dicGameCsvData.set(type, table);
    });
}

// Defines one loader for each large table. The titles are checked after keepLines, and only if the
// table is there, since a file that didn't come may have left no entry.
#define KEPT_(loader, file, type)                                                                          \
    void GameDBConfig::loader(const Ref<LoadedRes>& res, const Value& userData) {                          \
        HOT(loader, res, userData);                                                                        \
        keepLines(res, GameCsvDataType::type);                                                             \
        if (const auto table = dicGameCsvData.get(GameCsvDataType::type)) tellUnknown(file, table->title); \
    }
#define NOTHING_(...)
// The small tables expand to nothing here, because their loaders are written out below.
GAME_TABLES(KEPT_, NOTHING_)

// ---- Small tables: read at once ----

/// Each line but the first. Here the last one needs no end.
template<class F> static void eachLine(std::string_view text, F&& use) {
    // Drops the titles. A text without a complete first line has no rows, so nothing is used.
    if (!takeLine(text)) return;
    eachEndedLine(text, [&](std::string_view line) { use(std::string(line)); });
    // What eachEndedLine left over is the last row. For "id,name\n1,a\n2,b" it uses "1,a" and
    // leaves "2,b" for this line.
    if (!text.empty()) use(std::string(text));
}
template<class Row, class F> static void eachRow(std::string_view text, F&& use) {
    // The titles are taken from a second view, because eachLine has to get the whole text to skip
    // the first line itself.
    std::string_view rest = text;
    const auto titles = CsvStream::ToArry(std::string(takeLine(rest).value_or("")));
    // Matches titles to fields once for the table, so the order of its columns may change without
    // a change here.
    const Columns columns(Row::classInfo(), titles);
    tellUnknown(Row::classInfo().name, titles);
    eachLine(text, [&](const std::string& line) { use(rowFromLine(columns, line).template as<Row>()); });
}

void GameDBConfig::LoadUISoundInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadUISoundInfoDone, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        // Has the same row class as LoadSoundInfoDone but a dictionary of its own, so the two
        // tables may use the same IDs.
        eachRow<VyGameData::SoundInfo>(bytes, [&](const auto& row) { m_UISoundInfoDic.set(row->id, row); });
    });
}
void GameDBConfig::LoadSoundInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadSoundInfoDone, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        eachRow<VyGameData::SoundInfo>(bytes, [&](const auto& row) { m_SoundInfoDic.set(row->id, row); });
    });
}
void GameDBConfig::LoadMagicInfoDataDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMagicInfoDataDone, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        const auto skills = SkillDataManager::Instance();
        eachRow<SkillBaseData>(bytes, [&](const auto& row) {
            // A skill has a row for each level, so the key is made from both numbers. Look rows up
            // with a key from the same function.
            m_SkillBaseDataDic.set(skills->GetKeyBySkillID(row->nSkillID, row->nLevel), row);
        });
    });
}
void GameDBConfig::LoadNameTable(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadNameTable, res, userData);
    take(*this, res, [](const Bytes& bytes) {
        eachLine(bytes, [](const std::string& line) {
            const auto cells = CsvStream::ToArry(line);
            // Four cells are needed because cells[3] is read; the first cell isn't used. Each line
            // that fits sets the same three members, so the last one stands.
            if (cells.size() < 4) return;
            const auto names = NameClass::Instance();
            names->xing = cells[1];
            names->nan = cells[2];
            names->nv = cells[3];
        });
    });
}
void GameDBConfig::LoadMiniMapGate(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMiniMapGate, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        eachRow<MiniMapGate>(bytes, [&](const auto& row) { m_MiniMapGate.set(row->sortID, row); });
    });
}
void GameDBConfig::LoadPlayerSettingPickupInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadPlayerSettingPickupInfo, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        // Cleared only once the file is there, so a failed load keeps the earlier settings.
        m_PlayerSettingPickupInfoDic.clear();
        eachRow<PlayerSettingPickupInfo>(bytes, [&](const auto& row) {
            // Rows are grouped by type and then by index. The inner dictionary is created only for
            // the first row of a type; doing it for each row would lose those before it.
            if (!m_PlayerSettingPickupInfoDic.has(row->m_PickupType))
                m_PlayerSettingPickupInfoDic.set(row->m_PickupType, {});
            m_PlayerSettingPickupInfoDic[row->m_PickupType].set(row->m_Index, row);
        });
    });
}
void GameDBConfig::LoadPlayerSettingGameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadPlayerSettingGameInfo, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        m_PlayerGameSettingInfoDic.clear();
        eachRow<PlayerGameSettingInfo>(bytes,
                                       [&](const auto& row) { m_PlayerGameSettingInfoDic.set(row->m_Index, row); });
    });
}
void GameDBConfig::LoadqusttionTarget(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadqusttionTarget, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        m_TaskTargetDic.clear();
        eachRow<VyGameData::TaskTarget>(bytes, [&](const auto& row) { m_TaskTargetDic.set(row->questID, row); });
    });
}
void GameDBConfig::LoadProductDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadProductDone, res, userData);
    take(*this, res, [](const Bytes& bytes) {
        // Const applies to the handle, not to what it holds, so the lambda can still fill it.
        const ProductManager::Products products;
        eachLine(bytes, [&](const std::string& line) {
            const auto cells = CsvStream::ToArry(line);
            // The highest cell read is cells[6], so a shorter line is skipped.
            if (cells.size() < 7) return;
            const auto number = [&](int i) { return ValueComFunc::ToSafeInt32(cells[i], 0); };
            const auto text = [&](int i) { return ValueComFunc::ToSafeString(cells[i], ""); };
            // The table lists the products of several platforms; only those of the running one are
            // kept.
            if (number(2) != static_cast<int>(SDKDataManager::Instance()->platformId)) return;
            products.set(number(5),
                         make<Product>(text(4), text(1), number(5), text(6), static_cast<ProductType>(number(3))));
        });
        // Handed over in one go after the last line. If no line fits the platform, the manager
        // gets an empty set.
        ProductManager::Instance()->SetProducts(products);
    });
}
void GameDBConfig::LoadMiniBossInfoDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMiniBossInfoDone, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        // These rows are added without a key, in the order of the file.
        eachRow<MiniMapInitShow>(bytes, [&](const auto& row) { m_MiniBossDic.add(row); });
    });
}
void GameDBConfig::LoadDrugBuffDataDone(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadDrugBuffDataDone, res, userData);
    take(*this, res, [&](const Bytes& bytes) {
        eachRow<VyGameData::DrugBuffInfo>(bytes, [&](const auto& row) { m_DrugBuffInfoDic.set(row->buffid, row); });
    });
}
// The guide isn't split into rows here: the manager gets the bytes as a whole and reads them
// itself.
void GameDBConfig::LoadAllGuide(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadAllGuide, res, userData);
    take(*this, res, [](const Bytes& bytes) { VyGuideManager::Instance()->LoadFile(bytes); });
}
