// A player's pet.
#pragma once
#include "client/foundation/timer.hpp"
#include "client/world/actors/kinds/server_moved_actor.hpp"

// Declares an actor moved by the server that overrides how it is set up, loaded, shown, moved and
// taken off the map, and adds speech of its own. The speaking methods pass their state along in
// three fields: a timer, a speech record and a flag. MonSpeak and OnSpeak can be called directly,
// while UpdateOnSpeak has the sender-and-arguments form of an event handler.
class VyPetActor : public ServerMovedActor {
    CLASS(VyPetActor, ServerMovedActor);

public:
    emMapObjType actorType() const override;
    EmMapLoadObjType loadType() const override;
    void Init(const Ref<VyActorDataBase>& actorData) override;
    void InitCom() override;
    void InitActorDispatcher() override;
    void InitVisible() override;
    void setVisible(bool visible) override;
    std::string GetClouthFeatureRoot() override;  // as a monster's
    void OnLoadOKInit(const Ref<SceneObject>& g) override;
    void OnLoadOKInitCom() override;
    void OnRemoveFromMap() override;
    void OnDespawn(bool isDisposeData) override;

    bool BehaviorStateChecker(emBehavior behavior) override;
    void OnPlaySkill(const Ref<Object>& sender, VyEventDispatchType eventType,
                     const Ref<VyEffectCastInfo>& info) override;
    void OnCastSkill(const Ref<VyEffectCastInfo>& info, bool nPlaySkillEffect, bool isSplitDo) override;
    void AddMove(const Ref<msg::stCretMoveRet>& move) override;
    float MoveSpeedRatio() const override;
    void update() override;
    bool ActorFilter(emMapObjType type, const Ref<SkillBaseData>& skillData, bool bIsNormalBattle) override;
    void SetArrowOrNot(bool arrow) override;
    void OnAttackedOrNot(bool attacked) override;
    void PlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3);  // there to be patched

    // ---- The own pet speaks in a server's first week ----
    void PlaySoundOnBorn();
    void MonSpeak();
    void UpdateOnSpeak(const Ref<Object>& sender, const Ref<VyEventArgs>& args);
    void OnSpeak(const std::string& text);

    // These three outlive a single call, so that a remark begun in one method can be carried on or
    // ended in another. Whatever ends the pet's life has to leave them in a state that fits the
    // next one.
    FIELD(Ref<Timer>, speakTimer);
    FIELD(Ref<VyGameData::MonsterSpeak>, speakInfo);
    FIELD(bool, isTalking);

private:
    bool isOwn() const;
    void hearSettings(bool begins);
};
