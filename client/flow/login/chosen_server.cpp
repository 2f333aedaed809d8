/*
 * Checks that a chosen server's host can be found, stores the choice for the login and answers the
 * caller. The lookup runs as background work, while a frame routine waits for it and does the
 * storing, the message and the answer.
 */
#include "chosen_server.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/content/update/code_update_mgr.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/loading/show_message_mgr.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/platform/settings/sdk_data_manager.hpp"
#include "client/platform/web/www_post_server.hpp"
#include "engine/assets/work.hpp"
#include "engine/core/text.hpp"

void storeServer(const ChosenServer& server) {
    const auto stored = PlayerPreference::Instance();
    const auto sdk = SDKDataManager::Instance();
    stored->set_theQID(server.zone);
    stored->set_theTID(server.trueId);
    stored->set_theIP(server.address);
    stored->set_thePort(server.port);
    stored->set_thePF(sdk->identifier + "*" + sdk->version);
    UserInfo::Instance()->m_ServerName = server.name;
    UserInfo::Instance()->m_strTradeID = server.tradeId;
    // Last, when all the stored values are in place.
    VyConnecter::UseStoredLogin();
}

void rememberServer(const ChosenServer& server, const Callback<void(bool)>& answer) {
    // Shared by the work and the routine, as both outlive this call; it is read only after the
    // work is done.
    const auto isKnown = std::make_shared<bool>();
    const auto search = startWork(  // it may take seconds
        [isKnown, host = server.address] { *isKnown = !WWWPostServer::lookUp(host).empty(); });
    FrameEvent::Instance()->object()->startRoutine([=, isLater = false]() mutable {
        // The first step never answers, so the caller gets its answer in a later frame even if the
        // lookup is quick.
        const bool mayAnswer = isLater && search->isDone();
        isLater = true;
        if (!mayAnswer) return Wait::nextFrame();
        if (*isKnown) storeServer(server);  // with the host's name: each of its addresses will be tried
        else VyShowMessageMgr::ShowMe({}, "无法连接服务器，请返回重试！");
        answer(*isKnown);
        return Wait::done();
    });
}

bool isContentHere() {
    const auto loader = ResourceLoader::Get();
    // When this is false there is a CodeUpdateMgr, so callers may use it without a test.
    return !CodeUpdateMgr::Get() || (loader && (loader->LOCAL_RES || loader->EDITOR_MODEL));
}

std::string contentVersion(const std::string& cdn) {
    const auto parts = split(cdn, '/');
    // "a/b/c" gives "b"; with fewer than three parts, as in "a/b", the whole text comes back.
    return parts.size() > 2 ? std::string(parts[parts.size() - 2]) : cdn;
}
