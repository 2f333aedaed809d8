// Where the chat may send somebody who taps on a place.
#pragma once
#include "engine/core/describe.hpp"

class ChatTransLateData : public Object {
    CLASS(ChatTransLateData, Object);

public:
    FIELD(int, MapId, "MapId");
    FIELD(std::string, MapName, "MapName");
    FIELD(bool, bCanSendPos, "bCanSendPos");
    FIELD(bool, bTranslateToNpc, "bTranslateToNpc");
    FIELD(int, TransLateMapId, "TransLateMapId");
    FIELD(int, TransLateMapX, "TransLateMapX");
    FIELD(int, TransLateMapY, "TransLateMapY");
    FIELD(int, NpcId, "NpcId");
};
