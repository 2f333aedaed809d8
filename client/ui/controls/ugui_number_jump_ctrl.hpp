// Numbers whose digits roll, and rows of stars.
#pragma once
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"

class VyUGUINumberJumpItem : public Component {
    CLASS(VyUGUINumberJumpItem, Component);

public:
    FIELD(Ref<Image>, target);  // the ten digits, one above the other
    void SetValue(int digit);
    void JumpToValue(int digit, float seconds);
};

class VyUGUINumberJumpCtrl : public Component {
    CLASS(VyUGUINumberJumpCtrl, Component);

public:
    FIELD(List<Ref<VyUGUINumberJumpItem>>, m_NumberJumpItemPool);  // from left to right
    FIELD(float, duration) = 1;                                    // from one digit's start to the next one's
    FIELD(float, f_RollSpeed) = 1;                                 // seconds a digit rolls
    FIELD(Ref<CanvasGroup>, group);
    void Reset(const std::string& number);
    void ToJump(const std::string& number);
    void OnShow(bool show);
};

class UGUIStarsManager : public Object {
    CLASS(UGUIStarsManager, Object);

public:
    void construct();
    void construct(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta, int starNum);
    void Init(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta, int starNum);
    void Init(const Ref<RectTransform>& lightStar, Vector2 delta, int starNum);
    void ShowStar(int num);
    void ShowAnStar(int num);
};
