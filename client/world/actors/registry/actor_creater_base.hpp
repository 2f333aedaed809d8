// Makes one kind of actors, and keeps all of them but the player.
#pragma once
#include "client/protocol/messages/records/world.hpp"
#include "client/world/actors/actor_base.hpp"

namespace msg {
struct stQuestTips;
}

class VyActorCreaterBase : public Object {
    CLASS(VyActorCreaterBase, Object);

public:
    virtual emMapObjType actorType() const = 0;
    /// Without a message it makes the player's own character.
    virtual void CreateActor(const Ref<msg::stMapCreateCret>& cmd);
    void OnCreateOK(const Ref<SceneObject>& go, const List<Value>& args);
    virtual std::string GetDefaultFeatureID(const Ref<msg::stMapCreateCret>& cmd) = 0;
    virtual EmMapLoadObjType MapLoadObjType() const = 0;
    virtual u32 GetFeatureID(const Ref<msg::stCretFeature>& feature) = 0;
    virtual void CreateOKInit(const Ref<SceneObject>& go, u32 dwTempID) = 0;

    static void DeleteActor(u32 tempID);
    /// The message that the creature came with. While its body is loading, the server's changes are written there.
    static Ref<msg::stMapCreateCret> messageOf(u32 tempID);
    static void OnActorNameChange(u32 tempID, const std::string& strName);
    static bool IsDespawn(u32 dwTempID);
    static void ClearActor(bool isContainMyself);
    /// Ends as many actors as this frame has time for. True when none is left and the frame has time for more.
    static bool letCrowdLeave();
    static void SetNewActorInDic(u32 newTempID, const Ref<VyActorBase>& actor);
    // None when there is nobody.
    static Ref<VyActorBase> GetActorBase(u32 tempID);
    static Ref<VyActorDataBase> GetActorDataByTmpID(u32 tempID);
    Ref<VyActorBase> GetActorByBaseID(u32 baseID);
    Ref<VyActorBase> GetActorByBaseIDAndFilter(u32 baseID);
    virtual List<Ref<msg::stMapCreateCret>> GetCreateCretList();

    using Actors = Dict<u32, Ref<VyActorBase>>;
    static Actors Actor();

protected:
    /// Makes that object an actor of this kind, with its data, and registers it; none when the creature has left.
    template<class T> Ref<T> enter(const Ref<SceneObject>& go, u32 tempID);
    static void end(const Ref<VyActorBase>& actor);
    static void forgetMessage(u32 tempID);

    static inline Actors mActorBaseDic;  // by temporary id
    static inline Dict<u32, Ref<msg::stMapCreateCret>>
        mMapAddActorCreatureDic;  // of everybody who came and hasn't left
};

template<class T> Ref<T> VyActorCreaterBase::enter(const Ref<SceneObject>& go, u32 tempID) {
    const Ref<T> there = go->get<T>();
    const Ref<T> actor = there ? there : go->add<T>();
    if (IsDespawn(tempID)) {
        actor->OnDespawn(true);
        return nullptr;
    }
    if (const auto older = GetActorBase(tempID); older && older != actor) end(older);
    mActorBaseDic.set(tempID, actor);
    return actor;
}
