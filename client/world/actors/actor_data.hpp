// What is known of each creature on the map.
#pragma once
#include <deque>
#include "client/data/config/rows/creatures.hpp"
#include "client/foundation/singleton.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/world/map/face_dir.hpp"
#include "client/world/map/grid_index.hpp"

// Named only: the types below are used through Ref or by reference, so their records needn't be
// included here.
class ICMD;
namespace msg {
struct stCretFeature;
struct stFeatureExtension;
struct stMapCreateCret;
struct stPlayerBaseInfo;
}  // namespace msg

// Base of the data kept for an actor. Release and Init are pure, so each kind has to say how it is
// given back and how it reads its message, while the protected helpers below are shared by the
// kinds.
class VyActorDataBase : public Object {
    CLASS(VyActorDataBase, Object);

public:
    // The network, monster and NPC kinds override this, and each of them adds fields of its own.
    // The pet kind adds none and inherits it.
    virtual void Reset();
    bool IsInPool() const;
    virtual void Release() = 0;                    // back to its pool
    virtual void Init(const Ref<ICMD>& info) = 0;  // from a message
    virtual void takeLevel(int now);               // whoever hears of a new level calls this

    FIELD(u32, tempID);  // on this map
    FIELD(u32, baseID);  // its row in the table of its kind
    FIELD(std::string, strName);
    FIELD(std::string, szMasterName);
    FIELD(int, level);
    FIELD(u32, faceID);
    FIELD(int, nowHP);  // 0: dead
    FIELD(int, maxHP);
    FIELD(int, nowMp);
    FIELD(int, maxMp);
    FIELD(int, nNeigongMax);
    FIELD(int, nNeigongnum);
    // May be null: isFriend tests it before it reads the camp, clan and group numbers.
    FIELD(Ref<msg::stCretFeature>, feature);
    FIELD(bool, isNormalShow) = true;  // drawn in full
    FIELD(GridIndex, actorGrid);
    FIELD(EFaceDir, eFaceDir);
    FIELD(Ref<msg::stFeatureExtension>, newFeature);

protected:
    void fill(const msg::stMapCreateCret& cmd);
    void fillValues(const msg::stMapCreateCret& cmd);
    void fillFace();
    // The pool is the caller's, so each kind can keep a deque of its own type and get that type
    // back without a cast.
    template<class T> static Ref<T> fromPool(std::deque<Ref<T>>& pool);
    template<class T> void toPool(std::deque<Ref<T>>& pool, std::size_t most);

private:
    // Private, so the derived kinds can't set it themselves and depend on the members of this base
    // to keep it right.
    bool isInPool_ = false;
};

/// What is known of the player's own character, which is more than of others.
class VyPlayerActorData : public VyActorDataBase {
    CLASS(VyPlayerActorData, VyActorDataBase);

public:
    void Release() override;
    void Init(const Ref<ICMD>& info) override;
    // Of the kinds declared here, the player's alone adds something to a change of level.
    void takeLevel(int now) override;
    // Takes a message of any type, while the two methods below want a stPlayerBaseInfo already.
    void UpdateInfo(const Ref<ICMD>& info);
    void UpdateBaseInfo(const Ref<msg::stPlayerBaseInfo>& info);
    void RefGoldData(const Ref<msg::stPlayerBaseInfo>& info);

    // 64 bits wide, unlike tempID and baseID: storing it in a u32 would cut it off.
    FIELD(i64, onlyID);
    FIELD(u32, mapID);
    FIELD(emJobType, job);
    FIELD(emSexType, sex);
    FIELD(i64, i64NowExp);
    FIELD(i64, i64MaxExp);
    // Unsigned, like the other u32 amounts here: 5 - 6 wraps to 4294967295, so compare before you
    // subtract.
    FIELD(u32, dwGold);
    FIELD(u32, dwSavedGold);
    FIELD(u32, dwBindGold);
    FIELD(u32, dwRmbGold);
    FIELD(u32, dwGiftsGold);
    FIELD(u32, dwJiFenGold);
    FIELD(u32, dwAchiPoint);
    FIELD(i64, i64NowSpirit);
    FIELD(u32, wNowSoulDevil);
    FIELD(u32, wNowKilling);
    FIELD(emPkModel, pkModel);
    FIELD(u32, dwHonorNum);
    FIELD(u32, dwGuildDedication);
    FIELD(u32, dwExperience);
    FIELD(u8, btStorageCount);
    FIELD(i64, i64Fame);
    FIELD(i64, i64TotalFame);
    FIELD(i64, i64Diamond);
    FIELD(u32, dwFightNum);
    FIELD(u32, dwBindRmb);
};

// Holds a MonsterInfo as VyMonsterData does, but the two are siblings: neither can be cast to the
// other, and shared code has to go through the base.
class VyNetWorkActorData : public VyActorDataBase {
    CLASS(VyNetWorkActorData, VyActorDataBase);

public:
    static Ref<VyNetWorkActorData> GetTemp();  // from its pool
    void Reset() override;
    void Release() override;
    void Init(const Ref<ICMD>& info) override;
    void OnRefreshFeature();  // there to be patched

    FIELD(Ref<VyGameData::MonsterInfo>, monsterInfo);
};

class VyMonsterData : public VyActorDataBase {
    CLASS(VyMonsterData, VyActorDataBase);

public:
    static Ref<VyMonsterData> GetTemp();
    void Reset() override;
    void Release() override;
    void Init(const Ref<ICMD>& info) override;

    FIELD(Ref<VyGameData::MonsterInfo>, monsterInfo);
    FIELD(bool, isBoss);
    FIELD(bool, isEssence);
    FIELD(bool, isMine);
};

// Adds no fields to the base, so it overrides just the two pure methods.
class VyPetData : public VyActorDataBase {
    CLASS(VyPetData, VyActorDataBase);

public:
    static Ref<VyPetData> GetTemp();
    void Release() override;
    void Init(const Ref<ICMD>& info) override;
};

class VyNPCData : public VyActorDataBase {
    CLASS(VyNPCData, VyActorDataBase);

public:
    static Ref<VyNPCData> GetTemp();
    void Reset() override;
    void Release() override;
    void Init(const Ref<ICMD>& info) override;
    // The NPC's row is asked for through a method, where the two monster-like kinds keep theirs in
    // a field.
    Ref<VyGameData::NPCInfo> GetNpcInfo();

    FIELD(NpcState, npcState) = NpcState::NOTASKALL;
};

/// Makes the data that suits an actor's kind.
class VyActorDataCreaterManager : public VySingleton<VyActorDataCreaterManager> {
    CLASS(VyActorDataCreaterManager, VySingleton<VyActorDataCreaterManager>);

public:
    /// Nothing for a kind of actor that has no data.
    Ref<VyActorDataBase> ActorDataCreater(emMapObjType actorType, const Ref<ICMD>& info);
    // Works on data that the caller already holds, whereas ActorDataCreater returns the data, or
    // null.
    void UpdatePlayerData(const Ref<ICMD>& info, const Ref<VyPlayerActorData>& data);
};
