// Marks and texts at members.
#pragma once
#include "engine/core/describe.hpp"

/// Marks the members of a web request that its signature covers: FIELD(std::string, game_id, MD5Attribute).
inline constexpr char MD5Attribute[] = "MD5Attribute";

ENUM(StringValueType, int, None, EffPro, FirstActorInfo, SecondActorInfo, ThirdActorInfo)

/// What scripts know of the texts at enumeration members. The client writes TEXT(...) and asks textOf().
class StringValueAttribute : public Object {
    CLASS(StringValueAttribute, Object);

public:
    void construct(const std::string& value, StringValueType type);
    FIELD(std::string, StringValue);
    FIELD(StringValueType, type);
};

/// Compares enumerations as the numbers that scripts see.
class StateTypeCompare : public Object {
    CLASS(StateTypeCompare, Object);

public:
    bool Equals(int x, int y) const;
    int GetHashCode(int obj) const;
};
