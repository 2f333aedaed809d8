// Any text as a large table, whose every row is asked for, and as small ones.
#include "client/data/config/csv_stream.hpp"
#include "client/data/config/game_db_config.hpp"
#include "engine/assets/assets.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto res = make<LoadedRes>();
    const auto file = make<DataAsset>();
    file->bytes.assign(reinterpret_cast<const char*>(data), size);
    res->obj = file;

    const auto tables = GameDBConfig::Instance();
    tables->LoadItemBase(res, {});
    // GameDBConfig is a singleton, so its tables outlive this run and the next input meets
    // whatever is left in them.
    const auto rows = tables->dicGameCsvData[GameCsvDataType::ItemBase];
    for (const auto& [key, line] : rows->dicBase) {
        // A key that holds another type than u32 makes std::get throw, which nothing here catches.
        if (!tables->GetItemBase(static_cast<int>(std::get<u32>(key)))) std::abort();
    }
    // Asking for every row must bring the count down to zero; a row that is still counted ends the
    // run.
    if (tables->getDicCount(GameCsvDataType::ItemBase) != 0) std::abort();

    tables->LoadMagicInfoDataDone(res, {});
    tables->LoadNameTable(res, {});
    tables->LoadProductDone(res, {});
    tables->m_SkillBaseDataDic.clear();
    try {
        // Only this reader may refuse the text with an Error. The table loads above stand outside
        // the try, so an Error from them would end the run.
        const auto reader = make<RuduzuDedoVazire::EngineBase::CSVReaderSlow>(file->bytes);
        while (reader->ReadRow()) {}
    } catch (const Error&) {}
    Object::sweep();
    return 0;
}
