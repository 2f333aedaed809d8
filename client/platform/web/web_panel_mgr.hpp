// Web pages over the game, and in a dialog's rectangle.
#pragma once
#include "engine/ui/rect_transform.hpp"

class VyWebPanelMgr : public Component {
    CLASS(VyWebPanelMgr, Component);

public:
    static Ref<VyWebPanelMgr> Instance();

    /// Over the rectangle; without one, over the whole screen.
    void OpenUrl(const std::string& url, const std::string& scheme, const Ref<RectTransform>& ref_RectTrm);
    /// With this many pixels free at each edge.
    void OpenUrl(const std::string& url, int top, int bottom, int left, int right);
    void StopUrl();
    void NextFrameRect(const Ref<RectTransform>& rtf, int& top, int& bottom, int& left, int& right);
    void ResetParamInner();

    void created() override;

private:
    static inline Weak<VyWebPanelMgr> instance_;
};

class WebPanelPresenter : public Component {
    CLASS(WebPanelPresenter, Component);

public:
    FIELD(Ref<RectTransform>, m_WebPanelRectTransform);
    FIELD(bool, m_bShowLog);

    void LoadUrl(const std::string& url);
    void CreateWebPanel();
    void OnLoaded();
    void OnReLoaded();
    void OnClose();

private:
    FIELD(std::string, m_Url);
};
