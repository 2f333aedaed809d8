/*
 * Enters EngineWebMgr in Names, as the class list for web content.
 */
#include "client/classes.hpp"
#include "client/content/web/engine_web_mgr.hpp"
#include "engine/core/names.hpp"

void addContentWebClasses() { Names::add<EngineWebMgr>(); }
