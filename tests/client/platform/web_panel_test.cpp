/*
 * Checks where web pages are placed and how they follow the dialog they belong to. The fixture
 * replaces the maker of web views, so that opening a page yields a FakeView that writes each call
 * into its log and remembers the area it was shown in. Tests act through the panel manager or a
 * presenter, then play the view's own events, `failed` and `linked`, and look at the log or at the
 * addresses handed to the device.
 */
#include "client/platform/web/web_panel_mgr.hpp"
#include "client/platform/web/web_panel_presenter.hpp"
#include "engine/device/device.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/ui_test.hpp"

namespace {

struct FakeView : WebView {
    CLASS(FakeView, WebView);
    void load(const std::string& address) override { log += "load " + address + " "; }
    void reload() override { log += "reload "; }
    void show(const Area& place) override {
        log += "show ";
        shown = place;
    }
    void hide() override { log += "hide "; }
    void cleanCache() override { log += "clean "; }
    std::string log;
    Area shown;
};
DESCRIBE(FakeView) {}

class WebPanelTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        // `view` is the newest view made; a test that needs an older one has to keep its own
        // reference.
        newWebView() = [this]() -> Ref<WebView> { return view = make<FakeView>(); };
        theDevice().openAddress = [this](const std::string& address) { opened += address + " "; };
    }
    void TearDown() override {
        newWebView() = maker_;
        theDevice().openAddress = open_;
        UiTest::TearDown();
    }
    Ref<FakeView> view;
    std::string opened;

private:
    // Both originals are copied while the fixture is constructed, which is before SetUp replaces
    // them.
    const Callback<Ref<WebView>()> maker_ = newWebView();
    const Callback<void(std::string)> open_ = theDevice().openAddress;
};

TEST_F(WebPanelTest, LiesOverARectangleOrTheWholeScreen) {
    const auto pages = make<SceneObject>("pages")->add<VyWebPanelMgr>();
    // 50 pixels from the left, 100 from the top, 30 from the right, 20 from the bottom
    const auto panel = add<Image>("panel", {650, 320}, {1200, 600});
    frames(1);
    int top = 0, bottom = 0, left = 0, right = 0;
    // On the 1280 x 720 screen the panel covers x from 650 - 600 = 50 to 1250 and y from 320 - 300
    // = 20 to 620. That leaves 1280 - 1250 = 30 on the right and 720 - 620 = 100 at the top.
    pages->NextFrameRect(rectOf(panel), top, bottom, left, right);
    EXPECT_EQ((std::vector{top, bottom, left, right}), (std::vector{100, 20, 50, 30}));
    pages->OpenUrl("http://a", "", rectOf(panel));
    EXPECT_EQ(view->shown, (Area{50, 20, 1250, 620}));

    const Ref<FakeView> first = view;
    // Without a rectangle the page fills the screen. The earlier view is hidden, as its log shows.
    pages->OpenUrl("http://b", "", nullptr);
    EXPECT_EQ(first->log, "show load http://a hide ");
    EXPECT_EQ(view->shown, (Area{0, 0, 1280, 720}));
}

TEST_F(WebPanelTest, FollowsItsDialog) {
    const auto panel = add<Image>("panel", {640, 360}, {200, 100});
    const auto presenter = panel->object()->add<WebPanelPresenter>();
    presenter->m_WebPanelRectTransform = rectOf(panel);
    frames(1);
    presenter->LoadUrl("http://a");
    EXPECT_EQ(view->shown, (Area{540, 310, 740, 410}));
    rectOf(panel)->setAnchoredPosition({640, 460});
    frames(2);
    EXPECT_EQ(view->shown, (Area{540, 410, 740, 510}));
    panel->object()->setActive(false);
    panel->object()->setActive(true);
    frames(1);
    // The second show comes from moving the panel, the hide and the last show from switching it
    // off and on.
    EXPECT_EQ(view->log, "load http://a show show hide show ");

    view->log.clear();
    view->failed(-1, "");
    EXPECT_EQ(view->log, "");
    // Error -1 leaves the page alone, whereas -2 hides it and cleans the cache.
    view->failed(-2, "");
    frames(1);
    EXPECT_EQ(view->log, "hide clean ");
    view->log.clear();
    panel->object()->destroyNow();
    EXPECT_EQ(view->log, "hide ");
    view->linked("weixin://pay");  // nobody listens any more
    EXPECT_EQ(opened, "");
}

TEST_F(WebPanelTest, OpensPaymentAppsOnly) {
    const auto presenter = make<SceneObject>("page")->add<WebPanelPresenter>();
    presenter->LoadUrl("http://a");
    // The scheme must match exactly, in lower case and followed by "://", so only the first two
    // links are opened.
    for (const char* link :
         {"weixin://pay?a=1", "alipays://x", "WeiXin://pay", "http://weixin", "weixin", "alipayx://"})
        view->linked(link);
    EXPECT_EQ(opened, "weixin://pay?a=1 alipays://x ");
}

}  // namespace
