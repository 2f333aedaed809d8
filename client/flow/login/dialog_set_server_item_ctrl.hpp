// Shows a server and how it is: on a button or a row of the server dialog.
#pragma once
#include "client/flow/login/server_list_new.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_text.hpp"

struct ServerState : Object {
    CLASS(ServerState, Object);
    FIELD(EmServerState, serverState);
    FIELD(Ref<Sprite>, icon);
};

class DialogSetServerItemCtrl : public Component {
    CLASS(DialogSetServerItemCtrl, Component);

public:
    void SetItemInfo(const Ref<ServerItemData_Ours>& server);  // none: shows nothing
    Ref<Sprite> GetSpriteByServerState(int state);

    FIELD(List<Ref<ServerState>>, m_ServerStates);
    FIELD(Ref<VyUGUITextPro>, serverName);  // templates may lack the name or the icon
    FIELD(Ref<VyUGUIImage>, icon);
};
