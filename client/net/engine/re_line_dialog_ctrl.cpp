#include "re_line_dialog_ctrl.hpp"
#include "client/foundation/timer.hpp"
#include "engine/scene/scene_object.hpp"

DESCRIBE(VyReLineDialogCtrl) {
    METHODS(created, ShowMe);
    READONLY(_Instance, _Instance);
}

Ref<VyReLineDialogCtrl> VyReLineDialogCtrl::_Instance() {
    HOT_STATIC(_Instance);
    return instance_.get();
}
void VyReLineDialogCtrl::created() {
    HOT(created);
    instance_ = this;
}
void VyReLineDialogCtrl::ShowMe(bool value) {
    HOT(ShowMe, value);
    logOnce("VyReLineDialogCtrl::ShowMe isn't built yet");
}
