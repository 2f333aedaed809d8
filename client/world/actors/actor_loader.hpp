// The pictures of actors, kept while they are used.
#pragma once
#include "engine/core/describe.hpp"

class VyActorLoader : public Object {
    CLASS(VyActorLoader, Object);

public:
    static void ClearAllRes();
};

/// What stands before what among the actors.
class Vy3DModelLayerMgr : public Object {
    CLASS(Vy3DModelLayerMgr, Object);

public:
    static void ClearData();
};
