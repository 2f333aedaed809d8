// Makes other players.
#pragma once
#include "client/world/actors/registry/actor_creater_base.hpp"

// Makes other players and decides which of them are drawn in full. That part is static, list
// included, so it can be called without a creater at hand and is the same for all of them.
class VyNetWorkActorCreater : public VyActorCreaterBase {
    CLASS(VyNetWorkActorCreater, VyActorCreaterBase);

public:
    emMapObjType actorType() const override;
    std::string GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) override;
    EmMapLoadObjType MapLoadObjType() const override;
    u32 GetFeatureID(const Ref<msg::stCretFeature>& feature) override;
    void CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) override;
    static void OnVisible(const Ref<VyActorBase>& actor);
    static void OnDisVisible();
    static void OnForceShow(const Ref<VyActorBase>& actor);  // draws it in full, another player reduced instead
    static bool OneVisibleFromCache();
    static bool OneDisVisibleFromCache();
    static void RefreshNetWorkShowOrNot(const Ref<VyActorBase>& actor, bool isNormalShow);
    static bool IsOutofMaxNum();
    static int CurVisibleNetWorkCount();
    static void ClearData();
    List<Ref<msg::stMapCreateCret>> GetCreateCretList() override;
    static void forget(const Ref<VyActorBase>& actor);

    // Read when an actor arrives: a change doesn't add or drop those who are already there.
    static inline bool isStatisticsZhanShen = false;  // summoned fighters count as players

private:
    // The order matters, since both searches begin with the latest arrival.
    static inline List<Ref<VyActorBase>> m_NetWorkPlayerActorList;  // as they came
};
