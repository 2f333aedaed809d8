#include "client/classes.hpp"
#include "client/flow/scene_manager.hpp"
#include "engine/core/names.hpp"

void addFlowClasses() { Names::add<BaseScene, EnumSceneType, VySceneManager>(); }
