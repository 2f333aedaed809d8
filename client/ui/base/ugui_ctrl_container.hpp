// Controls by name for anything that is neither a dialog nor a tab panel.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"

class VyUGUICtrlContainer : public Component {
    CLASS(VyUGUICtrlContainer, Component);

public:
    using Controls = Dict<std::string, Ref<VyUGUI::VyUGUICtrlBase>>;
    void Init();
    /// Nothing for an unknown name; ready to use.
    Ref<VyUGUI::VyUGUICtrlBase> GetCtrlByName(const std::string& ctrlName);

private:
    FIELD(Controls, m_ctrlDic);
};
