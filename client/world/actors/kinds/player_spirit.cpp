/*
 * Keeps one companion creature near the player: it follows, jumps after the player when left far
 * behind, starts picking up drops and plays skill casts. Instance() loads it when first asked, and
 * created() makes the clone the shared instance and builds its state machine. update() then works
 * in a fixed order: distance and drops every 0.3 seconds, the animation, and the states, which are
 * given the picture count just advanced. place() keeps the cell and the drawing order in step with
 * the transform, and a change of state or direction restarts the picture series.
 */
#include "player_spirit.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/player/package_controller.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/kinds/spirit_states.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/drops/drop_item_creater_manager.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/random.hpp"

DESCRIBE(PlayerSpirit) {
    READONLY(Instance, Instance);
    ENUMS(StateType);
}

Ref<PlayerSpirit> PlayerSpirit::Instance() {
    HOT_STATIC(Instance);
    if (const auto there = instance_.get()) return there;
    // Callers get null until the template has been loaded and cloned, and the flag keeps their
    // repeated calls from starting more loads.
    if (isComing_) return nullptr;
    isComing_ = true;
    ResourceLoader::Get()->LoadResource(
        "resourcesab/templates/scenetemplate/playerspirit/playerspirit.template", "PlayerSpirit",
        [](const Ref<LoadedRes>& res, const Value&) {
            // Cleared on failure as well, so a later call can try again.
            isComing_ = false;
            if (const auto tree = res ? res->obj.as<SceneObject>() : nullptr) tree->clone(nullptr);
        },
        LoadOptions::HightPriority);
    return instance_.get();
}

// ---- Its life ----

void PlayerSpirit::created() {
    HOT(created);
    instance_ = this;
    object()->keepAcrossScenes();
    Init();
    Messenger::Instance()->AddEventListener(MessageEventType::STR_SCENE_CHANGE, on<&PlayerSpirit::OnChangeScene>(this));
}
void PlayerSpirit::destroyed() {
    HOT(destroyed);
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_SCENE_CHANGE,
                                               on<&PlayerSpirit::OnChangeScene>(this));
}
void PlayerSpirit::Init() {
    HOT(Init);
    stateMachine = make<FSM::StateMachine>(Ref<Object>(this));
    stateMachine->AddState(make<Spirit_State_Idle>());
    stateMachine->AddState(make<Spirit_State_Move>());
    stateMachine->AddState(make<Spirit_State_PickUp>());
    stateMachine->AddState(make<Spirit_State_Attack>());
    stateMachine->AddTransition(make<PlayerSpirit_IdleToMove>());
    stateMachine->AddTransition(make<PlayerSpirit_MoveToIdle>());
    stateMachine->AddTransition(make<PlayerSpirit_AttackToIdle>());
    // Comes last because it needs the states added above. PickUp has no transition here; update()
    // enters it through play().
    play(StateType::Idle);
}
void PlayerSpirit::play(StateType state) { stateMachine->PlayState(static_cast<int>(state)); }  // C++ only

void PlayerSpirit::update() {
    HOT(update);
    const auto player = VyPlayerActor::Instance();
    if (!player) return;
    checkTime += theClock().delta();
    if (checkTime > 0.3) {
        checkTime = 0;
        WrapToHero(player->transform()->position());
        if (autoPickUp && stateType != StateType::PickUp && !PackageController::Instance()->IsBagPackageFull() &&
            VyDropItemCreaterManager::Instance()->HaveDropItemPick(static_cast<int>(emMapObjType::CRET_NONE), true,
                                                                   true))
            play(StateType::PickUp);
    }
    UpdateAnimation();
    stateMachine->OnUpdate(nowFrameIndex, nowTotalFrameCount);
    // Lets four frames pass and checks in the fifth.
    if (++checkObstaclesIndex <= 4) return;
    checkObstaclesIndex = 0;
    CheckObstacles();
}
void PlayerSpirit::Show() {
    HOT(Show);
    object()->setActive(true);
    const auto player = VyPlayerActor::Instance();
    if (!player) return;
    lastPos = player->transform()->position() + Vector3(theRandom().between(0, 0.5f), theRandom().between(0, 0.5f), 0);
    // This moves the creature just when it is out of range, so showing it near the player leaves
    // it where it is.
    WrapToHero(lastPos);
}
void PlayerSpirit::Hide() {
    HOT(Hide);
    object()->setActive(false);
}
void PlayerSpirit::OnChangeScene() {
    HOT(OnChangeScene);
    const auto stage = VySceneManager::Instance()->CurScene();
    // A missing scene hides it too. Nothing here shows it again on the way back to the city, so
    // that takes a call of Show().
    if (!stage || stage->SceneType() != EnumSceneType::MAINCITY_STAGE) Hide();
}
void PlayerSpirit::CastSkill(u32 magicID) {
    HOT(CastSkill, magicID);
    play(StateType::Attack);
    const auto player = VyPlayerActor::Instance();
    // Without a magicID the attack is still played, just with no skill effect.
    if (!magicID || !player) return;
    if (!skillcom) skillcom = object()->getOrAdd<VySkillCompnent>();
    const auto cast = VyEffectCastInfo::GetMe();
    cast->casterTrm = transform();
    cast->magicID = magicID;
    cast->masterTrm = player->transform();
    skillcom->CastSkill(cast);
}

