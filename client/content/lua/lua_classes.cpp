#include "client/classes.hpp"
#include "client/content/lua/lua_engine.hpp"
#include "client/content/lua/lua_file_manager.hpp"
#include "client/content/lua/lua_helper.hpp"
#include "engine/core/names.hpp"

void addContentLuaClasses() { Names::add<VyLuaEngine, VyLuaFileManager, VyLuaHelper>(); }
