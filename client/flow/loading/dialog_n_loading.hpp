// The loading screen: a bar that climbs one percent after the other towards what is reported to it.
#pragma once
#include "client/flow/loading/dialog_loading_base.hpp"
#include "client/flow/loading/loading_com_pos_update.hpp"

class VyUGUIImage;
class VyUGUITextPro;

class DialogNLoading : public DialogLoadingBase {
    CLASS(DialogNLoading, DialogLoadingBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    void ShowLoading(const Callback<void()>& onSceneLoad, const Callback<void()>& onLoad) override;
    void UpdateProgressBar(float progress, bool value) override;
    void SetTips(const std::string& tips);
    void Unload();  // does nothing: there to be patched
    void update() override;

    FIELD(Ref<VyUGUITextPro>, labPercent);
    FIELD(Ref<VyUGUITextPro>, labTips);
    FIELD(Ref<VyUGUIImage>, imgProgress);
    FIELD(Ref<VyUGUIImage>, imgBG);
    FIELD(Ref<LoadingComPosUpdate>, ctrl);
    FIELD(List<float>, m_ProgressQueue);    // reported, 0 to 1, waiting to be climbed to
    FIELD(std::optional<int>, toProgress);  // percent
    FIELD(int, displayProgress);

private:
    void SetProgress(int per);
    void takeNextTarget();
    void targetReached();
};
