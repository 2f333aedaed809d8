/*
 * Shows one web page at a time over the game, placed by its distances from the window's edges. A
 * call with a rectangle first turns it into four margins through its canvas and then goes on to
 * the call with margins, which takes down the last page before it makes the new one. The component
 * is found through a weak reference set on creation, so Instance gives null before that and after
 * it is gone.
 */
#include "web_panel_mgr.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "engine/core/saturated.hpp"
#include "engine/render/window.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(VyWebPanelMgr) {
    OVERLOAD(OpenUrl, const std::string&, const std::string&, const Ref<RectTransform>&);
    OVERLOAD(OpenUrl, const std::string&, int, int, int, int);
    READONLY(Instance, Instance);
}

Ref<VyWebPanelMgr> VyWebPanelMgr::Instance() {
    HOT_STATIC(Instance);
    return instance_.get();
}
void VyWebPanelMgr::construct() {
    HOT(construct);
    width = theWindow().width();
    height = theWindow().height();
}
void VyWebPanelMgr::created() {
    HOT(created);
    instance_ = this;
}
void VyWebPanelMgr::destroyed() {
    HOT(destroyed);
    // The page is shown over the game by a view of its own, so it is taken down together with the
    // component.
    StopUrl();
}

void VyWebPanelMgr::OpenUrl(const std::string& url, const std::string& scheme, const Ref<RectTransform>& ref_RectTrm) {
    HOT_OVERLOAD(OpenUrl, url, scheme, ref_RectTrm);
    // Zeros are what remains when NextFrameRect finds no rectangle or canvas, and they make the
    // page fill the window.
    int top = 0, bottom = 0, left = 0, right = 0;
    NextFrameRect(ref_RectTrm, top, bottom, left, right);
    OpenUrl(url, top, bottom, left, right);
}
void VyWebPanelMgr::OpenUrl(const std::string& url, int top, int bottom, int left, int right) {
    HOT_OVERLOAD(OpenUrl, url, top, bottom, left, right);
    StopUrl();
    const Vector2 screen = theWindow().size();
    page_ = newWebView()();
    // Left, bottom, right and top edges, with y counted upwards. In a window of 1000 by 600,
    // margins of top 50, bottom 20, left 10 and right 30 give 10, 20, 970 and 550.
    page_->show({static_cast<float>(left), static_cast<float>(bottom), screen.x - static_cast<float>(right),
                 screen.y - static_cast<float>(top)});
    page_->load(url);
}
void VyWebPanelMgr::StopUrl() {
    HOT(StopUrl);
    if (page_) page_->hide();
    // Letting go of the page makes a second call do nothing.
    page_ = nullptr;
}

void VyWebPanelMgr::NextFrameRect(const Ref<RectTransform>& rtf, int& top, int& bottom, int& left, int& right) {
    HOT(NextFrameRect, rtf, top, bottom, left, right);
    const Ref<Canvas> canvas = rtf ? Canvas::around(*rtf->object()) : nullptr;
    if (!canvas) return;
    // Corners run clockwise from the bottom left: 0 bottom left, 1 top left, 2 top right, 3 bottom
    // right.
    const List<Vector3> corners = rtf->worldCorners();
    const Vector2 bottomLeft = canvas->toScreen(corners[0]);
    const Vector2 topLeft = canvas->toScreen(corners[1]);
    const Vector2 bottomRight = canvas->toScreen(corners[3]);
    left = saturated<int>(topLeft.x);
    // Screen y grows upwards, so the top margin is what is left above the edge: 600 high with the
    // edge at 550 gives 50.
    top = height - saturated<int>(topLeft.y);
    right = width - saturated<int>(bottomRight.x);
    bottom = saturated<int>(bottomLeft.y);
}
void VyWebPanelMgr::ResetParamInner() {
    HOT(ResetParamInner);
    const auto tools = VyUGUITools::Instance();
    // Until the dialogs' layer exists this returns without setting isInit, so a later call can
    // still measure it.
    if (isInit || !tools || !tools->rectDialog) return;
    const Vector2 size = tools->rectDialog->size();
    width = saturated<int>(size.x);
    height = saturated<int>(size.y);
    isInit = true;
}
