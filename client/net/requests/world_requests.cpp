/*
 * Sends the requests for entering the world, moving, fighting, picking up, quests and chat, and
 * the guild calls that run server scripts. Each fills a reset record from its arguments, with the
 * player's own data from UserInfo where needed, and hands it to CMDFunc::Send. Moving, attacking
 * and picking up stop early while the engine is reconnecting. Voice chat is first turned into
 * ASCII JSON by the two helpers at the top, and two of the guild calls go through
 * ClientQuestCmdScript instead of building a record themselves.
 */
#include "client/data/player/user_info.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/net/socket/msg_process.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/trade.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/quests/runtime/npc_task.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/map/common_hander.hpp"

/// As JSON in plain ASCII, which toJson() doesn't write: other characters travel as \uXXXX.
static std::string quoted(std::string_view text) {
    std::string out = "\"";
    // Writes exactly four hex digits, the highest first: 0xE9 becomes 00E9. It takes 16 bits at
    // most, so a larger character has to be split before.
    const auto escaped = [&](char32_t unit) {
        for (int shift = 12; shift >= 0; shift -= 4) out += "0123456789ABCDEF"[unit >> shift & 15];
    };
    for (char32_t c : charactersOf(text)) {
        if (c == '"' || c == '\\') out += '\\';
        if (c >= 32 && c < 127) {
            out += static_cast<char>(c);
            continue;
        }
        if (c > 0xFFFF) {  // two halves
            out += "\\u";
            escaped(0xD800 + ((c - 0x10000) >> 10));
            // c now holds the second half, which the common lines below write like any other
            // character.
            c = 0xDC00 + ((c - 0x10000) & 0x3FF);
        }
        out += "\\u";
        escaped(c);
    }
    return out + '"';
}
// For voice "a1", 3 seconds and the text "hi" this gives
// {"voiceID":"a1","voicetime":3,"msg":"hi"}. Both strings must pass through quoted(), or a quote
// typed by the player would end the value early.
static std::string voiceMessage(const std::string& voiceID, int seconds, const std::string& text) {
    return "{\"voiceID\":" + quoted(voiceID) + ",\"voicetime\":" + std::to_string(seconds) +
           ",\"msg\":" + quoted(text) + "}";
}

using RuduzuDedoVazire::Socket::MsgProcess;

