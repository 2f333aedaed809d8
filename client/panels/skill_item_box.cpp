/*
 * Puts a slot from the template pool under a parent and shows a skill's icon in it. CreateBox()
 * hands the slot over through its callback; UpdateItemBox() then looks up the image if needed,
 * sets the picture and makes the slot visible, and Clear() hides it without destroying it.
 */
#include "skill_item_box.hpp"
#include "client/combat/skill_base_data.hpp"
#include "client/data/config/utility_config.hpp"
#include "client/ui/base/template_pool.hpp"

DESCRIBE(SkillItemBox) { CONSTANTS(strTemplateName, strPoolName); }

void SkillItemBox::CreateBox(const Ref<Transform>& parent, const Callback<void(Ref<SkillItemBox>)>& callback) {
    HOT_STATIC(CreateBox, parent, callback);
    for (const auto& child : parent->object()->children()) child->destroyNow();
    spawnFromTemplatePool(strPoolName, strTemplateName, parent->object(), [callback](const Ref<SceneObject>& slot) {
        // Scale and position are set outright, so the slot doesn't depend on what it carried
        // before.
        slot->transform()->localScale = {1, 1, 1};
        if (const auto rect = slot->transform().as<RectTransform>()) rect->setAnchoredPosition({});
        if (callback) callback(slot->getOrAdd<SkillItemBox>());
    });
}
void SkillItemBox::InitCom() {
    HOT(InitCom);
    // An image that is already set is kept. Without a child of this name m_ItemIcon stays empty,
    // and the other methods leave the picture alone.
    const auto icon = m_ItemIcon ? nullptr : transform()->find("ItemIconImage");
    if (icon) m_ItemIcon = icon->object()->getOrAdd<VyUGUIImage>();
}
void SkillItemBox::UpdateItemBox(const Ref<SkillBaseData>& skill) {
    HOT(UpdateItemBox, skill);
    InitCom();
    m_nSkillIcon = skill->nSkillIcon;
    // Icon 12 gives the sprite main_skillC_12_1, while 0 means that the skill has none and takes
    // the general picture below.
    if (m_ItemIcon && m_nSkillIcon)
        m_ItemIcon->SetSprite("resourcesab/sprite/ui_mian.package", "ui_mian",
                              "main_skillC_" + std::to_string(m_nSkillIcon) + "_1", false, false, {},
                              LoadOptions::LowPriority);
    else if (m_ItemIcon)
        m_ItemIcon->SetSprite(UtilityConfig::PATH_CrystalIcon, UtilityConfig::ATLAS_CrystalIcon, "0", true, true, {},
                              LoadOptions::HightPriority);
    object()->setActive(true);
}
void SkillItemBox::setIconAsh(bool isGray) {
    HOT(setIconAsh, isGray);
    if (m_ItemIcon) m_ItemIcon->SetGray(isGray);
}
void SkillItemBox::Clear() {
    HOT(Clear);
    object()->setActive(false);
}
