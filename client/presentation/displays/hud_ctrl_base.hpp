// What hangs over an actor: its name, its life. Rows stand on each other and follow the actor.
#pragma once
#include "client/data/player/simp_feature_data.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "engine/ui/graphic.hpp"

class VyActorBase;
enum class PlayerGameSettingType : int;

/// A row of such a display.
class VyHUDSortItem : public Component {
    CLASS(VyHUDSortItem, Component);

public:
    FIELD(int, idx);  // rows with lower ones stand below
    FIELD(float, sizeDelta_under);
    FIELD(float, sizeDelta_up);
    FIELD(Ref<RectTransform>, rTrm);
    FIELD(Ref<Graphic>, grc);  // may be none
    bool IsActive() const;
    void created() override;
};

class VyHUDCtrlBase : public Component {
    CLASS(VyHUDCtrlBase, Component);

public:
    virtual void Init(const Ref<VyActorBase>& value);
    virtual void AddEvent();
    virtual void RemoveEvent();
    virtual void OnPlayerSettingValueChange(const Value& o1, const Value& o2, const Value& o3);
    virtual void InitCom();
    /// Shows anew what a change of this kind touches.
    virtual void UpdateHUDInfo(SimpFeatureEventType type);
    virtual void OnSelected(bool b);
    virtual void GetNameColor(Color& color);
    virtual void SetVisible(bool visible);
    virtual void SetHpVisible(bool value);
    virtual void OnDispose();
    // What a kind shows; those that don't show it do nothing.
    virtual void updateHPMP();
    virtual void updateName();
    virtual void updateTitle();

    bool Checker() const;
    void ResetView();
    void SetHPShowOrHidden(bool b);
    void SetHPDigitShowOrHidden(bool b);
    /// Where a point of the world is on the canvas, from its lower left corner.
    static Vector2 WordToScenePoint(Vector3 worldPoint);

    void created() override;
    void lateUpdate() override;
    void destroyed() override;

    FIELD(Ref<RectTransform>, rTrm);
    FIELD(Ref<RectTransform>, offsetRectTrm);  // the part that keeps its size when the view is scaled; may be none
    FIELD(List<Ref<VyHUDSortItem>>, items);    // from the lowest one up
    FIELD(Weak<VyActorBase>, actor);
    FIELD(bool, bIsVisible) = true;
    FIELD(bool, bIsHpVisible) = true;
    FIELD(bool, bIsSelect);
    FIELD(Ref<SceneObject>, hpGroup);
    FIELD(Ref<SceneObject>, hpDigit);

protected:
    /// Only with the life, and only if the player wants them: a template may have one object for both.
    void showDigits();

private:
    void OnSort();
    bool areDigitsWanted_ = true;
};

class VyActorHUDLoader : public Object {
    CLASS(VyActorHUDLoader, Object);

public:
    using OnLoadOK = Callback<void(u32, u32, Ref<VyHUDCtrlBase>)>;  // the map, the actor, none when it can't be had
    static void HUDLoader(emMapObjType actorType, u32 mapID, u32 tempID, const OnLoadOK& onLoadOK);
    static void HUDUnLoader(const Ref<VyHUDCtrlBase>& ctrl);
};
