#include "station.hpp"
#include <algorithm>
#include "client/data/player/user_info.hpp"
#include "client/flow/game_manager.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"
#include "client/net/dispatch/client_cmd_manager.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/engine/re_line_dialog_ctrl.hpp"
#include "client/net/handlers/login_cmd.hpp"
#include "client/net/handlers/map_news.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

using enum Station;

static constexpr Station atLoginServer = Login | Return | Characters | Choice;

// clang-format off
/// The steps into the game, and where each makes sense.
static constexpr struct Step { u16 id; Station at; } steps[] = {
    {msg::stUserPreLogin::__value,            Login | Return},
    {msg::stUserPreLoginRet::__value,         Login | Return},
    {msg::stNormalUserLogin::__value,         Login | Return},
    {msg::stUserLoginRet::__value,            atLoginServer},
    {msg::stCreatePlayerCmd::__value,         Characters},
    {msg::stChangePlayerDeleteState::__value, atLoginServer},
    {msg::stUserSelPlayer::__value,           Characters},
    {msg::stUserSelPlayerRet::__value,        atLoginServer},
    {msg::stUserReLoginGameSvr::__value,      Order | Entry},
    {msg::stUserReLoginRet::__value,          Entry},
};

static constexpr struct { bool UserInfo::*flag; Station raisedAt, loweredAt; } flags[] = {
    {&UserInfo::m_bReConLoginSetrver, Return,             LoggedOut | Login | Choice | Map | Game},
    {&UserInfo::m_bReConGameSetrver,  Return | LoggedOut, Map | Game},
    {&UserInfo::changeMapServer,      Order,              LoggedOut | Asking | Entry | Map | Game},
    {&UserInfo::m_bGoToSelectRole,    Station{},          Admitted},  // raised by scripts
};
// clang-format on

static const Step* stepOf(u16 id) {
    const auto* found = std::ranges::find(steps, id, &Step::id);
    return found == std::end(steps) ? nullptr : found;
}

bool maySend(Station at, u16 id) {
    if (at == Start) return true;
    if (const Step* step = stepOf(id)) return has(step->at, at);
    const auto group = static_cast<ECmdType>(id & 0xFF);
    if (group == ECmdType::CMD_SIGNAL) return true;
    if (group == ECmdType::CMD_LOGIN && has(atLoginServer, at)) return true;
    return has(LoggedOut | Admitted | Map | Game, at);  // the logged out may still say goodbye to their last server
}
bool mayHear(Station at, u16 id) {
    const Step* step = stepOf(id);
    return !step || at == Start || has(step->at, at);
}

// ---- From one to the next ----

void VyNetworkEngine::enter(Station next) {  // C++ only
    forgetNext();
    if (std::exchange(question_, nullptr)) MsgDlg::CloseDlg();  // it was about the last station
    if (next == LoggedOut || (has(Characters | Game, station_) && now_ > since_ + limit::steady))
        departures_ = clickNum = 0;
    if (has(Login | Return, next)) wasSentOn_ = false;
    if (next == LoggedOut) choiceWaits_ = false;
    const bool isInCity = VySceneManager::Instance()->isAt(EnumSceneType::MAINCITY_STAGE);
    if (has(LoggedOut | Asking | Game, next) || (next == Characters && !isInCity)) VyReLineDialogCtrl::show(false);
    const bool isOneMoreMap = next == Map && station_ == Map;  // one more map gives the server no more time
    station_ = next;
    since_ = now_;
    const auto user = UserInfo::Instance();
    for (const auto& [flag, raisedAt, loweredAt] : flags) {
        if (has(raisedAt, next)) (*user).*flag = true;
        if (has(loweredAt, next)) (*user).*flag = false;
    }
    // Only players who leave the game are led to the characters. Those who leave the characters want the login screen.
    if (next == LoggedOut && !isInCity) user->m_bGoToSelectRole = false;
    if (!has(Login | Return | Choice | Order | Entry | Admitted | Map, next)) OnLoginPhaseFinished();
    else if (!isOneMoreMap) StartLoginChecker();
    if (next == Characters && std::exchange(choiceWaits_, false)) Send(Bytes(choice_));
}

void VyNetworkEngine::admit() {  // C++ only
    enter(Admitted);
    UserInfo::Instance()->m_btReloginType = 0;
    VyGameManager::Instance()->PreHandle();
}

void VyNetworkEngine::arrive() {  // C++ only
    if (station_ == Map) enter(Game);
    // Some servers take an earlier message for the arrival: then they have told of all actors on the map already.
    MapNews::hear();
}
void VyNetworkEngine::characterIsMade() {  // C++ only
    if (station_ == Choice && ClientCmdBase::idOf(choice_) == msg::stCreatePlayerCmd::__value) enter(Characters);
}

/// Refusals that pass: once the servers have noticed that the player was gone, or have all started again, with a new
/// token, or after a pause.
static bool mayPass(emLoginErrorCode reason) {
    using enum emLoginErrorCode;
    constexpr emLoginErrorCode those[] = {_LOGIN_RET_ISLOGIN_,          _LOGIN_RET_PLAYER_ISLOGIN_,
                                          _LOGIN_RET_PLAYER_ISSAVEING_, _LOGIN_RET_PLAYER_NOTLOGIN_,
                                          _LOGIN_RET_NOTIFYGATE_ERROR_, _LOGIN_RET_DBSVRASSERT_,
                                          _LOGIN_RET_TOKEN_ERROR_,      _LOGIN_RET_LOGIN_TOOFAST_};
    return std::ranges::find(those, reason) != std::end(those);
}
/// Refusals that only a new login at the channel mends.
static bool isChannels(emLoginErrorCode reason) {
    using enum emLoginErrorCode;
    return reason == _LOGIN_RET_CHANNELSERVERERROR_ || reason == _LOGIN_RET_TRADETOKENTIMEOUT_ ||
           reason == _LOGIN_RET_TRADETOKENERROR_;
}
void VyNetworkEngine::refused(int code) {  // C++ only
    const auto reason = static_cast<emLoginErrorCode>(code);
    if (comesBack() && mayPass(reason)) {
        TipManager::Instance()->ShowTip(whyRefused(code));
        return comeBack();
    }
    CloseUntilLogin();
    insist([this, code, reason] {
        MsgDlg::Show2(whyRefused(code), [this, code, reason] {
            if (!isChannels(reason)) return GoLoginStage();
            question_ = nullptr;
            later(limit::answer, [this, code] { refused(code); });  // unless the channel has logged the player out
            SDKFunction::Instance()->Logout();
        });
    });
}
