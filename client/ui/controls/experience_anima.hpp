// Bars that move to their new value instead of jumping there, and sections that unfold.
#pragma once
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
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

/// What all bars have in common. The order of the controls on the object says what shows what: the first text the
/// value, the second one the level, and the bar is the first slider or the second picture.
class ExperienceBar : public Component {
    CLASS(ExperienceBar, Component);

public:
    FIELD(bool, m_isCanAnima);  // it moves
    void stopAnima();
    void update() override;

protected:
    void setLevel();  // the next one
    void begin(bool isCanAnima, int levelNum, const Callback<void()>& callBackAction);
    void end();
    void fill(float part) const;

    FIELD(Ref<VyUGUIText>, m_experProporrionText);
    FIELD(Ref<VyUGUIText>, m_level);
    FIELD(Ref<VyUGUIImage>, m_experienceBar);
    FIELD(Ref<VyUGUISlider>, m_slider);
    FIELD(int, m_levelNum);
    FIELD(Callback<void()>, m_callBackAction);

private:
    virtual void step(float seconds) = 0;
    virtual bool isSlider() const { return false; }
};

/// Fills up, level after level.
class ExperienceAnima : public ExperienceBar {
    CLASS(ExperienceAnima, ExperienceBar);

public:
    /// `experienceMax`: of this level and the next ones. `speed`: what is added in a second; 0 fills a level in two.
    void initValue(bool isCanAnima, const List<int>& experienceMax, float experienceCurrent, float experienceAdd,
                   const Callback<void()>& callBackAction, StrFormatEnum strFormat, int levelNum, float speed);
    void stringformat(bool isfull);

protected:
    FIELD(List<int>, m_experienceMax);
    FIELD(int, experienceMaxindex);
    FIELD(float, m_experienceCurrent);
    FIELD(float, m_experienceAdd);  // still to come
    FIELD(float, m_addSpeed);
    FIELD(StrFormatEnum, m_strFormat) = StrFormatEnum::NumProporrion;

private:
    void step(float seconds) override;
    virtual float addedInASecond(float levelMax) const;
    virtual void levelsEnded();
};

/// The same on a slider. `speed` says how many seconds a level takes.
class ExperienceAnimaSlider : public ExperienceAnima {
    CLASS(ExperienceAnimaSlider, ExperienceAnima);

    bool isSlider() const override { return true; }
    float addedInASecond(float levelMax) const override;
    void levelsEnded() override {}
};

/// Experience is spent: the number counts down, while the bar fills up to what is left.
class ExperienceAnimaMinus : public ExperienceBar {
    CLASS(ExperienceAnimaMinus, ExperienceBar);

public:
    void initValue(bool isCanAnima, int experienceMax, float experienceQian, float experienceHou,
                   const Callback<void()>& callBackAction, int levelNum);

protected:
    void spend(double max, double before, double after, double addSpeed, double minusSpeed);

private:
    void step(float seconds) override;
    void showValue(bool isFinal);
    double max_ = 0, number_ = 0, after_ = 0;
    double updateExperience = 0;  // the bar's value
    double addSpeed_ = 0, minusSpeed_ = 0;
};

/// The same for inner power, on a slider, with what the new level gives.
class ExperienceAnimaNeigong : public ExperienceAnimaMinus {
    CLASS(ExperienceAnimaNeigong, ExperienceAnimaMinus);

public:
    void initValue(bool isCanAnima, i64 experienceMax, float experienceCurrent, float experienceMinus, int levelNum,
                   const Ref<VyUGUIText>& _neigongzhiText, const Ref<VyUGUIText>& _jianshangText,
                   const Callback<void()>& callBackAction);
    void setSomeNum();

private:
    bool isSlider() const override { return true; }
    FIELD(Ref<VyUGUIText>, m_neigongzhiText);
    FIELD(Ref<VyUGUIText>, m_jianshangText);
};

class TabelBind : public Component {
    CLASS(TabelBind, Component);

public:
    FIELD(Ref<LayoutElement>, element);
    FIELD(Ref<Toggle>, toggle);
    FIELD(float, maxHeight) = 300;
    FIELD(bool, bIson);  // unfolded
    void OnValueChanged(bool value);
    void DoFloat(float height);
    void started() override;
};
