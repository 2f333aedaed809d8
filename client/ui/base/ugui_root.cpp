#include "ugui_root.hpp"

DESCRIBE_ALL(VyUGUI::VyUGUIRoot)

namespace VyUGUI {

void VyUGUIRoot::created() { Init(nullptr); }

}  // namespace VyUGUI