void ClientQuestCmdGlobal::stClientIsReady() {
    HOT_STATIC(stClientIsReady);
    const auto request = newRequest<msg::stClientIsReady>();
    CMDFunc::Send(request, false);
    // Despawn comes after Send, and request mustn't be used from here on.
    CMDFunc::Despawn(request);
    UserInfo::Instance()->WaitClientIsReady = false;
    const auto engine = VyNetworkEngine::Instance();
    // The receive state is reset before arrive(), so that arrive() starts from the reset state and
    // not from what came before.
    engine->ResetReceiveState();
    engine->arrive();
}
void ClientQuestCmdGlobal::CreatePlayer(const std::string& strName, emJobType job, emSexType sex) {
    HOT_STATIC(CreatePlayer, strName, job, sex);
    // Checked before a record is taken, so a refused name leaves nothing to send or give back.
    if (strName.find_first_of("#*") != std::string::npos) {
        TipManager::Instance()->ShowTip("角色名包含非法字符");
        return;
    }
    const auto request = newRequest<msg::stCreatePlayerCmd>();
    request->szAccount = UserInfo::Instance()->m_strOpenId;
    // A reset record has no records inside, so playerinfo is made anew each time. Its siFeature is
    // used right away and therefore has to exist as soon as stSelectPlayerInfo is made.
    request->playerinfo = make<msg::stSelectPlayerInfo>();
    request->playerinfo->szName = strName;
    request->playerinfo->btCountryID = 1;
    request->playerinfo->siFeature->setSex(sex);
    request->playerinfo->siFeature->setJob(job);
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::stMapMoveObj(GridIndex grid, emMoveType moveType, EFaceDir eFaceDir, u8 step) {
    HOT_STATIC(stMapMoveObj, grid, moveType, eFaceDir, step);
    if (VyNetworkEngine::Instance()->IsOfflineReConnecting()) return;

    const auto request = newRequest<msg::stCretMove>();
    // The client's directions are translated to the server's numbering; a plain cast of eFaceDir
    // wouldn't do that.
    request->dir = VyCommonHander::FaceDirToServer(eFaceDir);
    request->btsetp = step;
    // Grid indices are cut to signed 16 bits, so they have to stay at or below 32767.
    request->ncurx = static_cast<i16>(grid.xIndex);
    request->ncury = static_cast<i16>(grid.yIndex);
    // Computed by the record itself, so it has to come after direction, step and position are set.
    // A field filled in later, as btMoveType is, can't count in it with its new value.
    request->ncura = request->checkValue();
    request->btMoveType = static_cast<u8>(moveType);
    CMDFunc::Send(request, true);
}
void ClientQuestCmdGlobal::stCretAttack(u32 magicID, u32 hitMagicID, GridIndex grid, u32 targetObjID) {
    HOT_STATIC(stCretAttack, magicID, hitMagicID, grid, targetObjID);
    if (VyNetworkEngine::Instance()->IsOfflineReConnecting()) return;

    const auto request = newRequest<msg::stCretAttack>();
    request->dwTmpId = targetObjID;
    request->dwMagicID = magicID;
    request->dwHitMagicID = hitMagicID;
    // The inner record is made here because the reset one has none. The target's id is written
    // both outside and inside, and the two have to stay equal.
    request->stTarget = make<msg::stAttackTarget>();
    request->stTarget->dwtmpid = targetObjID;
    request->stTarget->xDes = static_cast<i16>(grid.xIndex);
    request->stTarget->yDes = static_cast<i16>(grid.yIndex);
    CMDFunc::Send(request, true);
}
void ClientQuestCmdGlobal::stPickItem(i64 i64Id, u16 wX, u16 wY) {
    HOT_STATIC(stPickItem, i64Id, wX, wY);
    if (VyNetworkEngine::Instance()->IsOfflineReConnecting()) return;

    const auto request = newRequest<msg::stMapItemEventPick>();
    request->i64Id = i64Id;
    request->wX = wX;
    request->wY = wY;
    CMDFunc::Send(request, true);
}
void ClientQuestCmdGlobal::stToNpcVisit(u32 tempID, GridIndex grid) {
    HOT_STATIC(stToNpcVisit, tempID, grid);
    const auto request = newRequest<msg::stToNpcVisit>();
    request->dwtempid = tempID;
    request->xDes = static_cast<i16>(grid.xIndex);
    request->yDes = static_cast<i16>(grid.yIndex);
    CMDFunc::Send(request, true);
}
void ClientQuestCmdGlobal::stQuestSubmit(const Ref<NpcTask>& npcTask) {
    HOT_STATIC(stQuestSubmit, npcTask);
    const auto request = newRequest<msg::stQuestSubmit>();
    request->questType = static_cast<u8>(npcTask->m_TaskType);
    // The server gets the text in m_StrRet as the function's name, so the task must already hold
    // it when it is submitted.
    request->funcname = npcTask->m_StrRet;
    request->byteShoeOne = 1;
    CMDFunc::Send(request, true);
}
void ClientQuestCmdGlobal::SetPKModel(emPkModel pkModel) {
    HOT_STATIC(SetPKModel, pkModel);
    const auto request = newRequest<msg::stCretPkModel>();
    request->btPkModel = static_cast<u8>(pkModel);
    CMDFunc::Send(request, true);
}
void ClientQuestCmdGlobal::SendChatCmd(emChatType chatType, const std::string& msg, const std::string& targetName,
                                       const std::string& voiceID, int audioTime) {
    HOT_STATIC(SendChatCmd, chatType, msg, targetName, voiceID, audioTime);
    const auto request = newRequest<msg::stCretChat>();
    // The sender's name and id come from UserInfo, not from the caller, so a script can't choose
    // them through this method.
    request->szName = UserInfo::Instance()->m_strName;
    request->i64SrcOnlyId = UserInfo::Instance()->m_dwUserOnlyId;
    request->szTargetName = targetName;
    request->btChatType = static_cast<u8>(chatType);
    // Text and voice share one field: without a voiceID the message goes as it is, with one it
    // goes as the JSON of voiceMessage. Either way it is turned into bytes first.
    request->szZeroChatMsg =
        MsgProcess::StringToBytes(voiceID.empty() ? msg : voiceMessage(voiceID, audioTime, msg), nullptr);
    CMDFunc::Send(request, false);
    CMDFunc::Despawn(request);
}
void ClientQuestCmdGlobal::stCretGetChatItemMsg(i64 i64OnlyID, i64 i64ItemId, u8 type) {
    HOT_STATIC(stCretGetChatItemMsg, i64OnlyID, i64ItemId, type);
    const auto request = newRequest<msg::stCretGetChatItemMsg>();
    request->i64ItemId = i64ItemId;
    request->i64OnlyID = i64OnlyID;
    CMDFunc::Send(request, false);
}
void ClientQuestCmdGlobal::BackGuildHouse() {
    HOT_STATIC(BackGuildHouse);
    ClientQuestCmdScript::Instance()->SendQuestClientData("hanghuizhudi_enter");
}
void ClientQuestCmdGlobal::stGuildStartJindi(const std::string& mapid) {
    HOT_STATIC(stGuildStartJindi, mapid);
    // A mapid of 7 gives startFighting(jindiStatr`,7). The text has to match what the server's
    // script expects, character for character.
    ClientQuestCmdScript::Instance()->SendQuestClientData("startFighting(jindiStatr`," + mapid + ")");
}
void ClientQuestCmdGlobal::stGuildMoveCity(u32 mapid, u8 israr, u8 type) {
    HOT_STATIC(stGuildMoveCity, mapid, israr, type);
    const auto request = newRequest<msg::stQuestClientData>();
    request->type = type;
    CMDFunc::Send(request, true);
}
