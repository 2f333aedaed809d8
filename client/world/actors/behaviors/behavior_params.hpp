// What a request to an actor says besides what to do.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "engine/core/describe.hpp"

class BehaviorParams : public Object {
    CLASS(BehaviorParams, Object);

public:
    /// From the pool, with its old values: set every one that is needed.
    static Ref<BehaviorParams> GetMe();
    void Dispose();

    FIELD(int, actionID);      // of an attack
    FIELD(int, skillDir);      // EFaceDir
    FIELD(bool, doDeadth);     // a dying actor falls; else it lies there already
    FIELD(bool, bSwitchStep);  // the other foot is next
    FIELD(bool, bForceIdle);
    FIELD(std::string, audioFile);
    FIELD(emMoveType, moveType);
};
