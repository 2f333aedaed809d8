// The pictures of one look in one animation, shared by all who wear it.
#pragma once
#include "engine/core/describe.hpp"

class VyAnimFrameInfo : public Object {
    CLASS(VyAnimFrameInfo, Object);

public:
    int Length() const;

    FIELD(List<std::string>, atlas);   // bundle, "+", name
    FIELD(List<std::string>, frames);  // sprites, in playing order
    FIELD(bool, flipX);
    FIELD(std::string, layer);  // "frame:rank;frame:rank"
};
