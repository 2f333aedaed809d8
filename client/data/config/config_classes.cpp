/*
 * Registers the configuration types in Names, enums and nested classes among them, and gives one
 * of them to Content as well. It does nothing else, and reads no table.
 */
#include "client/classes.hpp"
#include "client/data/config/ability_utility.hpp"
#include "client/data/config/csv_loader.hpp"
#include "client/data/config/csv_stream.hpp"
#include "client/data/config/exchange_data_manager.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/game_csv_base_data.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/data/config/game_params.hpp"
#include "client/data/config/imprint_data_manager.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/config/load_game_const_msg.hpp"
#include "client/data/config/utility_config.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

// A new type needs two things here: the header that declares it among the includes, and its own
// entry in the list.
void addConfigClasses() {
    // Nested classes have to be listed apart from the class around them, as AbilityUtility and
    // AbilityUtility::Pair are.
    Names::add<EmLoadType, FileConfig, AbilityUtility, AbilityUtility::Pair, CSVLoader, CsvStream, CsvTitleAttribute,
               DownLoadCSVCollect, emAbilityDisplay, ExchangeTypeEnum, GameConst, GameCsvBaseData, GameCsvDataType,
               GameDbCompare, GameDBConfig, GameDBLoadingParam, GameParams, ImprintData, ImprintDataGroup,
               ImprintDataManager, ImprintSynMaterial, LoadAllMessageXML, LoadAllMessageXML::AllMessageData,
               LoadGameConstMsg, LoadGameConstMsg::GameConstData, RuduzuDedoVazire::EngineBase::CSVReaderSlow,
               SynthesisEnum, UtilityConfig, VyDataConfig, VyExchangeDataManager, VyHechengDataManager,
               VyMoshiDataManager>();
    // Being in Names doesn't bring a type to Content: of all those above, only GameConst is passed
    // on here.
    Content::allow<GameConst>();
}
