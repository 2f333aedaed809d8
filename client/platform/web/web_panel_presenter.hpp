// A web page in a dialog's rectangle.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/device/web_view.hpp"
#include "engine/ui/rect_transform.hpp"

class WebPanelPresenter : public Component {
    CLASS(WebPanelPresenter, Component);

public:
    FIELD(Ref<RectTransform>, m_WebPanelRectTransform);
    FIELD(bool, m_bShowLog);
    // Not what templates may set: content chooses no page.
    Ref<WebView> m_WebPanel() const;
    std::string m_Url() const;

    void LoadUrl(const std::string& url);
    void CreateWebPanel();
    void OnLoaded();
    void OnReLoaded();
    void OnClose();

    // ---- What happens in the page ----
    void OnPageStarted(const Ref<WebView>& webView, const std::string& url);
    void OnPageFinished(const Ref<WebView>& webView, int statusCode, const std::string& url);
    void OnPageErrorReceived(const Ref<WebView>& webView, int errorCode, const std::string& errorMessage);
    void OnKeyCodeReceived(const Ref<WebView>& webView, int keyCode);  // for scripts: nobody else calls it
    void OnMessageReceived(const Ref<WebView>& webView, const std::string& message);
    /// Links to payment applications open them.
    void ReceivedSchemeMessage(const Ref<WebView>& webView, const std::string& message);
    bool OnShouldClose(const Ref<WebView>& webView);

    void lateUpdate() override;
    void disabled() override;
    void destroyed() override;

private:
    void log(const std::string& what) const;
    std::optional<Area> place() const;

    Ref<WebView> view_;
    std::string url_;
    bool isOpen_ = false;
    std::optional<Area> shownAt_;
};
