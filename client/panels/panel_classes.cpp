#include "client/classes.hpp"
#include "client/panels/chat_trans_late_data.hpp"
#include "engine/core/names.hpp"

void addPanelClasses() { Names::add<ChatTransLateData>(); }
