// Makes up names for new characters.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/game_values.hpp"

class NameClass : public SingletonTemplate<NameClass> {
    CLASS(NameClass, SingletonTemplate<NameClass>);

public:
    std::string GetRandomName(int sexType);  // emSexType

    // Lists separated by |, from the tables.
    FIELD(std::string, xing);
    FIELD(std::string, nan);
    FIELD(std::string, nv);
    // The same, one by one, as last used.
    FIELD(List<std::string>, listXing);
    FIELD(List<std::string>, listManName);
    FIELD(List<std::string>, listWomenName);
};
