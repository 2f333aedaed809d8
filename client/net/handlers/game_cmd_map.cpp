#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/map_manager.hpp"
#include "game_cmd.hpp"

static void changeMap(const msg::stMainPlayerChangeMap& order) {
    const auto user = UserInfo::Instance();
    user->WaitClientIsReady = true;
    user->m_uTempID = order.dwTmpId;
    const int stored = PlayerPreference::Instance()->curPlayerDir();
    user->eFaceDir = stored ? static_cast<EFaceDir>(stored) : VyCommonHander::FaceServerToLocalDir(order.dir);
    user->playerGrid = GridIndex(order.loc->ncurx, order.loc->ncury);
    VyMapManager::Instance()->MapChange(order.loc->mapid);
    if (user->m_bReConGameSetrver) {
        user->m_bReConGameSetrver = false;
        VyReLineDialogCtrl::show(false);
        VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataEvent>(),
                                                 static_cast<int>(DataEvent::EventType::OnReconnect), {});
    }
    user->changeMapServer = false;
}

bool parseMapCmd(u16 id, const Bytes& payload) {
    switch (id) {
        case msg::stMainPlayerChangeMap::__value:
            changeMap(*CMDFunc::toCMD<msg::stMainPlayerChangeMap>(payload));
            return true;
        default: return false;  // the others aren't built yet
    }
}
