// Bars that move to their new value instead of jumping there, and sections that unfold.
#pragma once
#include "client/ui/controls/ugui_text.hpp"
#include "engine/ui/layout.hpp"
#include "engine/ui/toggle.hpp"

// clang-format off
ENUM(StrFormatEnum, int,
    NumProporrion,     // 43%
    NumInt,            // 43
    NumCurrentAndMax,  // 43/100
    DontUpdte)
// clang-format on

/// Fills up, level after level.
class ExperienceAnima : public Component {
    CLASS(ExperienceAnima, Component);

public:
    void initValue(bool isCanAnima, const List<int>& experienceMax, float experienceCurrent, float experienceAdd,
                   const Callback<void()>& callBackAction, StrFormatEnum strFormat, int levelNum, float speed);
    void stopAnima();
    FIELD(bool, m_isCanAnima);
};

class ExperienceAnimaSlider : public Component {
    CLASS(ExperienceAnimaSlider, Component);

public:
    /// `speed`: seconds a level.
    void initValue(bool isCanAnima, const List<int>& experienceMax, float experienceCurrent, float experienceAdd,
                   const Callback<void()>& callBackAction, StrFormatEnum strFormat, int levelNum, float speed);
    void stopAnima();
    FIELD(bool, m_isCanAnima);
};

/// Experience is spent.
class ExperienceAnimaMinus : public Component {
    CLASS(ExperienceAnimaMinus, Component);

public:
    void initValue(bool isCanAnima, int experienceMax, float experienceQian, float experienceHou,
                   const Callback<void()>& callBackAction, int levelNum);
    FIELD(bool, m_isCanAnima);
};

class ExperienceAnimaNeigong : public Component {
    CLASS(ExperienceAnimaNeigong, Component);

public:
    void initValue(bool isCanAnima, i64 experienceMax, float experienceCurrent, float experienceMinus, int levelNum,
                   const Ref<VyUGUIText>& _neigongzhiText, const Ref<VyUGUIText>& _jianshangText,
                   const Callback<void()>& callBackAction);
    FIELD(bool, m_isCanAnima);
};

class TabelBind : public Component {
    CLASS(TabelBind, Component);

public:
    FIELD(Ref<LayoutElement>, element);
    FIELD(Ref<Toggle>, toggle);
    FIELD(float, maxHeight) = 300;
    FIELD(bool, bIson);
    void OnValueChanged(bool value);
    void DoFloat(float height);
};
