/*
 * Passes each address to the system's browser and draws nothing itself. The maker is handed out by
 * reference, so assigning to it replaces the kind of view made from then on.
 */
#include "web_view.hpp"
#include "device.hpp"

namespace {

class BrowserPage : public WebView {
    CLASS(BrowserPage, WebView);

public:
    void load(const std::string& address) override {
        address_ = address;
        theDevice().openAddress(address);
    }
    void reload() override { load(address_); }
    void show(const Area&) override {}
    void hide() override {}
    void cleanCache() override {}

private:
    std::string address_;
};
DESCRIBE_UNNAMED(BrowserPage) {}

}  // namespace

DESCRIBE_UNNAMED(WebView) {}

Callback<Ref<WebView>()>& newWebView() {
    static auto& maker = *new Callback<Ref<WebView>()>([] { return make<BrowserPage>(); });
    return maker;
}
