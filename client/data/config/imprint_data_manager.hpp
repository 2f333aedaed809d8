// Imprints: what they are made of, and which NPC makes them. The scripts fill this in.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"

class ImprintSynMaterial : public Object {
    CLASS(ImprintSynMaterial, Object);

public:
    FIELD(int, id);
    FIELD(int, num);
    FIELD(int, gotoID);
};

class ImprintData : public Object {
    CLASS(ImprintData, Object);

public:
    using Materials = List<Ref<ImprintSynMaterial>>;
    Materials SynCondition();  // read on first use

    FIELD(int, id, "铭魂id");
    FIELD(int, group, "页签排序");
    FIELD(int, pageIndex, "子页签排序");
    FIELD(std::string, synthesisCondition, "合成需要");  // "id=number|id=number"
    FIELD(int, npc, "npc");
    FIELD(std::string, groupName, "页签名");
    FIELD(std::optional<Materials>, arrCondition);
};

/// Those of an NPC, by tab.
class ImprintDataGroup : public Object {
    CLASS(ImprintDataGroup, Object);

public:
    using Tabs = Dict<int, List<Ref<ImprintData>>>;
    void Add(const Ref<ImprintData>& data);
    Tabs GetData() const;
    FIELD(Tabs, dicDataGroup);
};

class ImprintDataManager : public Singleton<ImprintDataManager> {
    CLASS(ImprintDataManager, Singleton<ImprintDataManager>);

public:
    using Imprints = Dict<int, Ref<ImprintData>>;
    using Groups = Dict<int, Ref<ImprintDataGroup>>;
    void AddData(const Ref<ImprintData>& imprintData);
    bool TryGetImprint(int id, Ref<ImprintData>& data);
    bool TryGetNpcBindImprints(int npcID, Ref<ImprintDataGroup>& group);
    Imprints GetData() const;

    FIELD(Imprints, dicData);
    FIELD(Groups, dicNpcBindData);  // by NPC
};
