/*
 * Keeps the player's containers in step with the server and tells the player why something with an
 * item failed. msgParse gives each message to the scripts first and then to the fitting function
 * in `answers`, if there is one. Most of these functions change the one shared PackageController,
 * while error codes end in ShowErrMsg as a short tip. The looks of guild members go to the scripts
 * as text.
 */
#include "item_cmd.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/message_notify.hpp"
#include "client/net/handlers/answers.hpp"
#include "client/net/requests/quest_cmd_global.hpp"
#include "client/protocol/messages/records/item.hpp"
#include "client/protocol/messages/result_codes.hpp"
#include "client/protocol/messages/value_com_func.hpp"
#include "client/ui/dialogs/msg_dlg.hpp"
#include "client/ui/dialogs/tip_manager.hpp"

DESCRIBE(doClientItemCmd) {}

namespace {

Ref<PackageController> bag() { return PackageController::Instance(); }

/// What a container holds, whole or one part of several.
void takeItems(const Ref<msg::stCretItems>& list) {
    const auto container = static_cast<emPackageType>(list->btPosition);
    // A list in three parts comes with the types 0, 1 and 2; one that fits into a single message
    // has type 3 and is both first and last.
    const bool isFirst = list->btType == 0 || list->btType == 3, isLast = list->btType == 2 || list->btType == 3;
    // Only the first part empties the container; a later one would throw away what the earlier
    // ones brought.
    if (isFirst) bag()->RemovePackageItem(container);
    // AddItem gets true only for the very last item. With parts of 40 and 5 items that is the
    // fifth of the second part.
    for (int i = 0; i < list->items.size(); ++i)  // whatever goes wrong with one, the others are the player's, too
        guarded("taking an item", [&] { bag()->AddItem(list->items[i], isLast && i == list->items.size() - 1); });
}

void tellError(int code) { make<doClientItemCmd>()->ShowErrMsg(static_cast<u8>(code)); }
void moveItem(const Ref<msg::stCretProcessingItem>& reply) {
    static constexpr int isGone = -1, itemsChanged = 2;
    // The server no longer knows the item, so it is taken out of the container it was to leave,
    // and no error is shown.
    if (reply->nErrorCode == isGone)
        return bag()->RemovePackageItem(reply->i64Id, static_cast<emPackageType>(reply->srcLocation->btLocation));
    // With any other error nothing has moved, so the bag stays as it is.
    if (reply->nErrorCode != 0) return tellError(reply->nErrorCode);
    // Changed before the two notices, so that whoever hears them finds the items in their new
    // places.
    bag()->ProcessingItem(reply);
    VyBaseData::GetData<DataLua>()->Notify("VyMessageTypeHecheng", itemsChanged);
    VyMessageNotify::Instance()->Notify(VyMessageType::emHecheng, itemsChanged, {});
}
void removeItem(const Ref<msg::stCretDeleteItem>& gone) {
    bag()->RemovePackageItem(gone->i64Id, static_cast<emPackageType>(gone->btPosition));
}
void updateItem(const Ref<msg::stCretUpdateItem>& now) { bag()->UpdateItem(now->item); }
void countItem(const Ref<msg::stCretItemCountChanged>& change) {
    const auto container = static_cast<emPackageType>(change->btPosition);
    // Only the store and the package are counted; a change in another container is passed over.
    if (container == emPackageType::ITEMCELLTYPE_STORE)
        bag()->ChangeWareHouseItemCountByOnlyId(change->itemid, change->dwCount);
    if (container == emPackageType::ITEMCELLTYPE_PACKAGE)
        bag()->ChangeItemCountByOnlyId(change->itemid, change->dwCount);
}
void useItem(const Ref<msg::stCretUseItemRet>& reply) {
    const auto error = static_cast<emItemErrorCode>(reply->btErrorCode);
    // The item is gone on the server, so it leaves the bag, too, without a word to the player.
    if (error == emItemErrorCode::ITEM_FAIL_NOITEM)
        bag()->RemovePackageItem(reply->i64id, emPackageType::ITEMCELLTYPE_PACKAGE);
    else if (error != emItemErrorCode::ITEM_SUCCESS) tellError(reply->btErrorCode);
}

/// How a member of a guild looks, for the scripts: "name+weapon+0+clothes".
void showGuildMember(const msg::stCretViewEquipRet& reply) {
    // 0 stays when nothing is worn in that place.
    int weapon = 0, clothes = 0;
    for (const auto& item : reply.itemArr) {
        const auto position = static_cast<emEquipPosition>(item->Location->btIndex);
        if (position != emEquipPosition::EQUIP_WEAPONS && position != emEquipPosition::EQUIP_CLOTHES) continue;
        const auto row = make<VyItem>(item)->m_ItemBase;
        // Without a row there is no look to name, and the scripts get no text at all for this
        // member.
        if (!row) return;
        (position == emEquipPosition::EQUIP_WEAPONS ? weapon : clothes) =
            ValueComFunc::ToSafeInt32(row->m_strLooksId, 0);
    }
    // Ann with weapon look 12 and clothes look 7 gives "Ann+12+0+7".
    VyLuaEngine::Instance()->CallLuaBridgeFunction(
        "OnMsg", "GuildMemberInfo",
        std::string(reply.szName) + "+" + std::to_string(weapon) + "+0+" + std::to_string(clothes));
}

void showEquipment(const Ref<msg::stCretViewEquipRet>& reply) {
    // The type tells who asked: the ranking list, a view of another player, or showLeaders among
    // the guild's answers.
    switch (static_cast<ViewEquipType>(reply->btViewType)) {
        case ViewEquipType::emRanKingList: return bag()->UpdateRankingListInfo(reply);
        case ViewEquipType::emPlayerEquip: return bag()->UpdateOtherEquipInfo(reply);
        case ViewEquipType::emSiegeInfo: return showGuildMember(*reply);
        default: return;
    }
}

/// The item couldn't be dropped.
void keepItem(const Ref<msg::stCretForsakeItem>& reply) {
    const auto error = static_cast<emItemErrorCode>(reply->btErrorCode);
    if (error == emItemErrorCode::ITEM_FAIL_DESTORY) TipManager::Instance()->ShowTip("该物品不能摧毁！");
    // The player answers the box later, when the record may already serve another message, so the
    // id is copied. The item is destroyed only if the player agrees.
    if (error == emItemErrorCode::ITEM_FORSAKE_BINDING)
        MsgDlg::Show("该物品绑定，无法丢弃，是否立即销毁？",
                     [id = reply->i64id] { ClientQuestCmdGlobal::DestoryPackageItem(id); });
}

const Answers answers = {on(takeItems), on(moveItem), on(removeItem),    on(updateItem),
                         on(countItem), on(useItem),  on(showEquipment), on(keepItem)};

}  // namespace

void doClientItemCmd::msgParse(const Bytes& payload) {
    HOT(msgParse, payload);
    // The scripts hear every message about items. When they fail, the client still has to take the items.
    guarded("the scripts' part of an item message", [&] { toScripts(payload); });
    if (answers.has(payload)) answers.hear(payload);  // others are the scripts' own
}
void doClientItemCmd::ShowErrMsg(u8 code) {
    HOT(ShowErrMsg, code);
    const auto error = static_cast<emItemErrorCode>(code);
    // A missing item gives no tip; useItem and moveItem correct the bag instead.
    if (error != emItemErrorCode::ITEM_FAIL_NOITEM) TipManager::Instance()->ShowTip(textOf(error));
}
