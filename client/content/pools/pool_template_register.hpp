// The kinds of things that pools hold, and where their templates lie.
#pragma once
#include "client/foundation/singleton.hpp"

// clang-format off
ENUM(EmMapLoadObjType, int,
    UnKnow,
    ActorMonsterBase     TEXT("MonsterBase"),
    NetWorkPlayerBase    TEXT("NetWorkPlayerBase"),
    NormalMonster        TEXT("NormalMonster"),
    NPC                  TEXT("NPC"),
    ActorHUD             TEXT("ActorHUD"),
    ActorBuff            TEXT("ActorBuff"),
    ActorSkillAnimation  TEXT("SkillAnimationPath"),
    UITemplate           TEXT("UITemplate"),
    DropItem             TEXT("DropItem"),
    MinMapTemplate       TEXT("MinMapTemplate"))
// clang-format on

class PoolTemplateRegister : public SingletonTemplate<PoolTemplateRegister> {
    CLASS(PoolTemplateRegister, SingletonTemplate<PoolTemplateRegister>);

public:
    void construct();
    /// Empty for a kind that has none.
    std::string GetTemplatePathByObjType(EmMapLoadObjType objType);

private:
    using Paths = Dict<EmMapLoadObjType, std::string>;
    FIELD(Paths, m_TemplatePathDic);
};
