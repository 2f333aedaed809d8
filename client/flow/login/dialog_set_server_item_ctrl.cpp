/*
 * Turns a server record into what a button or row shows: SetItemInfo writes the name with a
 * coloured note for its state, then looks for the matching icon in m_ServerStates. A missing
 * server or an unlisted state clears that part, so a reused control keeps nothing from before.
 */
#include "dialog_set_server_item_ctrl.hpp"

DESCRIBE_ALL(ServerState)
DESCRIBE(DialogSetServerItemCtrl) {}

// State 101 adds a green note, 111 and 112 a grey one about maintenance; other states give the
// bare name.
static std::string shownName(const ServerItemData_Ours& server) {
    switch (static_cast<EmServerState>(server.server_status)) {
        case EmServerState::emXinQu: return server.server_name + "<color=#08dc21><size=18>[刚开一秒]</size></color>";
        case EmServerState::emLiXingWeiHu:
        case EmServerState::emLinShiWeiHu:
            return server.server_name + "<color=#cdcdcd><size=18>(维护中)</size></color>";
        default: return server.server_name;
    }
}

void DialogSetServerItemCtrl::SetItemInfo(const Ref<ServerItemData_Ours>& server) {
    HOT(SetItemInfo, server);
    if (serverName) serverName->setText(server ? shownName(*server) : "");
    if (!icon) return;
    const Ref<Sprite> sprite = server ? GetSpriteByServerState(server->server_status) : nullptr;
    icon->SetSprite(sprite);
    icon->SetAlpha(sprite ? 1 : 0);  // without a sprite it would be a plain rectangle
}
Ref<Sprite> DialogSetServerItemCtrl::GetSpriteByServerState(int state) {
    HOT(GetSpriteByServerState, state);
    // The first entry with this state wins.
    for (const auto& known : m_ServerStates)
        if (static_cast<int>(known->serverState) == state) return known->icon;
    return nullptr;
}
