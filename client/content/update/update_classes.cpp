#include "client/classes.hpp"
#include "client/content/update/code_update_mgr.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/content/update/update_ui_mgr.hpp"
#include "engine/core/names.hpp"

void addContentUpdateClasses() { Names::add<CodeUpdateMgr, ContentAddress, ResourceOrCodeUpdateUIMgr, UpdateMgr>(); }
