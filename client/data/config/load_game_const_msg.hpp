// Constants that are texts, by number.
#pragma once
#include "client/foundation/singleton.hpp"

class LoadGameConstMsg : public SingletonTemplate<LoadGameConstMsg> {
    CLASS(LoadGameConstMsg, SingletonTemplate<LoadGameConstMsg>);

public:
    class GameConstData : public Object {
        CLASS(GameConstData, Object);

    public:
        FIELD(int, id, "id");
        FIELD(std::string, str, "str");
        FIELD(std::string, des, "des");
    };

    std::string GetGameConstText(int id);  // empty when there is none
};
