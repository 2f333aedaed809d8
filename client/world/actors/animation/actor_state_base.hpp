// One thing that an actor can be doing: shows its frames, and says what may follow.
#pragma once
#include "client/world/actors/animation/anim_frame_info.hpp"
#include "client/world/actors/animation/animator_state.hpp"
#include "client/world/actors/animation/layer_data.hpp"

class VyActorBase;
class VyCharacterSMCtrlBase;

class VyActorStateBase : public Object {
    CLASS(VyActorStateBase, Object);

public:
    virtual emStateType stateType() const = 0;
    virtual void OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator, const Ref<VyActorBase>& actor,
                              bool bIsSubState);
    virtual void OnStateUpdate(const Ref<BindData>& data, const Ref<VyActorBase>& actor);
    virtual void OnStateExit(const Ref<BindData>& data, const Ref<VyActorBase>& actor, bool bIsSubState);
    virtual bool Checker(emBehavior b) = 0;  // whether the actor may do that while it is in this state
    float Progress() const;

    // ---- Frames ----
    int GetKeyFrameIndex(float time, const Ref<BindData>& data, const Ref<VyActorBase>& actor);
    int CurFrameByTime(const Ref<VyActorBase>& actor);  // -1 without times of its own
    int AtlasLength();
    virtual void SetKeyFrame(int frame);
    void SetKeyFrame_DefaultAtals(int frame);  // while the pictures of what the actor wears are loading
    void SetDefaultSprite();
    void SetBodySprite(const Ref<Sprite>& sprite);
    void SetWeaponSprite(const Ref<Sprite>& sprite);
    void SetDouliSprite(const Ref<Sprite>& sprite);

    // ---- What is in front ----
    virtual void SetActorLayer(int frame, EFaceDir dir);
    void SortLayerOneDrawCall(EFaceDir dir);

    // ---- The pictures of what it wears ----
    void OnFeatureUpdate(const Ref<VyActorBase>& actor);
    virtual void UpdateClothFeature(const Ref<VyActorBase>& actor, const std::string& name);
    virtual void UpdateWeaponFeature(const Ref<VyActorBase>& actor, const std::string& name);
    virtual void UpdateDouliFeature(const Ref<VyActorBase>& actor, const std::string& name);
    void InitLoadParams(const Ref<VyActorBase>& actor);
    Ref<VyAnimFrameInfo> AnimaClothDefaultAtlas();
    void UnLoadAtlas();
    void UnLoadSprite();
    void UnLoad();

    float GetAnimationSpeedByActorType(const Ref<VyActorBase>& actor, const Ref<BindData>& data);
    float GetAnimaSpeedByJobType(const Ref<VyActorBase>& actor, const Ref<BindData>& data);

    FIELD(emStateType, stateType2);  // attacks and skills have different layers
    FIELD(float, realTime);          // seconds in this state
    FIELD(float, realTotalTime) = 1;
    FIELD(float, progress);  // 0 to 1
    FIELD(float, frameDuration) = 1.0f / 6;
    FIELD(float, ratio) = 1;
    FIELD(int, lastFrame) = -1;
    FIELD(int, nowFrame);
    FIELD(Ref<VyAnimFrameInfo>, animaClothAtlas);
    FIELD(Ref<VyAnimFrameInfo>, animaWeaponAtlas);
    FIELD(Ref<VyAnimFrameInfo>, animaDouliAtlas);
    FIELD(std::string, theLastAnimationNameCloth);
    FIELD(std::string, theLastAnimationNameWeapon);
    FIELD(std::string, theLastAnimationNameDouli);
    FIELD(emMapObjType, actorType);
    FIELD(emSexType, sexType);
    FIELD(bool, bNeedDisposeRes) = true;
    FIELD(LoadOptions, options) = LoadOptions::LowPriority;

protected:
    Weak<VyActorBase> actor_;
    Weak<VyCharacterSMCtrlBase> smCtrl_;
    double lastTime_ = 0;

private:
    void load(const Ref<VyActorBase>& actor, const std::string& name, const std::string& root, const std::string& type,
              std::string& last, Ref<VyAnimFrameInfo>& place);
    void showBody(int frame);
    Ref<Sprite> pictureOf(VyAnimFrameInfo& part, int frame);
    Ref<VyAnimFrameInfo> animaClothDefaultAtlas_;
    Ref<LayerData> layers_;
    bool isUnfinished_ = false;  // some of its pictures are still to come
};
