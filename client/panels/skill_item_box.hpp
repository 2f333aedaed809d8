// A slot that shows a skill.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/ui/controls/ugui_image.hpp"

class SkillBaseData;

class SkillItemBox : public Component {
    CLASS(SkillItemBox, Component);

public:
    static constexpr const char* strTemplateName = "SkillItemBox";
    static constexpr const char* strPoolName = "SkillItem";
    /// Takes the place of everything below `parent`.
    static void CreateBox(const Ref<Transform>& parent, const Callback<void(Ref<SkillItemBox>)>& callback);

    void InitCom();
    void UpdateItemBox(const Ref<SkillBaseData>& skill);
    void setIconAsh(bool isGray);
    void Clear();
    FIELD(Ref<VyUGUIImage>, m_ItemIcon);
    FIELD(int, m_nSkillIcon);
};
