#include "experience_anima.hpp"

DESCRIBE(ExperienceAnima) { METHODS(initValue, stopAnima); }
DESCRIBE(ExperienceAnimaSlider) { METHODS(initValue, stopAnima); }
DESCRIBE(ExperienceAnimaMinus) { METHODS(initValue); }
DESCRIBE(ExperienceAnimaNeigong) { METHODS(initValue); }
DESCRIBE(TabelBind) { METHODS(OnValueChanged, DoFloat); }

// ---- ExperienceAnima ----

void ExperienceAnima::initValue(bool isCanAnima, const List<int>& experienceMax, float experienceCurrent,
                                float experienceAdd, const Callback<void()>& callBackAction, StrFormatEnum strFormat,
                                int levelNum, float speed) {
    HOT(initValue, isCanAnima, experienceMax, experienceCurrent, experienceAdd, callBackAction, strFormat, levelNum,
        speed);
    logOnce("ExperienceAnima::initValue isn't built yet");
}
void ExperienceAnima::stopAnima() {
    HOT(stopAnima);
    logOnce("ExperienceAnima::stopAnima isn't built yet");
}

// ---- ExperienceAnimaSlider ----

void ExperienceAnimaSlider::initValue(bool isCanAnima, const List<int>& experienceMax, float experienceCurrent,
                                      float experienceAdd, const Callback<void()>& callBackAction,
                                      StrFormatEnum strFormat, int levelNum, float speed) {
    HOT(initValue, isCanAnima, experienceMax, experienceCurrent, experienceAdd, callBackAction, strFormat, levelNum,
        speed);
    logOnce("ExperienceAnimaSlider::initValue isn't built yet");
}
void ExperienceAnimaSlider::stopAnima() {
    HOT(stopAnima);
    logOnce("ExperienceAnimaSlider::stopAnima isn't built yet");
}

// ---- ExperienceAnimaMinus ----

void ExperienceAnimaMinus::initValue(bool isCanAnima, int experienceMax, float experienceQian, float experienceHou,
                                     const Callback<void()>& callBackAction, int levelNum) {
    HOT(initValue, isCanAnima, experienceMax, experienceQian, experienceHou, callBackAction, levelNum);
    logOnce("ExperienceAnimaMinus::initValue isn't built yet");
}

// ---- ExperienceAnimaNeigong ----

void ExperienceAnimaNeigong::initValue(bool isCanAnima, i64 experienceMax, float experienceCurrent,
                                       float experienceMinus, int levelNum, const Ref<VyUGUIText>& _neigongzhiText,
                                       const Ref<VyUGUIText>& _jianshangText, const Callback<void()>& callBackAction) {
    HOT(initValue, isCanAnima, experienceMax, experienceCurrent, experienceMinus, levelNum, _neigongzhiText,
        _jianshangText, callBackAction);
    logOnce("ExperienceAnimaNeigong::initValue isn't built yet");
}

// ---- TabelBind ----

void TabelBind::OnValueChanged(bool value) {
    HOT(OnValueChanged, value);
    logOnce("TabelBind::OnValueChanged isn't built yet");
}
void TabelBind::DoFloat(float height) {
    HOT(DoFloat, height);
    logOnce("TabelBind::DoFloat isn't built yet");
}
