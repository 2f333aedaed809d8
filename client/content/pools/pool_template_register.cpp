/*
 * Maps each kind of pooled object to the folder of its templates. construct() fills the table, and
 * GetTemplatePathByObjType reads it for the pool manager, which takes an empty answer as a reason
 * to stop.
 */
#include "pool_template_register.hpp"

DESCRIBE(PoolTemplateRegister) {}

void PoolTemplateRegister::construct() {
    HOT(construct);
    // Callers append the template's name directly, so each folder must end with a slash. Kinds may
    // share a folder, as this one and the next do; the same template name then leads to the same
    // bundle.
    m_TemplatePathDic.set(EmMapLoadObjType::ActorMonsterBase, "ResourcesAB/Templates/SceneTemplate/ActorBaseTemplate/");
    m_TemplatePathDic.set(EmMapLoadObjType::NetWorkPlayerBase,
                          "ResourcesAB/Templates/SceneTemplate/ActorBaseTemplate/");
    m_TemplatePathDic.set(EmMapLoadObjType::NormalMonster, "ResourcesAB/Android/Monster/Templates/");
    m_TemplatePathDic.set(EmMapLoadObjType::NPC, "ResourcesAB/Android/Npc/");
    m_TemplatePathDic.set(EmMapLoadObjType::ActorHUD, "ResourcesAB/Templates/UITemplate/");
    m_TemplatePathDic.set(EmMapLoadObjType::ActorBuff, "ResourcesAB/Templates/Buff/");
    m_TemplatePathDic.set(EmMapLoadObjType::ActorSkillAnimation, "ResourcesAB/Templates/Magic/AnimationTemplate/");
    m_TemplatePathDic.set(EmMapLoadObjType::UITemplate, "ResourcesAB/Templates/UITemplate/");
    m_TemplatePathDic.set(EmMapLoadObjType::DropItem, "ResourcesAB/Templates/SceneTemplate/DropItemTemplate/");
    m_TemplatePathDic.set(EmMapLoadObjType::MinMapTemplate, "ResourcesAB/Templates/UITemplate/");
}
std::string PoolTemplateRegister::GetTemplatePathByObjType(EmMapLoadObjType objType) {
    HOT(GetTemplatePathByObjType, objType);
    return m_TemplatePathDic.get(objType);
}