// ---- Where it is ----

float PlayerSpirit::GetSqrDistanceToHero() const {
    HOT(GetSqrDistanceToHero);
    const auto player = VyPlayerActor::Instance();
    if (!player) return 0;
    const float far = (player->transform()->position() - transform()->position()).xy().length();
    return far * far;
}
int PlayerSpirit::GetGridDistanceToHero() const {
    HOT(GetGridDistanceToHero);
    const auto player = VyPlayerActor::Instance();
    // The 0 without a player keeps WrapToHero() from moving the creature.
    return player ? VyCommonHander::CalcGridDistance(grid, player->ActorBindData()->grid) : 0;
}
void PlayerSpirit::place(Vector3 where) {
    transform()->setPosition(where);
    grid = VyGameMapMgr::Instance()->Pos2Grid(where);
    SetLayer();
}
void PlayerSpirit::SetLayer() {
    HOT(SetLayer);
    if (spriteRenderer) spriteRenderer->sortingOrder = grid.yIndex * 100;
}

static constexpr float apart = 0.9f;  // from the player, in units

static Vector3 towards(Vector3 way) {
    const float length = way.xy().length();
    // At no distance the zero vector avoids dividing by 0, and WrapToHero() would then place the
    // creature on the target itself.
    return length > 0 ? Vector3(way.x / length, way.y / length, 0) : Vector3();
}
void PlayerSpirit::WrapToHero(Vector3 target) {
    HOT(WrapToHero, target);
    if (GetGridDistanceToHero() <= maxGridDistance) return;
    const Vector3 way = towards(target - transform()->position());
    UpdateDir(way.xy());
    // Stops 0.9 short on the side it comes from: from (0, 0) to a player at (20, 0) it lands on
    // (19.1, 0).
    place(target - way * apart);
    play(StateType::Idle);
}
void PlayerSpirit::FollowHero(Vector3 target) {
    HOT(FollowHero, target);
    const Vector3 here = transform()->position(), way = towards(target - here);
    UpdateDir(way.xy());
    // A share of the remaining way, so it slows down as it comes near. With speed 4 and a frame of
    // 0.05 seconds it is a fifth; the cap at 1 keeps long frames from overshooting.
    const float part = std::min(1.0f, static_cast<float>(theClock().delta()) * moveSpeed);
    transform()->setPosition(here + (target - way * apart - here) * part);
}
void PlayerSpirit::MoveToPlayer() {
    HOT(MoveToPlayer);
    const auto player = VyPlayerActor::Instance();
    if (!player) return;
    FollowHero(player->transform()->position());
    // FollowHero() moves just the transform; this brings the cell and drawing order after it.
    place(transform()->position());
}
void PlayerSpirit::MoveToPosition(Vector3 point, float speed) {
    HOT(MoveToPosition, point, speed);
    const Vector3 here = transform()->position();
    const Vector2 way = (point - here).xy();
    const float step = static_cast<float>(theClock().delta()) * speed, left = way.length();
    // Tiny remainders don't turn it, or it could flicker between directions on arrival.
    if (left > 0.03f) UpdateDir(way);
    const Vector3 to = left > step ? here + towards(point - here) * step : Vector3(point.x, point.y, here.z);
    place(to);
}
void PlayerSpirit::CheckObstacles() {
    HOT(CheckObstacles);
    if ((transform()->position() - lastPos).xy().length() <= 0.6f || !spriteRenderer) return;
    lastPos = transform()->position();
    const bool isHidden = VyGameMapMgr::Instance()->Check(grid, VyMapData::emMapGridType::_TranSparent_);
    spriteRenderer->color.a = isHidden ? 0.5f : 1;
}

