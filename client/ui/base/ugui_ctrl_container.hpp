// Controls by name for anything that is neither a dialog nor a tab panel.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/ui/base/controls_by_name.hpp"

class VyUGUICtrlContainer : public Component {
    CLASS(VyUGUICtrlContainer, Component);

public:
    void Init();
    /// Nothing for an unknown name; ready to use.
    Ref<VyUGUI::VyUGUICtrlBase> GetCtrlByName(const std::string& ctrlName);
    void created() override;

private:
    FIELD(ControlsByName, m_ctrlDic);
};
