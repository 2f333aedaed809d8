// Fights by itself when the player wants it to.
#pragma once
#include "client/foundation/singleton.hpp"

class VyActorBase;

ENUM(emAutoBattleType, int, emNone, emNormal, emTask)

class VyAutoBattleManager : public Singleton<VyAutoBattleManager> {
    CLASS(VyAutoBattleManager, Singleton<VyAutoBattleManager>);

public:
    void Init(bool bDeepLoadScene);
    bool IsAutoBattleState() const;
    void SetAutoBattleState(bool value, bool boShowXFX);
    void SetAutoBattleState(emAutoBattleType autoBattleType);
    void Clear(bool boShowUIState, bool boShowXFX);
    void OnActorDispatched(const Ref<VyActorBase>& actor);  // the player tapped on it
    void ActorMissDo(const Ref<VyActorBase>& actor);        // it has left
    void SetColletState(bool value);

    FIELD(i64, lastDropItemItemID);
    FIELD(bool, isColletState);
};
