/*
 * Keeps the own character's ability block and growth records, and tells observers when one of them
 * changes. Each handler stores what it was given before it calls tell, so an observer that reads
 * the fields during the notification finds the new state. The payload differs from handler to
 * handler: the record itself, a partial copy, an index or nothing. Some handlers then ask the
 * server for fresh dialog tabs through refresh, which sends a script command as text.
 */
#include "player_base_data.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/actor_data.hpp"
#include "client/world/actors/kinds/player_actor.hpp"

DESCRIBE(VyPlayerBaseData) {
    READONLY(dataType, dataType);
    ENUMS(PlayerBaseChildEnum);
}

VyDataType VyPlayerBaseData::dataType() const {
    HOT(dataType);
    return VyDataType::playerBaseData;
}
void VyPlayerBaseData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    // Both dictionaries are filled key by key, so entries from before would remain beside the new
    // ones if they weren't emptied here.
    m_jsonWuhunDataDic.clear();
    m_wuhunBuyInfoDic.clear();
}
void VyPlayerBaseData::tell(PlayerBaseChildEnum what, const Value& payload) {
    // Observers are addressed by this object and the number of the enumerator, so inserting one in
    // the middle of PlayerBaseChildEnum shifts the numbers of those after it.
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(what), payload);
}

void VyPlayerBaseData::OnAbilityRefresh(const Ref<msg::stAbility>& block) {
    HOT(OnAbilityRefresh, block);
    // Has to run while m_stAbility is still the old block, as the message carries both values:
    // going from 100 to 120 sends 100 and 120. An equal value sends nothing, and neither does the
    // first block, which has no predecessor.
    if (m_stAbility && m_stAbility->nMaxDC != block->nMaxDC)
        Messenger::Instance()->BroadCastEventMsg(MessageEventType::strFightNumberChange, m_stAbility->nMaxDC,
                                                 block->nMaxDC);
    // Keeps a reference to the block and no copy, so the caller shouldn't reuse it for the next
    // message.
    m_stAbility = block;
    block->CopyData(dicHeroData);
    const auto player = VyPlayerActor::Instance();
    // The actor may not exist yet when abilities arrive; then the block is just stored. Only the
    // two maxima are written here, not the current values.
    if (const auto actor = player ? player->data : nullptr) {
        actor->maxHP = block->nMaxHP;
        actor->maxMp = block->nMaxMP;
    }
    tell(PlayerBaseChildEnum::RefreshAbility, block);
}

// ---- Growth: the scripts hand over what they read from the server's texts ----

/// Asks the server for a tab of the attributes' dialog.
static void refresh(const std::string& tab, int number) {
    // For refresh("wuhun-0", 13) the text sent is "shuxingxitong_minabandakai(wuhun-0,13)".
    ClientQuestCmdScript::Instance()->SendQuestClientData("shuxingxitong_minabandakai(" + tab + "," +
                                                          std::to_string(number) + ")");
}
static void refreshSouls() {
    // Sends four requests: wuhun-0 with 13, wuhun-1 with 14, wuhun-2 with 15 and wuhun-3 with 16.
    for (int i = 0; i < 4; ++i) refresh("wuhun-" + std::to_string(i), 13 + i);
}

