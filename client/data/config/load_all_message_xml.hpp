// The texts that players read, by number.
#pragma once
#include "client/foundation/singleton.hpp"

class LoadAllMessageXML : public SingletonTemplate<LoadAllMessageXML> {
    CLASS(LoadAllMessageXML, SingletonTemplate<LoadAllMessageXML>);

public:
    class AllMessageData : public Object {
        CLASS(AllMessageData, Object);

    public:
        FIELD(int, id, "id");
        FIELD(std::string, str, "str");
        FIELD(std::string, des, "des");
    };

    /// With spaces that no line breaks at; empty when there is none.
    std::string GetAllMessageText(int id);
    bool openBoxNeedYuanbao(const std::string& itemid);

    FIELD(std::optional<List<std::string>>, itemUseIdList);
};
