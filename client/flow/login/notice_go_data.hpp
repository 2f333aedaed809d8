// Where a link in a notice leads.
#pragma once
#include "engine/core/describe.hpp"

class NoticeGoData : public Object {
    CLASS(NoticeGoData, Object);

public:
    FIELD(int, GotoId, "GotoId");
    FIELD(std::string, FuctionStr, "FuctionStr");
    FIELD(std::string, FuctionTextStr, "FuctionTextStr");
    FIELD(std::string, HrefTextStr, "HrefTextStr");  // what is shown
    FIELD(bool, bLuaOpen, "bLuaOpen");
    FIELD(std::string, TargetJsonText, "TargetJsonText");
};
