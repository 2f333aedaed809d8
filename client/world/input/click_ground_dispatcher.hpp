// Taps on the ground: the player walks there, or as long as the finger stays. And skills that are aimed at the ground.
#pragma once
#include "client/world/input/click_dispatcher_base.hpp"
#include "client/world/map/grid_index.hpp"
#include "engine/scene/vector.hpp"

class Animator;

class VyClickGroundDispatcher : public VyClickDispatcherBase {
    CLASS(VyClickGroundDispatcher, VyClickDispatcherBase);

public:
    static Ref<VyClickGroundDispatcher> Instance();  // none without a map

    void OnPressDownEvent(const Args& args) override;
    void OnPressDownDoubleEvent(const Args& args) override;
    void OnPressUpEvent(const Args& args) override;
    void OnPressedEvent(const Args& args) override;
    void OnPressedDeepEvent(const Args& args) override;
    void OnPressedDeepDownEvent(const Args& args) override;
    bool EnableClickEffectOrNot() const;  // the mark of the tap
    void setEnableClickEffectOrNot(bool isShown);

    /// Casts the skill at the cell, or at the last one; automatic fighting does it with its next cast.
    void ForceCall2008(std::optional<GridIndex> grid, bool isForceCall);
    void ForceCall2007Inner(GridIndex grid);

    void created() override;
    void lateUpdate() override;

    FIELD(Ref<SceneObject>, clickEffGo);
    FIELD(Vector3, v);       // the last tap
    FIELD(Vector2, offset);  // the last direction
    FIELD(GridIndex, dragSkill2008GridCache);

private:
    void steer(const Args& args, float strength);
    void showMark();

    static inline Weak<VyClickGroundDispatcher> instance_;
    bool isLoadingClickEffect = false;
};
