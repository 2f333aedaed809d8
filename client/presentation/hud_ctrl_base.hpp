// What hangs over an actor: its name, its life.
#pragma once
#include "client/data/player/simp_feature_data.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "engine/scene/component.hpp"

class VyActorBase;

class VyHUDCtrlBase : public Component {
    CLASS(VyHUDCtrlBase, Component);

public:
    virtual void Init(const Ref<VyActorBase>& value);
    virtual void UpdateHUDInfo(SimpFeatureEventType type);
    virtual void OnSelected(bool b);
    virtual void SetVisible(bool visible);
    virtual void SetHpVisible(bool value);
    virtual void OnDispose();
    FIELD(Link<VyActorBase>, actor);
};

class VyActorHUDLoader : public Object {
    CLASS(VyActorHUDLoader, Object);

public:
    using OnLoadOK = Callback<void(u32, u32, Ref<VyHUDCtrlBase>)>;  // the map, the actor, none when it can't be had
    static void HUDLoader(emMapObjType actorType, u32 mapID, u32 tempID, const OnLoadOK& onLoadOK);
    static void HUDUnLoader(const Ref<VyHUDCtrlBase>& ctrl);
};
