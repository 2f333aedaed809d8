// The canvases that all of the interface stands on.
#pragma once
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "engine/scene/scene_object.hpp"

namespace VyUGUI {

class VyUGUIRoot : public VyUGUIFrameBehaviour {
    CLASS(VyUGUIRoot, VyUGUIFrameBehaviour);

public:
    FIELD(Weak<SceneObject>, gmobjCanvas2D);  // dialogs; it may be the root's own object
    FIELD(Weak<SceneObject>, gmobjCanvas3D);
    FIELD(Ref<Transform>, transHUDRoot);  // names over figures, and what floats up from them

    void created() override;
};

}  // namespace VyUGUI
