#include "load_game_const_msg.hpp"

DESCRIBE(LoadGameConstMsg::GameConstData) {}

DESCRIBE(LoadGameConstMsg) {
    METHODS(GetGameConstText);
    READONLY(Instance, Instance);
}

std::string LoadGameConstMsg::GetGameConstText(int id) {
    HOT(GetGameConstText, id);
    logOnce("LoadGameConstMsg::GetGameConstText isn't built yet");
    return {};
}
