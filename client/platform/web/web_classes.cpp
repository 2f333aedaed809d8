/*
 * Registers the web requests, their data and the web page components with the engine's names.
 */
#include "client/classes.hpp"
#include "client/platform/web/web_panel_mgr.hpp"
#include "client/platform/web/web_panel_presenter.hpp"
#include "client/platform/web/www_post.hpp"
#include "client/platform/web/www_post_requests.hpp"
#include "client/platform/web/www_post_server.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addPlatformWebClasses() {
    Names::add<RequestData, WWWPostPay::OrderInfo, ResponseData, ServerData, ServerItemData, VersionData, VyWebPanelMgr,
               WebPanelPresenter, WWWPost, WWWPostNotice, WWWPostPay, WWWPostRealNameInspect, WWWPostResource,
               WWWPostServer, WWWPostServerOurs>();
    // Being named and being allowed in content are separate steps: of the types listed above, this
    // is the only one that gets both here.
    Content::allow<WebPanelPresenter>();
}
