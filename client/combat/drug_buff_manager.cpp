/*
 * Holds the buffs the player has, keyed by magic id. Update messages insert, replace or remove
 * entries, the query methods read them, and the character-left event that construct hooks up
 * empties both dictionaries.
 */
#include "drug_buff_manager.hpp"
#include "client/foundation/character_left.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"

DESCRIBE(VyDrugBuffManager) {}

void VyDrugBuffManager::construct() {
    HOT(construct);
    characterLeft().add(on<&VyDrugBuffManager::ClearData>(this));
}
void VyDrugBuffManager::OnCretBuffStateUpdate(const Ref<msg::stCretBuffState>& cmd) {
    HOT(OnCretBuffStateUpdate, cmd);
    // Kind 2 ends a buff. Kinds 1 and 3 store the whole message, so a repeated id replaces the
    // earlier entry and its level; other kinds change nothing.
    if (cmd->btBuffOrAction == 2) m_BuffStateDic.remove(cmd->dwMagicID);
    else if (cmd->btBuffOrAction == 1 || cmd->btBuffOrAction == 3) m_BuffStateDic.set(cmd->dwMagicID, cmd);
}
bool VyDrugBuffManager::IsBuffExsit(u32 buffID) {
    HOT(IsBuffExsit, buffID);
    return m_BuffStateDic.has(buffID);
}
int VyDrugBuffManager::GetBuffLevel(u32 buffID) {
    HOT(GetBuffLevel, buffID);
    const auto buff = m_BuffStateDic.get(buffID);
    return buff ? buff->btLevel : 0;
}
VyDrugBuffManager::Buffs VyDrugBuffManager::GetDrugBuffDic() {
    HOT(GetDrugBuffDic);
    return m_DrugBuffDic;
}
void VyDrugBuffManager::ClearData() {
    HOT(ClearData);
    m_BuffStateDic.clear();
    m_DrugBuffDic.clear();
}
