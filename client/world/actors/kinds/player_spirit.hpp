// A small creature that goes with the player, and brings what lies around.
#pragma once
#include "client/combat/skill_compnent.hpp"
#include "client/foundation/state_machine.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/world/map/drops/map_drop_item_ctrl.hpp"
#include "engine/render/sprite_renderer.hpp"

class PlayerSpirit : public Component {
    CLASS(PlayerSpirit, Component);

public:
    INNER_ENUM(StateType, int, Unknown, Idle, Move, PickUp, Attack)

    static Ref<PlayerSpirit> Instance();            // comes with the first call, a while later
    void InitSprites(const std::string& spiritID);  // how it looks
    void Show();
    void Hide();
    void CastSkill(u32 magicID);

    // ---- Its steps, which the states use ----
    void Init();
    void SetState(StateType t);
    void ChangeAnimation(StateType t);
    void UpdateAnimation();
    void UpdateDir(Vector2 v);
    void MoveToPlayer();
    void MoveToPosition(Vector3 point, float speed);
    void FollowHero(Vector3 target);
    void WrapToHero(Vector3 target);  // when it is far behind
    void CheckObstacles();
    void SetLayer();
    float GetSqrDistanceToHero() const;
    int GetGridDistanceToHero() const;
    void OnChangeScene();

    FIELD(Weak<SpriteRenderer>, spriteRenderer);
    FIELD(float, checkSqrDistance) = 1;
    FIELD(float, moveSpeed) = 4;
    FIELD(int, frame) = 6;  // pictures a second
    FIELD(int, maxGridDistance) = 12;
    FIELD(bool, autoPickUp);
    FIELD(StateType, stateType);
    FIELD(int, nowDir) = 2;  // from 0, up, on round to the right
    FIELD(GridIndex, grid);
    FIELD(int, nowFrameIndex);
    FIELD(int, nowTotalFrameCount) = 6;

    void created() override;
    void update() override;
    void destroyed() override;

    void play(StateType state);

private:
    void place(Vector3 where);

    static inline Weak<PlayerSpirit> instance_;
    static inline bool isComing_ = false;
    Ref<FSM::StateMachine> stateMachine;
    Ref<VySpriteAtlas> atlas;
    Ref<VySkillCompnent> skillcom;
    std::vector<Ref<Sprite>> nowSprites;
    double stateTime = 0, checkTime = 0;
    int checkObstaclesIndex = 0;
    Vector3 lastPos;
};
