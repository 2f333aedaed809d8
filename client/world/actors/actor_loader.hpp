// The pictures of actors, kept while they are used.
#pragma once
#include "engine/core/describe.hpp"

class VyActorLoader : public Object {
    CLASS(VyActorLoader, Object);

public:
    static void ClearAllRes();
};
