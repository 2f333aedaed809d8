/*
 * Remembers the timed items of one creature as the server last reported them, and tells from these
 * whether it carries the treasure. Each report replaces the one before and then makes the
 * creature's actor, if there is one, update itself. The second class keeps no state: between
 * AddListener and RemoveListener it answers the start of a drag with a tip, provided the player
 * has a stall open.
 */
#include "dbqb_manager.hpp"
#include "client/data/config/load_all_message_xml.hpp"
#include "client/foundation/messenger.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"

DESCRIBE(VydbqbManager) {}

// The base id that marks an item as the treasure; other items in the same list are passed over.
static constexpr u32 treasure = 88;

void VydbqbManager::OnDBInfoUpdate(const Ref<msg::stCretFeatureEx>& cmd) {
    HOT(OnDBInfoUpdate, cmd);
    // Clearing first leaves a single entry: after reports for 5 and then 7, only 7 is still there.
    // The new list is stored before the actor is told, so whoever reacts to the update already
    // finds it.
    m_FeatureExArrDic.clear();
    m_FeatureExArrDic.set(cmd->dwTmpId, cmd->FeatureExArr);
    ClearLastDBFlag();
    if (const auto actor = VyActorCreaterManager::Instance()->GetActorBase(cmd->dwTmpId))
        actor->OnActorDataUpdate(SimpFeatureEventType::emSimpFeatureUpdate);
}
// The item counts only while its dwTmpTime isn't 0. Of two treasures with the times 0 and 30 the
// second one is returned.
Ref<msg::stTmpItemInfo> VydbqbManager::IsDBStateCheckSelf(u32 tempID) {
    HOT(IsDBStateCheckSelf, tempID);
    for (const auto& item : m_FeatureExArrDic.get(tempID))
        if (item->dwBaseId == treasure && item->dwTmpTime) return item;
    return nullptr;
}
// The item stays in the list with its time at 0, which is enough for IsDBStateCheckSelf to pass
// over it.
void VydbqbManager::ClearDuoBaoState(u32 tempID) {
    HOT(ClearDuoBaoState, tempID);
    for (const auto& item : m_FeatureExArrDic.get(tempID))
        if (item->dwBaseId == treasure) item->dwTmpTime = 0;
}
void VydbqbManager::ClearLastDBFlag() { HOT(ClearLastDBFlag); }
void VydbqbManager::ClearData() {
    HOT(ClearData);
    m_FeatureExArrDic.clear();
    lastDBid = 0;
}

DESCRIBE(VyMsgEventProcessor) { ENUMS(CustomStateType); }

void VyMsgEventProcessor::AddListener(CustomStateType state) {
    HOT(AddListener, state);
    // Removed first, so that two calls in a row still leave one listener and one tip for each
    // drag.
    RemoveListener(state);
    if (state == CustomStateType::BaiTan)
        Messenger::Instance()->AddEventListener(MessageEventType::STR_DRAGMOVE_START,
                                                on<&VyMsgEventProcessor::OnDragMoveStart>(this));
}
// The handler names the same method and object as in AddListener, since that pair is what
// identifies it to the messenger.
void VyMsgEventProcessor::RemoveListener(CustomStateType state) {
    HOT(RemoveListener, state);
    if (state == CustomStateType::BaiTan)
        Messenger::Instance()->RemoveEventListener(MessageEventType::STR_DRAGMOVE_START,
                                                   on<&VyMsgEventProcessor::OnDragMoveStart>(this));
}
void VyMsgEventProcessor::OnDragMoveStart() {
    HOT(OnDragMoveStart);
    static constexpr int stallIsOpen = 10184;
    const auto player = VyPlayerActor::Instance();
    // The drag can start before there is a player, data or feature, so each is checked in turn,
    // and nothing is shown if one is missing.
    const auto data = player ? player->actorData() : nullptr;
    if (data && data->feature && data->feature->isBaitanStatus)
        TipManager::Instance()->ShowTip(LoadAllMessageXML::Instance()->GetAllMessageText(stallIsOpen));
}
