// Web pages over the game.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/device/web_view.hpp"
#include "engine/ui/rect_transform.hpp"

class VyWebPanelMgr : public Component {
    CLASS(VyWebPanelMgr, Component);

public:
    static Ref<VyWebPanelMgr> Instance();
    void construct();

    /// Over the rectangle; without one, over the whole screen. One page at a time: it takes the last one's place.
    void OpenUrl(const std::string& url, const std::string& scheme, const Ref<RectTransform>& ref_RectTrm);
    /// With this many pixels free at each edge.
    void OpenUrl(const std::string& url, int top, int bottom, int left, int right);
    void StopUrl();
    /// How far the rectangle's edges are from the screen's. Without a canvas around it nothing changes.
    void NextFrameRect(const Ref<RectTransform>& rtf, int& top, int& bottom, int& left, int& right);
    /// Once: measures from the edges of the dialogs' layer instead.
    void ResetParamInner();

    void created() override;
    void destroyed() override;

private:
    FIELD(int, width);  // what the right and upper margins are measured from
    FIELD(int, height);
    FIELD(bool, isInit);
    Ref<WebView> page_;
    static inline Weak<VyWebPanelMgr> instance_;
};
