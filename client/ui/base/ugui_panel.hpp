// A part of a dialog that carries the sound of its opening.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"

namespace VyUGUI {

class VyUGUIPanel : public VyUGUICtrlBase {
    CLASS(VyUGUIPanel, VyUGUICtrlBase);

public:
    FIELD(int, nSoundID);         // 0: none
    FIELD(bool, isKillOldSound);  // its sound ends the one that still plays
    VyUGUICtrlType ctrlType() const override;
};

}  // namespace VyUGUI