// ---- How it looks ----

void PlayerSpirit::InitSprites(const std::string& spiritID) {
    HOT(InitSprites, spiritID);
    ResourceLoader::Get()->LoadResource(
        "resourcesab/android/monster/textures/" + spiritID + "/0010.png", "0010",
        [self = Weak<PlayerSpirit>(this)](const Ref<LoadedRes>& res, const Value&) {
            const auto still = self.get();
            if (!still || !res || !res->sprites) return;
            still->atlas = res->sprites;
            // Replays the present state, because ChangeAnimation() could set no pictures before
            // the atlas came.
            still->ChangeAnimation(still->stateType);
        },
        LoadOptions::Sprites | LoadOptions::DontAutoUnload);
}
void PlayerSpirit::SetState(StateType t) {
    HOT(SetState, t);
    if (stateType == t) return;
    stateType = t;
    ChangeAnimation(t);
}
void PlayerSpirit::ChangeAnimation(StateType t) {
    HOT(ChangeAnimation, t);
    stateTime = nowFrameIndex = 0;
    if (!atlas) return;
    const char* pose = t == StateType::Idle      ? "stand"
                       : t == StateType::Attack  ? "attack"
                       : t == StateType::Unknown ? nullptr
                                                 : "walk";
    if (pose) {
        // Directions 5 to 7 borrow 3 to 1 and are flipped: 6 uses the pictures of 2.
        const int side = nowDir > 4 ? 8 - nowDir : nowDir;  // the others are mirrored
        nowSprites.clear();
        // For standing in direction 2 the first name is "stand_20001".
        for (int i = 1; i <= 6; ++i)
            nowSprites.push_back(atlas->GetSprite(pose + ("_" + std::to_string(side)) + "000" + std::to_string(i)));
    }
    nowTotalFrameCount = nowSprites.empty() ? 6 : static_cast<int>(nowSprites.size());
    if (!spriteRenderer) return;
    spriteRenderer->flipX = nowDir > 4;
    if (!nowSprites.empty()) spriteRenderer->sprite = nowSprites[0];
}
void PlayerSpirit::UpdateAnimation() {
    HOT(UpdateAnimation);
    stateTime += theClock().delta();
    if (frame <= 0 || stateTime <= 1.0 / frame) return;
    stateTime = 0;
    // Counts on past the last picture. The modulo below picks the picture, while the states get
    // the full count and can compare it with the total.
    ++nowFrameIndex;
    if (spriteRenderer && !nowSprites.empty())
        spriteRenderer->sprite = nowSprites[static_cast<std::size_t>(nowFrameIndex) % nowSprites.size()];
}
void PlayerSpirit::UpdateDir(Vector2 v) {
    HOT(UpdateDir, v);
    const float x = std::abs(v.x), y = std::abs(v.y);
    // The two slopes cut the circle into eight sectors. (3, 1) gives 2, as 1 is below 1.242; (1,
    // 1) lies between the slopes and gives 1; (-1, -1) gives 5. No movement at all gives 2.
    const int direction = y < 0.414f * x || (x == 0 && y == 0) ? (v.x >= 0 ? 2 : 6)
                          : y >= 2.414f * x                    ? (v.y >= 0 ? 0 : 4)
                          : v.x >= 0                           ? (v.y >= 0 ? 1 : 3)
                                                               : (v.y >= 0 ? 7 : 5);
    // A mover may call this every frame, and ChangeAnimation() would restart the series at its
    // first picture each time.
    if (nowDir == direction) return;
    nowDir = direction;
    ChangeAnimation(stateType);
}
