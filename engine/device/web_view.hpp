// A web page inside the game: over the whole screen, or in the place of a panel.
#pragma once
#include "engine/core/describe.hpp"
#include "engine/render/area.hpp"

class WebView : public Object {
    CLASS(WebView, Object);

public:
    virtual void load(const std::string& address) = 0;
    virtual void reload() = 0;
    /// In pixels of the screen; again whenever the place has moved.
    virtual void show(const Area& place) = 0;
    virtual void hide() = 0;
    virtual void cleanCache() = 0;

    // ---- Set before the first page; pages lie on white ----
    std::string waitingText;      // beside a spinner while a page loads; empty: no spinner
    bool backKeyGoesBack = true;  // to the page before
    bool scrollBars = true;
    List<std::string> schemes;  // links like "weixin://..." that aren't followed but reported by `linked`

    // ---- What happens in it ----
    using PageEvent = Event<int, std::string>;
    Event<std::string> started;  // address
    PageEvent finished;          // status, address
    PageEvent failed;            // number of the error, text
    Event<std::string> linked;   // the whole link
    Callback<bool()> mayClose;   // asked when the player closes the view
};

/// Makes a new one. The desktop's hands its pages to the system's browser, which reports nothing; the program on a
/// phone puts its own maker here.
Callback<Ref<WebView>()>& newWebView();
