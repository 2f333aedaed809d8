#include "ugui_dialog_lua.hpp"

DESCRIBE(VyUGUIDialogLua) { METHODS(Clear); }

void VyUGUIDialogLua::Clear() {
    HOT(Clear);
    onInit = nullptr;
    onShowDlg = nullptr;
    onChangeScene = nullptr;
    onChangeMap = nullptr;
    onDestroy = nullptr;
}
