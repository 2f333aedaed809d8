#include "ugui_root.hpp"

DESCRIBE(VyUGUI::VyUGUIRoot) { METHODS(created); }

namespace VyUGUI {

void VyUGUIRoot::created() {
    HOT(created);
    Init(nullptr);
}

}  // namespace VyUGUI
