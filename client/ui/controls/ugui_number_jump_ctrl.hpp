// Numbers whose digits roll, and rows of stars.
#pragma once
#include "engine/scene/schedule.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"

class VyUGUINumberJumpItem : public Component {
    CLASS(VyUGUINumberJumpItem, Component);

public:
    FIELD(Ref<Image>, target);  // the ten digits, 0 on top; moved up behind a mask
    void SetValue(int digit);
    void JumpToValue(int digit, float seconds);

private:
    float placeOf(int digit) const;
    void move(float y) const;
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
    /// Ends when the number falls asleep or jumps again.
    void EngineTimer(float seconds, const Callback<void()>& callback);

private:
    int showPlaces(const std::string& number) const;
};

class UGUIStarsManager : public Object {
    CLASS(UGUIStarsManager, Object);

public:
    struct Star : Object {
        CLASS(Star, Object);
        void construct(const Ref<RectTransform>& dark, const Ref<RectTransform>& light);
        FIELD(Ref<RectTransform>, darkStar);  // may be none
        FIELD(Ref<RectTransform>, lightStar);
        void SetLight(bool shown);
        void SetAnLight(bool shown);
    };
    FIELD(List<Ref<Star>>, stars);

    void construct();
    void construct(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta, int starNum);
    /// The given pair is the first one; the others are copies, each `delta` further.
    void Init(const Ref<RectTransform>& darkStar, const Ref<RectTransform>& lightStar, Vector2 delta, int starNum);
    void Init(const Ref<RectTransform>& lightStar, Vector2 delta, int starNum);
    void ShowStar(int num);    // so many light ones
    void ShowAnStar(int num);  // so many dark ones
};
