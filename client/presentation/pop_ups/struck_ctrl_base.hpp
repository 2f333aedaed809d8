// Numbers that pop up where somebody is hit or healed: they drift away from the blow, fade and go back to their pool.
#pragma once
#include "client/protocol/messages/game_values.hpp"
#include "client/world/map/face_dir.hpp"
#include "engine/animation/curve.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/rect_transform.hpp"

class VyActorBase;

struct FaceDirFlipXY {
    STRUCT(FaceDirFlipXY);
    FIELD(EFaceDir, dir);
    FIELD(float, flipX) = 1;
    FIELD(float, flipY) = 1;
    FIELD(Vector2, offset);
};

/// One motion and the directions that it serves.
struct Dir {
    STRUCT(Dir);
    FIELD(List<FaceDirFlipXY>, dir);
    FIELD(Curve, moveCurve_X);
    FIELD(Curve, moveCurve_Y);
    bool Contains(EFaceDir face, float& flipX, float& flipY, Vector2& offset) const;
};

/// Moves and fades parts of a pop-up.
class VyActorStruckCurveMoveHUDBase : public Component {
    CLASS(VyActorStruckCurveMoveHUDBase, Component);

public:
    void DoPlay(EFaceDir dir, const Callback<void()>& onComplete);
    bool GetDir(EFaceDir dir, Curve& moveCurve_X, Curve& moveCurve_Y, float& flipX, float& flipY,
                Vector2& offset) const;
    void created() override;
    void update() override;
    void recycled() override;

    FIELD(List<Dir>, m_Dir);
    FIELD(Curve, scaleCurve);  // not used
    FIELD(Curve, fadeCurve);
    FIELD(float, f_Duration) = 1;
    FIELD(float, f_MoveRatio) = 1;
    FIELD(List<Ref<CanvasGroup>>, canvas);
    FIELD(List<Ref<RectTransform>>, rt);
    FIELD(List<Vector2>, startPos);

private:
    Curve across_, up_;  // of the motion under way
    float flipX_ = 1, flipY_ = 1;
    Vector2 offset_;
    bool isMoving_ = false;
    float time_ = -1;  // since it began; below 0: it rests
};

class VyActorStruckCtrlBase : public Component {
    CLASS(VyActorStruckCtrlBase, Component);

public:
    virtual void Init(const Ref<VyActorBase>& actor);
    /// `faceDir`: where the blow went; `mapObjType`: who dealt it.
    virtual void OnPlay(int nDamageValue, EFaceDir faceDir, emMapObjType mapObjType);
    virtual void OnStop();
    virtual void Reset();
    void OnDespawn();
    static Vector2 WordToScenePoint(Vector3 worldPoint);

    FIELD(Ref<CanvasGroup>, canvasGroup);
    FIELD(Ref<RectTransform>, rt);
    FIELD(Weak<Transform>, target);
    FIELD(bool, isRecover) = true;  // back in the pool
    FIELD(List<Ref<VyActorStruckCurveMoveHUDBase>>, m_CurveMoveCtrls);

private:
    int resets_ = 0;
};
