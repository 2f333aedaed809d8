/*
 * Passes the events of a dialog on to callbacks that a Lua script has set. create has to come
 * before Init, because Init already calls onInit. Init and ShowDlg do the base class's part first,
 * while destroyed tells the script before the base class.
 */
#include "ugui_dialog_lua.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "engine/scene/application.hpp"

DESCRIBE(VyUGUIDialogLua) { OVERLOAD(ShowDlg, bool, bool, bool); }

/// Defined once in each script environment.
static constexpr const char* factory = R"(
function GFuncLuaDialogCreate(dialog)
    local name = dialog.dlgName
    require(name)
    assert(_ENV[name], name .. " defines no class of that name")():OnCreate(dialog)
end
)";

void VyUGUIDialogLua::create() {
    HOT(create);
    // The script uses dlgName both as the module to require and as the class to look up, so the
    // name must be set by now.
    VyLuaEngine::Instance()->LoadStringAndExecuteFunction("GFuncLuaDialogCreate", factory, {Value(Ref(this))});
}
void VyUGUIDialogLua::Clear() {
    HOT(Clear);
    onInit = nullptr;
    onShowDlg = nullptr;
    onChangeScene = nullptr;
    onChangeMap = nullptr;
    onDestroy = nullptr;
}
void VyUGUIDialogLua::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    if (onInit) onInit(this);
}
void VyUGUIDialogLua::ShowDlg(bool bShow, bool havsSound, bool isAutoTaskOnCloseHaveGuide) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound, isAutoTaskOnCloseHaveGuide);
    VyUGUIDialogBase::ShowDlg(bShow, havsSound, isAutoTaskOnCloseHaveGuide);
    if (onShowDlg) onShowDlg(bShow, havsSound);
}
void VyUGUIDialogLua::OnChangeScene() {
    HOT(OnChangeScene);
    if (onChangeScene) onChangeScene();
}
void VyUGUIDialogLua::OnChangeMap() {
    HOT(OnChangeMap);
    if (onChangeMap) onChangeMap();
}
void VyUGUIDialogLua::destroyed() {
    HOT(destroyed);
    if (onDestroy) {
        // A failing script is caught here, so the clearing and the base class's end still follow.
        if (!theApplication().isQuitting()) guarded(dlgName + "'s end", onDestroy);  // else the scripts may have ended
        Clear();
    }
    VyUGUIDialogBase::destroyed();
}
