/*
 * Announces the login stage once it has loaded and picks one way into the login.
 */
#include "login_scene.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/messenger.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/platform/sdk/sdk_function.hpp"

DESCRIBE(LoginScene) { READONLY(SceneType, SceneType); }

EnumSceneType LoginScene::SceneType() const {
    HOT(SceneType);
    return EnumSceneType::LOGIN_STAGE;
}
void LoginScene::Init(const Ref<MapInfo>& mapInfo, bool isDeep) {
    HOT(Init, mapInfo, isDeep);
    // Passes true whatever the caller said, so bDeepLoadScene is set on this stage even after a
    // shallow change.
    BaseScene::Init(mapInfo, true);
}
void LoginScene::OnLoadingCompleted(bool isDeep) {
    HOT(OnLoadingCompleted, isDeep);
    BaseScene::OnLoadingCompleted(isDeep);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::OnSceneAllReady);
    const auto sdk = SDKFunction::Instance();
    // The order decides: the way back to the role selection wins over both SDK states, and the SDK
    // is initialised only when none of the three is set.
    if (UserInfo::Instance()->m_bGoToSelectRole) VyConnecter::Instance()->ConnectLoginServer();
    else if (sdk->isSDKLogin) sdk->ShowLoginDialog(false);
    else if (sdk->isSwitchAcount) sdk->SwitchAcount();
    else sdk->Init();
}
