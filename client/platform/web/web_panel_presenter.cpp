/*
 * Lays a web view over the screen area that a RectTransform covers. LoadUrl keeps the address,
 * makes a new view with its handlers and loads the page; from then on lateUpdate measures the
 * rectangle and moves, shows or hides the view. isOpen_ says whether a page is wanted, shownAt_
 * where it was last put, empty while it is hidden. Code that hides the view has to empty shownAt_
 * too, or lateUpdate would take the view for shown.
 */
#include "web_panel_presenter.hpp"
#include "engine/device/device.hpp"
#include "engine/scene/scene_object.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(WebPanelPresenter) {
    READONLY(m_WebPanel, m_WebPanel);
    READONLY(m_Url, m_Url);
}

Ref<WebView> WebPanelPresenter::m_WebPanel() const {
    HOT(m_WebPanel);
    return view_;
}
std::string WebPanelPresenter::m_Url() const {
    HOT(m_Url);
    return url_;
}

// The order matters: OnLoaded reads url_ and gives up without a view. A repeated address gets a
// fresh view as well.
void WebPanelPresenter::LoadUrl(const std::string& url) {
    HOT(LoadUrl, url);
    url_ = url;
    CreateWebPanel();
    OnLoaded();
}
void WebPanelPresenter::CreateWebPanel() {
    HOT(CreateWebPanel);
    // m_WebPanel hands the view out, so somebody else may keep the old one alive after it is
    // replaced here.
    if (view_) view_->hide();
    // Otherwise an unchanged rectangle would equal the old record, and lateUpdate would leave the
    // new view hidden.
    shownAt_ = {};
    const Ref<WebView> view = view_ = newWebView()();
    view->waitingText = "加载中...";
    view->backKeyGoesBack = view->scrollBars = false;
    for (const std::string_view scheme : paymentApplications) view->schemes.add(std::string(scheme));
    // The view belongs to this component: neither may keep the other.
    const auto page = [self = Weak(this), view = Weak(view)](auto method) {
        // Copies both weak references into the handler and puts the view before the event's own
        // arguments. Once the component is gone, an event does nothing.
        return [=](const auto&... what) {
            if (self) return ((*self.get()).*method)(view.get(), what...);
        };
    };
    view->started.add(page(&WebPanelPresenter::OnPageStarted));
    view->finished.add(page(&WebPanelPresenter::OnPageFinished));
    view->failed.add(page(&WebPanelPresenter::OnPageErrorReceived));
    view->linked.add(page(&WebPanelPresenter::OnMessageReceived));
    // This one must give an answer, which page can't do for a missing component: then the view may
    // close.
    view->mayClose = [self = Weak(this), view = Weak(view)] { return !self || self->OnShouldClose(view.get()); };
}
void WebPanelPresenter::OnLoaded() {
    HOT(OnLoaded);
    if (!view_) return;
    view_->load(url_);
    isOpen_ = true;
    // Shows the page at once instead of at the next update; place() needs isOpen_ to be set by
    // now.
    lateUpdate();
}
void WebPanelPresenter::OnReLoaded() {
    HOT(OnReLoaded);
    // An empty shownAt_ means that the page is closed or out of sight, and then nothing is
    // reloaded.
    if (view_ && shownAt_) view_->reload();
}
// Keeps view_ and url_, so OnLoaded can open the same page again.
void WebPanelPresenter::OnClose() {
    HOT(OnClose);
    isOpen_ = false;
    shownAt_ = {};
    if (!view_) return;
    view_->hide();
    view_->cleanCache();
}

// ---- What happens in the page ----

void WebPanelPresenter::log(const std::string& what) const {
    if (m_bShowLog) logInfo("WebPanelPresenter: " + what);
}
void WebPanelPresenter::OnPageStarted(const Ref<WebView>& webView, const std::string& url) {
    HOT(OnPageStarted, webView, url);
    log("started " + url);
}
void WebPanelPresenter::OnPageFinished(const Ref<WebView>& webView, int statusCode, const std::string& url) {
    HOT(OnPageFinished, webView, statusCode, url);
    log("finished " + url + ", status " + std::to_string(statusCode));
}
void WebPanelPresenter::OnPageErrorReceived(const Ref<WebView>& webView, int errorCode,
                                            const std::string& errorMessage) {
    HOT(OnPageErrorReceived, webView, errorCode, errorMessage);
    log("error " + std::to_string(errorCode) + ", " + errorMessage);
    constexpr int isUnreachable = -2;
    // Other errors are only logged and leave the page open.
    if (errorCode == isUnreachable) OnClose();
}
void WebPanelPresenter::OnKeyCodeReceived(const Ref<WebView>& webView, int keyCode) {
    HOT(OnKeyCodeReceived, webView, keyCode);
    log("key " + std::to_string(keyCode));
    constexpr int back = 4;
    if (keyCode == back) OnClose();
}
void WebPanelPresenter::OnMessageReceived(const Ref<WebView>& webView, const std::string& message) {
    HOT(OnMessageReceived, webView, message);
    ReceivedSchemeMessage(webView, message);
    log("message " + message);
}
void WebPanelPresenter::ReceivedSchemeMessage(const Ref<WebView>& webView, const std::string& message) {
    HOT(ReceivedSchemeMessage, webView, message);
    for (const std::string_view application : paymentApplications)
        if (message.starts_with(std::string(application) + "://")) return theDevice().openAddress(message);
}
bool WebPanelPresenter::OnShouldClose(const Ref<WebView>& webView) {
    HOT(OnShouldClose, webView);
    webView->cleanCache();
    return true;
}

// ---- Its place ----

std::optional<Area> WebPanelPresenter::place() const {
    const Ref<RectTransform> rect = m_WebPanelRectTransform;
    if (!isOpen_ || !rect || !rect->object()->isActive()) return {};
    const Ref<Canvas> canvas = Canvas::around(*rect->object());
    if (!canvas) return {};
    // Grows from nothing to the box around the corners: (10,20), (10,60), (90,60) and (90,20) give
    // 10 to 90 across and 20 to 60 up. A turned rectangle gets its bounding box.
    Area around = Area::nothing();
    for (const Vector3 corner : rect->worldCorners()) {
        const Vector2 point = canvas->toScreen(corner);
        around.include(point.x, point.y);
    }
    return around;
}
void WebPanelPresenter::lateUpdate() {
    HOT(lateUpdate);
    const std::optional<Area> now = place();
    // Two empty places count as equal, so a hidden view isn't hidden again in each frame.
    if (now == shownAt_ || !view_) return;
    shownAt_ = now;
    if (now) view_->show(*now);
    else view_->hide();
}
// Unlike OnClose, this leaves isOpen_ as it is.
void WebPanelPresenter::disabled() {
    HOT(disabled);
    shownAt_ = {};  // so that the page appears again with its dialog
    if (view_) view_->hide();
}
void WebPanelPresenter::destroyed() {
    HOT(destroyed);
    view_ = nullptr;
}