void VyPlayerBaseData::neigongUIInit(const Ref<JsonNeigongData>& record) {
    HOT(neigongUIInit, record);
    m_JsonNeigongData = record;
    tell(PlayerBaseChildEnum::NeigongDataInit, record);
}
void VyPlayerBaseData::neigongUpdate(const Ref<JsonNeigongData>& record) {
    HOT(neigongUpdate, record);
    // Without an earlier record there is nothing to compare with, so an update that comes before
    // neigongUIInit is dropped, and its record isn't kept.
    if (!m_JsonNeigongData) return;
    // Carries the old level and nowExperience alone; the other members of the copy stay at their
    // defaults. Observers take the old values from the payload and the new ones from
    // m_JsonNeigongData.
    const auto before = make<JsonNeigongData>();  // observers compare
    before->level = m_JsonNeigongData->level;
    before->nowExperience = m_JsonNeigongData->nowExperience;
    m_JsonNeigongData = record;
    tell(PlayerBaseChildEnum::NeigongDataUpdate, before);
}
void VyPlayerBaseData::zhuanshengUIinit(const Ref<Jsonzhuansheng1Data>& record) {
    HOT(zhuanshengUIinit, record);
    m_Jsonzhuansheng1Data = record;
    tell(PlayerBaseChildEnum::ZhuanshengInit, record);
}
void VyPlayerBaseData::zhuanshengUpdate(const Ref<Jsonzhuansheng1Data>& record) {
    HOT(zhuanshengUpdate, record);
    m_Jsonzhuansheng1Data = record;
    tell(PlayerBaseChildEnum::ZhuanshengUpdate, record);
    // Sent after the record is stored and the observers are told; the first fill through
    // zhuanshengUIinit doesn't send it.
    UGUICommFunc::sendActivityRedDotMsg();
}
void VyPlayerBaseData::Xiuwei(const Ref<JsonXiuweiData>& record) {
    HOT(Xiuwei, record);
    m_xiuweiData = record;
    tell(PlayerBaseChildEnum::Duihuanxiuwei, record);
    // Asks for the tab anew with each record that arrives here, by the text
    // "shuxingxitong_minabandakai(zhuansheng-0,6)".
    refresh("zhuansheng-0", 6);
}
void VyPlayerBaseData::lunhuiUIInit(const Ref<JsonLunhuiData>& record) {
    HOT(lunhuiUIInit, record);
    m_JsonLunhuiData = record;
    tell(PlayerBaseChildEnum::LHInit, record);
}
void VyPlayerBaseData::lunhuiUIUpdate(const Ref<JsonLunhuiData>& record) {
    HOT(lunhuiUIUpdate, record);
    // Unlike the payload of neigongUpdate, this copy holds the new values, not the old ones. The
    // earlier record isn't looked at, so an update works without a preceding lunhuiUIInit.
    const auto copy = make<JsonLunhuiData>();
    copy->level = record->level;
    copy->nowExperience = record->nowExperience;
    copy->playerLevel = record->playerLevel;
    m_JsonLunhuiData = record;
    tell(PlayerBaseChildEnum::LHUpdate, copy);
}
void VyPlayerBaseData::lunhuiXiuwei(const Ref<JsonLunhuiData>& record) {
    HOT(lunhuiXiuwei, record);
    m_JsonLunhuiData = record;
    tell(PlayerBaseChildEnum::LHDuihuanxiuweiInit, record);
}
void VyPlayerBaseData::initWuhunInfo(const Ref<JsonWuhunData>& record, int index) {
    HOT(initWuhunInfo, record, index);
    m_jsonWuhunDataDic.set(index, record);
    // The payload is the index alone; observers fetch the record from m_jsonWuhunDataDic, which is
    // why it has to be set first.
    tell(PlayerBaseChildEnum::WHbaseInfoInit, index);
}
void VyPlayerBaseData::updateWuhunInfo(const Ref<JsonWuhunData>& record, int index) {
    HOT(updateWuhunInfo, record, index);
    m_jsonWuhunDataDic.set(index, record);
    tell(PlayerBaseChildEnum::WHbaseInfoUpdate, index);
    // An update of one index asks for all four tabs again, not just for its own.
    refreshSouls();
}
void VyPlayerBaseData::setBuyInfo(const std::string& text) {
    HOT(setBuyInfo, text);
    // The key is the part before '=', but the value keeps the whole piece: "a=1+b=2" gives "a" the
    // value "a=1" and "b" the value "b=2". A piece without '=' is its own key. Keys that the text
    // doesn't mention keep their earlier value.
    for (const auto piece : split(text, '+'))
        m_wuhunBuyInfoDic.set(std::string(piece.substr(0, piece.find('='))), std::string(piece));
    // No payload, as several entries may have changed at once: observers read m_wuhunBuyInfoDic
    // again.
    tell(PlayerBaseChildEnum::WHBuyInfoUPdate, {});
    refreshSouls();
}
