/*
 * Registers the root on creation; the base's Init() does no work on the object, so null will do.
 */
#include "ugui_root.hpp"

DESCRIBE(VyUGUI::VyUGUIRoot) {}

namespace VyUGUI {

void VyUGUIRoot::created() {
    HOT(created);
    Init(nullptr);
}

}  // namespace VyUGUI
