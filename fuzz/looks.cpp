// Any text as a file of looks: it ends, and what it holds can be used.
#include "client/data/config/game_db_config.hpp"
#include "engine/assets/assets.hpp"
#include "engine/scene/frame.hpp"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto res = make<LoadedRes>();
    const auto file = make<DataAsset>();
    file->bytes.assign(reinterpret_cast<const char*>(data), size);
    res->obj = file;

    const auto tables = GameDBConfig::Instance();
    const int before = tables->loadDoneCSVAmount;
    tables->LoadBodyMaleAnimaFrameInfo(res, {});
    while (tables->loadDoneCSVAmount == before) theFrame().run(0.02);
    for (const auto& [look, animations] : tables->m_DicBodyMaleAnimaFrameInfo)
        for (const auto& [name, info] : animations)
            if (!info) std::abort();
    return 0;
}
