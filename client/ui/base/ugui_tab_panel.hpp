// A page that dialogs load into themselves.
#pragma once
#include "client/ui/base/controls_by_name.hpp"

class VyUGUITabPanel : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUITabPanel, VyUGUI::VyUGUICtrlBase);

public:
    FIELD(std::string, tabName);
    FIELD(std::string, abName);  // the bundle it came from
    FIELD(Callback<void()>, onDestroy);
    FIELD(Callback<void(bool)>, OnShow);

    VyUGUI::VyUGUICtrlType ctrlType() const override;
    using VyUGUICtrlBase::Init;
    void Init() override;
    virtual void Show(bool value);
    virtual void OnChangeScene();
    virtual void OnChangeMap();
    /// Nothing for an unknown name; ready to use.
    Ref<VyUGUI::VyUGUICtrlBase> GetCtrlByName(const std::string& ctrlName);

    void created() override;
    void destroyed() override;

private:
    FIELD(ControlsByName, m_ctrlDic);
};
