/*
 * Adds the script-facing classes to Names, where VyLuaHelper::GetType finds a class by its name
 * and HotfixCfg::by_property lists them. A class left out here is missing from both.
 */
#include "client/classes.hpp"
#include "client/content/lua/lua_data_host_caller.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "client/content/lua/lua_queue.hpp"
#include "engine/core/names.hpp"

void addContentLuaClasses() {
    Names::add<GameExtendForLua, GameHelperForLua, HotfixCfg, LuaDataHostCaller, LuaGuildDataHostCaller, LuaQueue,
               LuaUpdate, VyLuaBaseFileLoader, VyLuaEngine, VyLuaFileManager, VyLuaHelper>();
}
