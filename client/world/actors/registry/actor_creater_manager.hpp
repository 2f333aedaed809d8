// Makes actors from the server's messages, and finds them.
#pragma once
#include <unordered_map>
#include "client/foundation/singleton.hpp"
#include "client/world/actors/registry/actor_creater_base.hpp"
#include "client/world/actors/registry/grid_actor_store.hpp"
#include "engine/render/sprite.hpp"

class VySpriteAtlas;

// Gives the rest of the client one place to ask for actors: by temporary id, by type with base id,
// or by the cell they stand on. The making itself is left to the creaters, which in turn call back
// here, for instance to tell summoned fighters from players.
class VyActorCreaterManager : public Singleton<VyActorCreaterManager> {
    CLASS(VyActorCreaterManager, Singleton<VyActorCreaterManager>);

public:
    void Init();  // after each map's loading
    void CreateActor(const Ref<msg::stMapCreateCret>& cmd);
    /// The player's own character is made once its base data and the map are there.
    void CreatePlayerProcess(std::optional<bool> baseInfoIsReady, std::optional<bool> mapIsReady);
    void ClearData(bool isContainMyself);
    emMapObjType GetActorTypeByCmd(const Ref<msg::stMapCreateCret>& cmd);
    // The network creater asks this with the raw message, to choose the base object before there
    // is any actor data. The overload below takes the finished data and decides there whether the
    // actor joins the list of players that are counted.
    bool IsZhanShenType(const Ref<msg::stCretFeature>& feature);
    bool IsZhanShenType(const Ref<VyActorDataBase>& data);

    // ---- None when there is nobody ----
    Ref<VyActorBase> GetActorBase(u32 tempID);
    Ref<VyActorBase> GetActorBase(emMapObjType type, u32 tempID);
    Ref<VyActorBase> GetActorBaseByBaseID(emMapObjType type, u32 baseID);
    Ref<VyActorBase> GetActorBaseAndFilter(emMapObjType type, u32 baseID);
    Ref<VyActorBase> GetNPCActorByBaseID(u32 baseID);
    // Gives the base type, so what only one creater has, such as VyPetActorCreater::IsOwnPet, is
    // reached by a cast.
    Ref<VyActorCreaterBase> GetActorCreater(emMapObjType type);
    List<Ref<msg::stMapCreateCret>> GetCreateCretListByType(emMapObjType type);
    void SetNewActorInDic(u32 newTempID, const Ref<VyActorBase>& actor);

    // ---- Messages that came before their actor ----
    void SetCreatureFeature(u32 objId, const Ref<msg::stCretFeature>& feature);
    void SetNewCreatureFeature(u32 objId, const Ref<msg::stFeatureExtension>& feature);
    void RecordCretMoveRet(const Ref<msg::stCretMoveRet>& move);
    void RecordNpcTaskState(const Ref<msg::stQuestTips>& tips);
    void CheckRefreshFeatureCache(u32 tempID);
    // The player's creater calls this right after the actor's Init, on the actor it has just set
    // up.
    void RefreshActorCreatureFeature(const Ref<VyActorBase>& actor);
    void ProcessCretMoveRet(const Ref<VyActorBase>& actor);

    // ---- Who stands where; outside the map nobody ----
    void SetActorGrid(GridIndex grid, const Ref<VyActorBase>& actor, bool isAdd);
    Ref<VyGridActorStore> GridRecorderFactor(GridIndex grid);
    bool CheckGrid(GridIndex grid);
    VyGridActorStore::Actors GetGridAllActorDic(GridIndex grid);
    List<Ref<VyActorBase>> GetGridNetWorkActorList(GridIndex grid);
    List<Ref<VyActorBase>> GetGridAllActor(GridIndex grid);
    int GetGridActorNumber(GridIndex grid);
    void OnVisibleLimit(GridIndex grid);

    void CalcSpeedAllDir();
    float GetSpeedByFaceDir(EFaceDir dir, emMoveType moveType);  // units a second
    void LoadDefaultSprite();
    // Takes the load type and not the actor type. Monsters and pets share NormalMonster there, and
    // the player shares NetWorkPlayerBase with other players, so neither pair can be told apart by
    // this argument.
    Ref<Sprite> GetDefaultSpriteByActorType(EmMapLoadObjType type, emSexType sex);

    // The two conditions of CreatePlayerProcess. Its optional arguments let a caller report one
    // and say nothing of the other, so both have to be remembered between calls.
    FIELD(bool, playerBaseInfoIsReady);
    FIELD(bool, mapInfoIsReady);
    // Three directions for running and the same three for walking; the other facings have no field
    // of their own.
    FIELD(float, speedRunUp);
    FIELD(float, speedRunRightUp);
    FIELD(float, speedRunRight);
    FIELD(float, speedWalkUp);
    FIELD(float, speedWalkRightUp);
    FIELD(float, speedWalkRight);

private:
    // One creater at most for each type, so what a creater keeps in its fields is shared by the
    // actors it makes.
    Dict<emMapObjType, Ref<VyActorCreaterBase>> mVyActorCreaterBaseDic;
    Dict<u32, Ref<msg::stCretFeature>> mCreatureActorFeatureDic;
    Dict<u32, Ref<msg::stFeatureExtension>> mNewCreatureActorFeatureDic;
    Dict<u32, Ref<msg::stCretMoveRet>> m_DicCretMoveRet;
    Ref<VySpriteAtlas> defaultSprites_;
    int width_ = 0, height_ = 0;
    std::unordered_map<int, Ref<VyGridActorStore>> cells_;  // made when they are first needed
};
