#include "client/classes.hpp"
#include "client/panels/chat_data.hpp"
#include "client/panels/chat_trans_late_data.hpp"
#include "client/panels/dialog_main_city.hpp"
#include "client/panels/guide_data_event.hpp"
#include "client/panels/guide_manager.hpp"
#include "client/panels/hero_attibute_change_manager.hpp"
#include "engine/core/names.hpp"

void addPanelClasses() {
    Names::add<Chat, ChatTransLateData, DialogMainCity, emMainCityTabPanelIndex, HeroAttibuteChangeManager, VyChatData,
               VyGuideDataEvent, VyGuideManager>();
}
