/*
 * Keeps the state behind the main screen and tells listeners about changes. Most methods store a
 * value, or just take one, and send it through VyDataSubjectManager with a MainCityDataType that
 * says what it is; boss owners go through Messenger instead. Where state is kept, it is changed
 * before the notice goes out, so a listener that reads back finds the new values. Rewards and luck
 * keys get their definitions from message texts, while the caller's strings supply the progress.
 */
#include "main_city_data.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/data/player/show_dialog.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/protocol/messages/value_com_func.hpp"

DESCRIBE(VyMainCityData::MonsterBossOwnerData) {}

DESCRIBE(VyMainCityData) {
    READONLY(dataType, dataType);
    ENUMS(MainCityDataType);
}

VyDataType VyMainCityData::dataType() const {
    HOT(dataType);
    return VyDataType::emMainCityData;
}
void VyMainCityData::ClearData() {
    HOT(ClearData);
    VyBaseData::ClearData();
    m_MonsterBossOwner.clear();
    m_AddAlerticonMsgHash.clear();
    m_FunctionLingQuDataHash.clear();
    m_OpenBtnindexLst.clear();
    // Afterwards there is no list at all, which a reader can tell from an empty one.
    m_BossWaBaoDataArr.reset();
}
void VyMainCityData::AddAlerticon(emAddAlerticonType kind, const std::string& msg) {
    HOT(AddAlerticon, kind, msg);
    // Taking out an equal text first keeps it from being counted twice and moves it to the end:
    // "a", "b" and then "a" again leaves "b", "a".
    RemoveAlerticonMsg(kind, msg);
    // The first alert of a kind has no list yet, so an empty one is put in before the text is
    // added.
    if (!m_AddAlerticonMsgHash.has(kind)) m_AddAlerticonMsgHash.set(kind, {});
    m_AddAlerticonMsgHash[kind].add(msg);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emAlertTipsData),
                                             List<Value>{kind, msg});
}
void VyMainCityData::RemoveAlerticonMsg(emAddAlerticonType kind, const std::string& msg) {
    HOT(RemoveAlerticonMsg, kind, msg);
    m_AddAlerticonMsgHash.get(kind).removeLast(msg);
}
int VyMainCityData::GetAlerticonMsgCount(emAddAlerticonType kind) {
    HOT(GetAlerticonMsgCount, kind);
    return m_AddAlerticonMsgHash.get(kind).size();
}
List<std::string> VyMainCityData::GetAlerticonMsg(emAddAlerticonType kind) {
    HOT(GetAlerticonMsg, kind);
    return m_AddAlerticonMsgHash.get(kind);
}
void VyMainCityData::UpdateBossOwnerData(u32 tempId, const std::string& ownerName, u32 time) {
    HOT(UpdateBossOwnerData, tempId, ownerName, time);
    static constexpr auto changed = MessageEventType::STR_UPDATEMonsterGuiShu;
    // An empty name means that the boss belongs to nobody now. This broadcast carries no
    // arguments, unlike the one below, so listeners have to handle both forms.
    if (ownerName.empty()) {
        m_MonsterBossOwner.remove(tempId);
        return Messenger::Instance()->BroadCastEventMsg(changed);
    }
    auto owner = m_MonsterBossOwner.get(tempId);
    // An entry that exists is changed in place, so references handed out by GetStrBossOwnerName
    // show the new owner too.
    if (!owner) owner = make<MonsterBossOwnerData>();
    owner->OwnerPlayerName = ownerName;
    // The time arrives in thousandths of a second and is cut to whole seconds: 125900 becomes 125.
    owner->OwnerTime = static_cast<int>(time) / 1000;
    owner->dwtempId = tempId;
    m_MonsterBossOwner.set(tempId, owner);
    Messenger::Instance()->BroadCastEventMsg(changed, ownerName, owner->OwnerTime, tempId);
}
// Gives the whole record in spite of its name, and null when the boss has no owner.
Ref<VyMainCityData::MonsterBossOwnerData> VyMainCityData::GetStrBossOwnerName(u32 tempId) {
    HOT(GetStrBossOwnerName, tempId);
    return m_MonsterBossOwner.get(tempId);
}
std::string VyMainCityData::GetBossOwnerName(u32 tempId) {
    HOT(GetBossOwnerName, tempId);
    const auto owner = m_MonsterBossOwner.get(tempId);
    // UpdateBossOwnerData stores no empty name, so an empty answer means that there is no owner.
    return owner ? owner->OwnerPlayerName : "";
}
void VyMainCityData::SetBossWaBaoData(const std::optional<List<std::string>>& data) {
    HOT(SetBossWaBaoData, data);
    m_BossWaBaoDataArr = data;
}
std::optional<List<std::string>> VyMainCityData::GetBossWaBaoData() {
    HOT(GetBossWaBaoData);
    return m_BossWaBaoDataArr;
}
void VyMainCityData::OnGotTreasure(const std::string& text) {
    HOT(OnGotTreasure, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emWaBaoRet), text);
}
// Also keeps the text in m_ControlMsgQueue, while the methods after it only pass their value on.
void VyMainCityData::SendControlMsg(const std::string& text) {
    HOT(SendControlMsg, text);
    m_ControlMsgQueue.add(text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emMainCityData), text);
}
void VyMainCityData::SendBtnName(const std::string& text) {
    HOT(SendBtnName, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emFunctionBtnName), text);
}
void VyMainCityData::SendBuyDrugItem(bool value) {
    HOT(SendBuyDrugItem, value);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emBuyDrugItem), value);
}
void VyMainCityData::MapItemPick(const std::string& text) {
    HOT(MapItemPick, text);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emMapItemPick), text);
}
void VyMainCityData::SendItemIconForLua(const List<std::string>& icons) {
    HOT(SendItemIconForLua, icons);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emSendAllOpenIconForLua), icons);
}
void VyMainCityData::CallWelcome() {
    HOT(CallWelcome);
    showDialog("Dialoghuanying");
}
void VyMainCityData::AddOpenFunctionID(int id) {
    HOT(AddOpenFunctionID, id);
    // An id may be added twice without harm to FunctionIsOpen, which only asks whether it occurs.
    m_OpenBtnindexLst.add(std::to_string(id));
}
bool VyMainCityData::FunctionIsOpen(int id) {
    HOT(FunctionIsOpen, id);
    // The search needs the same decimal text that AddOpenFunctionID stored.
    return m_OpenBtnindexLst.indexOf(std::to_string(id)) >= 0;
}
void VyMainCityData::ClearAllOpenFunctionID() {
    HOT(ClearAllOpenFunctionID);
    m_OpenBtnindexLst.clear();
}
/// The text's pieces; those that are missing are empty.
static std::vector<std::string> piecesOf(std::string_view text, char32_t separator, std::size_t count) {
    const auto pieces = split(text, separator);
    std::vector<std::string> all(pieces.begin(), pieces.end());
    // Only ever lengthens the result: "a+b" with a count of 8 gives two pieces and six empty ones,
    // while pieces beyond the count stay. Callers can therefore use fixed indexes below the count.
    all.resize(std::max(count, all.size()));
    return all;
}
static Ref<FunctionLingQuData> rewardOf(std::string_view text, int index) {
    // The order of the eight fields is fixed by the indexes below; a short text leaves the last
    // ones empty.
    const auto fields = piecesOf(text, '+', 8);
    const auto reward = make<FunctionLingQuData>();
    reward->FunctionIndex = index;
    reward->FirstOpenLevel = ValueComFunc::ToSafeInt32(fields[0], 0);
    reward->LingQuLevel = ValueComFunc::ToSafeInt32(fields[1], 0);
    reward->bSplitJob = ValueComFunc::ToSafeBool(fields[2]);
    // With bSplitJob the field holds one picture for each job, so "a-b-c" gives a, b and c.
    // Otherwise the whole field, dashes included, serves all three.
    const auto pictures = reward->bSplitJob ? piecesOf(fields[3], '-', 3) : std::vector<std::string>(3, fields[3]);
    reward->ZhanShiImageName = pictures[0];
    reward->FaShiImageName = pictures[1];
    reward->DaoShiImageName = pictures[2];
    reward->StrOpenDescription = fields[4];
    reward->bJumpFunction = ValueComFunc::ToSafeBool(fields[5]);
    reward->StrDescription = fields[6];
    reward->AutoOpenUiStr = fields[7];
    return reward;
}
void VyMainCityData::SetFunctionLingQuData(const List<std::string>& states) {
    HOT(SetFunctionLingQuData, states);
    m_FunctionLingQuDataHash.clear();
    // Has to be reset before the loop, which sets it only while it is null.
    m_CurFunctionLingQuData = nullptr;
    // The pieces from split are views into this string, so it must live until the loop is over.
    const std::string text = LoadAllMessageXML::Instance()->GetAllMessageText(20251);
    int index = 0;
    for (const auto piece : text.empty() ? std::vector<std::string_view>() : split(text, '^')) {
        const auto reward = rewardOf(piece, ++index);
        // Rewards count from 1 and use the same index in states, so states[0] is never read: the
        // first reward takes the part after '=' in states[1]. A reward beyond the end of states
        // keeps its initial bFinish.
        if (index < states.size()) reward->bFinish = ValueComFunc::ToSafeBool(piecesOf(states[index], '=', 2)[1]);
        m_FunctionLingQuDataHash.set(index, reward);
        if (!m_CurFunctionLingQuData && !reward->bFinish) m_CurFunctionLingQuData = reward;
    }
    // The notice carries null when every reward is finished or the text is empty.
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emFunctionLingQu),
                                             m_CurFunctionLingQuData);
}
void VyMainCityData::FunctionLingQuSuccess(int index) {
    HOT(FunctionLingQuSuccess, index);
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emFunctionLingQuSuccess), index);
}
void VyMainCityData::Systemlevelup(const std::string& text) {
    HOT(Systemlevelup, text);
    // Each call replaces the list: "3+5" leaves 3 and 5, and an empty text leaves nothing but
    // still sends the notice.
    m_TiShengLevelUpList.clear();
    if (!text.empty())
        for (const auto piece : split(text, '+'))
            m_TiShengLevelUpList.add(ValueComFunc::ToSafeInt32(std::string(piece), 0));
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emFunctionTiSheng),
                                             m_TiShengLevelUpList);
}
void VyMainCityData::CheckCanlevelUpSysytem() {
    HOT(CheckCanlevelUpSysytem);
    // The call goes out as plain text, so its spelling must stay as the receiver expects it; it
    // differs from this method's name in the first letter.
    ClientQuestCmdScript::Instance()->SendQuestClientData("checkCanlevelUpSysytem()");
}
void VyMainCityData::readLuckKeys() {
    const std::string text = LoadAllMessageXML::Instance()->GetAllMessageText(10286);
    if (text.empty()) return;  // not there yet
    // For "a-b+c-d", m_xyblArr gets "a-b" and "c-d", m_xybl1List gets a and b, and m_xybl2List
    // gets c and d. Everything is appended, so a second successful read would double the keys.
    const auto groups = piecesOf(text, '+', 2);
    for (const std::string& group : groups) m_xyblArr.add(group);
    for (const std::string& key : piecesOf(groups[0], '-', 0)) m_xybl1List.add(key);
    for (const std::string& key : piecesOf(groups[1], '-', 0)) m_xybl2List.add(key);
}
void VyMainCityData::xyblBtnStateInfo(const std::string& text) {
    HOT(xyblBtnStateInfo, text);
    // A filled m_xyblArr marks the keys as read. While the message text is empty it stays empty,
    // and the next call tries again.
    if (m_xyblArr.empty()) readLuckKeys();
    xyblCount1 = xyblCount2 = 0;
    for (const auto piece : split(text, '+')) {
        const auto entry = split(piece, '=');
        // A piece without '=' has no value and is passed over.
        if (entry.size() < 2) continue;
        const std::string key(entry[0]);
        const int value = ValueComFunc::ToSafeInt32(std::string(entry[1]), 0);
        // With keys a and b in the first list and c and d in the second, "a=2+c=3+x=9" gives 2 and
        // 3, and the notice says 5. Unknown keys don't count, and a key in both lists counts for
        // the first only.
        if (m_xybl1List.indexOf(key) >= 0) xyblCount1 += value;
        else if (m_xybl2List.indexOf(key) >= 0) xyblCount2 += value;
    }
    VyDataSubjectManager::Instance()->Notify(this, static_cast<int>(MainCityDataType::emXingyunbaolv),
                                             xyblCount1 + xyblCount2);
}
void VyMainCityData::xyblTPSMsg(const std::string& text) {
    HOT(xyblTPSMsg, text);
    if (text.empty()) return;
    // The notice is left to the callback handed to showDialog. It holds its own copy of the text,
    // as the parameter is only a reference, and self keeps this object alive until the callback is
    // gone.
    showDialog("Dialogxingyunbaolv", [=, self = Ref(this)] {
        VyDataSubjectManager::Instance()->Notify(self, static_cast<int>(MainCityDataType::emXingyunbaolvTips), text);
    });
}
