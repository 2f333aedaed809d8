/*
 * Registers the classes and enums of the player's data with the engine's names, in a single call
 * that takes them as template arguments. A further type needs its header included above and a
 * place in the list; nothing picks it up by itself.
 */
#include "client/classes.hpp"
#include "client/data/player/box_bunds_save_manager.hpp"
#include "client/data/player/item.hpp"
#include "client/data/player/main_city_data.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/data/player/player_base_data.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/player_prefs_tool.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/data/player/strong_eq_manager.hpp"
#include "client/data/player/user_info.hpp"
#include "client/data/player/user_package_data.hpp"
#include "client/data/player/user_role_data.hpp"
#include "engine/core/names.hpp"

void addPlayerClasses() {
    // A nested class isn't covered by its outer one: MonsterBossOwnerData has an entry of its own
    // beside VyMainCityData. Enums such as PlayerGameSettingType are listed in the same way as
    // classes.
    Names::add<SettingValueAttribute, BoxBoundsFileData, BoxBoundsSaveData, BoxBundsFileManager, BoxBundsSaveManager,
               CreateHeroInfo, emAddAlerticonType, PackageController, PlayerGameSettingType, PlayerSettingPickupType,
               VyPlayerBaseData, VyPlayerSettingData, VyUserPackageData, PlayerPerferenceKey, PlayerPreference,
               PlayerPrefsTool, SimpFeatureEventType, StrongEqManager, UserInfo, VyItem, VyMainCityData,
               VyMainCityData::MonsterBossOwnerData, VySimpFeatureData, VyUserRoleData>();
}
