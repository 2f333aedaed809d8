// The login screen of players whose channel has logged them in: notices, the choice of a server, the way into the game.
#pragma once
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class Dialogfuwuqixuanzexin : public VyUGUI::VyUGUIDialogBase {
    CLASS(Dialogfuwuqixuanzexin, VyUGUI::VyUGUIDialogBase);

public:
    void SetGongGaoNotice();  // shows the notices that VyServerListNew has
    void InitUI();            // chooses a server
};
