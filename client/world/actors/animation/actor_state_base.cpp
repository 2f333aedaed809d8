/*
 * Plays one state of an actor as a series of pictures for body, weapon and douli. OnStateEnter
 * sets the timing and fetches an atlas for each part, OnStateUpdate turns elapsed time into a
 * frame, draws it and settles which part is in front, and OnStateExit drops the atlases and
 * rewinds the clock. While pictures are missing, the body falls back to the usual clothes or a
 * default sprite, and isUnfinished_ makes the same frame be drawn again. Subclasses change ratio,
 * frameDuration and realTotalTime after the base entry has set its values.
 */
#include "actor_state_base.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/player/player_setting_data.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/world/actors/actors_tools.hpp"
#include "client/world/actors/animation/actor_loader.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(VyActorStateBase) {
    ABSTRACT(stateType, Checker);
    READONLY(Progress, Progress);
    READONLY(AtlasLength, AtlasLength);
    READONLY(AnimaClothDefaultAtlas, AnimaClothDefaultAtlas);
}

float VyActorStateBase::Progress() const {
    HOT(Progress);
    return progress;
}
// Prepares the timing first and the pictures last, because the loads need the options that
// InitLoadParams chooses. It doesn't reset realTime; OnStateExit has done that for the next entry.
void VyActorStateBase::OnStateEnter(const Ref<BindData>& data, const Ref<Animator>& animator,
                                    const Ref<VyActorBase>& actor, bool bIsSubState) {
    HOT(OnStateEnter, data, animator, actor, bIsSubState);
    // Skills arrive as attacks and are told apart by the animation name alone. The result goes to
    // stateType2, which only picks the layer table; stateType() still says attack.
    const bool isSkill =
        data->stateType == emStateType::emAttack && data->strAnimationClothName.find("skill") != std::string::npos;
    stateType2 = isSkill ? emStateType::emSkill : stateType();
    // A state object is used again for later entries, and the same object may be an attack now and
    // a skill next time, so the table is fetched anew.
    layers_ = nullptr;
    // The value in data is a rate in frames per second: 10 gives 0.1 seconds for each frame.
    frameDuration = 1 / data->frameDuration;
    lastTime_ = theClock().realTime();
    // At speed 2 the state lasts half a second. A stopped animator gets a huge length instead of a
    // division by zero, so progress stays close to 0.
    realTotalTime = animator->speed > 0 ? 1 / animator->speed : 1e7f;
    actor_ = actor;
    smCtrl_ = actor->smCtrl();
    const auto about = actor->actorData();
    if (about && about->feature) {
        actorType = actor->actorType();
        if (about->feature->siFeature) sexType = about->feature->siFeature->sex();
        InitLoadParams(actor);
    }
    UpdateClothFeature(actor, data->strAnimationClothName);
    UpdateWeaponFeature(actor, data->strAnimationClothName);
    UpdateDouliFeature(actor, data->strAnimationClothName);
}
// Advances the clock and draws only when the frame has changed or a picture was missing last time.
void VyActorStateBase::OnStateUpdate(const Ref<BindData>& data, const Ref<VyActorBase>& actor) {
    HOT(OnStateUpdate, data, actor);
    const double now = theClock().realTime();
    // The subtraction is done in double and only the small difference becomes a float, which keeps
    // short steps exact however long the clock has run.
    realTime += static_cast<float>(now - lastTime_);
    lastTime_ = now;
    progress = std::clamp(realTime / realTotalTime, 0.0f, 1.0f);
    nowFrame = GetKeyFrameIndex(realTime, data, actor);
    if (nowFrame == lastFrame && !isUnfinished_) return;
    // This mode shows the last frame for the whole state, whatever the time says.
    if (data->playMode == PlayMode::LASTLOOP) nowFrame = AtlasLength() - 1;
    // A negative frame means that there is no atlas to take a length from, so nothing is drawn.
    if (nowFrame >= 0) {
        SetKeyFrame(nowFrame);
        SetActorLayer(nowFrame, actor->ActorBindData()->eFaceDir);
    }
    lastFrame = nowFrame;
}
// Leaves the object ready for its next entry: realTime starts from 0 again, and lastFrame at -1
// matches no drawable frame, so the first one is drawn.
void VyActorStateBase::OnStateExit(const Ref<BindData>& data, const Ref<VyActorBase>& actor, bool bIsSubState) {
    HOT(OnStateExit, data, actor, bIsSubState);
    UnLoadAtlas();
    lastFrame = -1;
    realTime = 0;
}

// ---- Frames ----

static bool isPlayer(emMapObjType type) {
    return type == emMapObjType::CRET_PLAYER || type == emMapObjType::CRET_NETWORKPLAYER;
}
int VyActorStateBase::AtlasLength() {
    HOT(AtlasLength);
    // The usual clothes count as well: else who wears nothing else would never be seen to strike or fall.
    const auto usual = !animaClothAtlas && isPlayer(actorType) ? AnimaClothDefaultAtlas() : nullptr;
    // The first part that exists sets the length for all of them: the clothes, then a player's
    // usual clothes, then weapon, then douli.
    const auto first = animaClothAtlas    ? animaClothAtlas
                       : usual            ? usual
                       : animaWeaponAtlas ? animaWeaponAtlas
                                          : animaDouliAtlas;
    const int length = first ? first->Length() : 0;
    // An empty atlas counts as none, so callers get either a positive length or -1.
    return length ? length : -1;
}
// Takes the frame from the actor's own curve if that has one for this moment, else from even steps
// of frameDuration. With 0.1 seconds a frame and 4 frames, 0.55 seconds gives 5: NORMAL holds at
// 3, while the other modes wrap round to 1.
int VyActorStateBase::GetKeyFrameIndex(float time, const Ref<BindData>& data, const Ref<VyActorBase>& actor) {
    HOT(GetKeyFrameIndex, time, data, actor);
    int frame = CurFrameByTime(actor);
    if (frame < 0) frame = saturated<int>(time / frameDuration);
    const int length = AtlasLength();
    // Without an atlas the length is -1 and this gives -2, which OnStateUpdate doesn't draw.
    if (data->playMode == PlayMode::NORMAL) return std::min(frame, length - 1);
    return length > 0 ? frame % length : 0;
}
// Reads the curve's key values as the times at which frames begin, shortened by ratio. With values
// 0, 0.2 and 0.5 and a ratio of 2, the limits are 0, 0.1 and 0.25, so a realTime of 0.2 is frame
// 1. A time past the last key gives -1, and the caller goes back to even steps.
int VyActorStateBase::CurFrameByTime(const Ref<VyActorBase>& actor) {
    HOT(CurFrameByTime, actor);
    const auto curves = actor->CurveCom();
    const auto own = curves ? curves->GetCurve(stateType()) : nullptr;
    // Fewer than three keys would describe at most one frame, which is no timing to go by.
    if (!own || own->m_Curve.keys.size() < 3) return -1;
    const auto& keys = own->m_Curve.keys;
    // The last key only ends the frame before it. On a shared limit the earlier frame wins.
    for (int i = 0; i + 1 < keys.size(); ++i)
        if (keys[i].value / ratio <= realTime && realTime <= keys[i + 1].value / ratio) return i;
    return -1;
}

// The body, weapon and douli setters all set the flip on the same control, so in SetKeyFrame the
// part that is set last and has an atlas decides it.
void VyActorStateBase::SetBodySprite(const Ref<Sprite>& sprite) {
    HOT(SetBodySprite, sprite);
    if (!smCtrl_) return;
    smCtrl_->SetBodySprite(sprite);
    if (animaClothAtlas) smCtrl_->setFlipX(animaClothAtlas->flipX);
}
void VyActorStateBase::SetWeaponSprite(const Ref<Sprite>& sprite) {
    HOT(SetWeaponSprite, sprite);
    if (!smCtrl_) return;
    smCtrl_->SetWeaponSprite(sprite);
    if (animaWeaponAtlas) smCtrl_->setFlipX(animaWeaponAtlas->flipX);
}
void VyActorStateBase::SetDouliSprite(const Ref<Sprite>& sprite) {
    HOT(SetDouliSprite, sprite);
    if (!smCtrl_) return;
    smCtrl_->SetDouliSprite(sprite);
    if (animaDouliAtlas) smCtrl_->setFlipX(animaDouliAtlas->flipX);
}
// The last resort when no clothes can be shown. It clears weapon and douli too; SetKeyFrame comes
// to those after the body and puts back what it can.
void VyActorStateBase::SetDefaultSprite() {
    HOT(SetDefaultSprite);
    if (!smCtrl_) return;
    // Makes OnStateUpdate try again on its next call instead of skipping an unchanged frame.
    isUnfinished_ = true;
    const auto kind = VyCommonHander::GetEmMapLoadObjTypeByActorType(actorType);
    SetBodySprite(VyActorCreaterManager::Instance()->GetDefaultSpriteByActorType(kind, sexType));
    SetWeaponSprite(nullptr);
    SetDouliSprite(nullptr);
}
void VyActorStateBase::SetKeyFrame_DefaultAtals(int frame) {
    HOT(SetKeyFrame_DefaultAtals, frame);
    // Only players have usual clothes; other kinds go straight to the default sprite.
    if (const auto usual = isPlayer(actorType) ? AnimaClothDefaultAtlas() : nullptr) {
        // A frame outside this atlas leaves the picture that is already there.
        if (frame < 0 || frame >= usual->Length()) return;
        if (const auto sprite = usual->GetSprite(frame)) {
            SetBodySprite(sprite);
            // SetBodySprite flips by the worn clothes if they exist, so the flip that belongs to
            // the usual clothes has to be set after it.
            if (smCtrl_) smCtrl_->setFlipX(usual->flipX);
            return;
        }
    }
    SetDefaultSprite();
}

/// Whether the player has hidden this other player's body.
static bool isBlocked(const Ref<VyActorBase>& actor) {
    // This setting hides every other player, the next one only friends.
    if (isSettingOn(PlayerGameSettingType::BlockNetPlayer)) return true;
    return actor && isSettingOn(PlayerGameSettingType::BlockFriend) && isFriend(*actor);
}
/// The picture may still be loading: then this frame is drawn again later, even when the animation stays at it.
Ref<Sprite> VyActorStateBase::pictureOf(VyAnimFrameInfo& part, int frame) {
    const auto sprite = part.GetSprite(frame);
    // The flag is only ever raised here, so a later part that is ready can't hide that an earlier
    // one was missing.
    isUnfinished_ = isUnfinished_ || !sprite;
    return sprite;
}
void VyActorStateBase::showBody(int frame) {
    // The worn clothes come first. If their picture isn't there yet, control falls through to the
    // usual clothes at the end.
    if (animaClothAtlas) {
        if (frame < 0 || frame >= animaClothAtlas->Length()) return;
        if (const auto sprite = pictureOf(*animaClothAtlas, frame)) return SetBodySprite(sprite);
    } else if (actorType == emMapObjType::CRET_NETWORKPLAYER && isBlocked(actor_.get())) {
        // Without this case a hidden player who has no cloth atlas would be given the usual
        // clothes. The empty body counts as finished and isn't retried.
        return SetBodySprite(nullptr);
    }
    SetKeyFrame_DefaultAtals(frame);
}
// Draws one frame of each part that the control has enabled. A weapon or douli atlas shorter than
// the frame keeps its former picture, while a missing atlas clears the part.
void VyActorStateBase::SetKeyFrame(int frame) {
    HOT(SetKeyFrame, frame);
    // Has to come before the parts are drawn, since each of them may raise the flag again.
    isUnfinished_ = false;
    if (!smCtrl_) return;
    if (smCtrl_->enableCharacter()) showBody(frame);
    if (smCtrl_->enableWeapon()) {
        if (!animaWeaponAtlas) SetWeaponSprite(nullptr);
        else if (frame < animaWeaponAtlas->Length()) SetWeaponSprite(pictureOf(*animaWeaponAtlas, frame));
    }
    if (!smCtrl_->enableDouli()) return;
    const bool isShown = animaDouliAtlas && isSettingOn(PlayerGameSettingType::ShowDouLi);
    if (!isShown) SetDouliSprite(nullptr);
    else if (frame < animaDouliAtlas->Length()) SetDouliSprite(pictureOf(*animaDouliAtlas, frame));
}

// ---- What is in front ----

void VyActorStateBase::SetActorLayer(int frame, EFaceDir dir) {
    HOT(SetActorLayer, frame, dir);
    // A part without an atlas ranks -1. Among real ranks the lower number is nearer the front: 0
    // for douli, 1 for weapon and 2 for body puts the weapon above the body and the douli above
    // both.
    const auto rankOf = [frame](const Ref<VyAnimFrameInfo>& part) { return part ? part->GetSpriteLayer(frame) : -1; };
    int body = rankOf(animaClothAtlas), weapon = rankOf(animaWeaponAtlas), douli = rankOf(animaDouliAtlas);
    if (smCtrl_) {
        // Fetched on first need and kept until the next entry, as it depends only on stateType2.
        if (!layers_) layers_ = LayerData::of(stateType2);
        // If the clothes give no rank, all three ranks are replaced together, so that ranks from
        // two sources are never compared.
        if (body < 0 && layers_) {
            body = layers_->Item(frame, 0, dir);
            weapon = layers_->Item(frame, 1, dir);
            douli = layers_->Item(frame, 2, dir);
        }
        // Neither the clothes nor the table knows the order, so the direction alone decides.
        if (body < 0) {
            SortLayerOneDrawCall(dir);
        } else if (douli == 2) {
            smCtrl_->setDouliIsMiddle(false);
            smCtrl_->setDouliIsUp(false);
            // With the douli at the back, weapon and body share ranks 0 and 1, so a weapon at 0 is
            // above the body.
            smCtrl_->setWeaponIsUpAsCharacter(weapon == 0);
        } else if (douli == 1) {
            smCtrl_->setDouliIsMiddle(true);
            smCtrl_->setWeaponIsUpAsCharacter(weapon == 0);
        } else if (douli == 0) {
            smCtrl_->setDouliIsUp(true);
            // With the douli in front, the next rank is 1, so that is the number that lifts the
            // weapon above the body.
            smCtrl_->setWeaponIsUpAsCharacter(weapon == 1);
        }
    }
    if (actor_ && !actor_->isDespawn) actor_->RefreshBeiShiToward(dir);
}
// Orders the parts by direction when no ranks exist. The weapon goes behind the body for Left, Up
// and LeftUp and above it otherwise, so Left and Right differ although their douli is placed
// alike.
void VyActorStateBase::SortLayerOneDrawCall(EFaceDir dir) {
    HOT(SortLayerOneDrawCall, dir);
    if (!smCtrl_) return;
    switch (dir) {
        case EFaceDir::Left:
        case EFaceDir::Right: smCtrl_->setDouliIsMiddle(true); break;
        case EFaceDir::Up:
        case EFaceDir::LeftUp:
        case EFaceDir::RightUp: smCtrl_->setDouliIsUp(true); break;
        // Without a direction the earlier order stays, the weapon's included.
        case EFaceDir::None: return;
        default: smCtrl_->setDouliIsUp(false); smCtrl_->setDouliIsMiddle(false);
    }
    smCtrl_->setWeaponIsUpAsCharacter(dir != EFaceDir::Left && dir != EFaceDir::Up && dir != EFaceDir::LeftUp);
}

// ---- The pictures of what it wears ----

void VyActorStateBase::InitLoadParams(const Ref<VyActorBase>& actor) {
    HOT(InitLoadParams, actor);
    const auto about = actor->actorData();
    if (!about) return;
    const auto type = actor->actorType();
    // The player's own pictures are loaded ahead of everyone else's.
    options = type == emMapObjType::CRET_PLAYER ? LoadOptions::NormalPriority : LoadOptions::LowPriority;
    // A summoned actor is one of this type that also has a master. The read of feature relies on
    // the check that OnStateEnter makes before calling.
    const bool isSummoned =
        VyActorCreaterManager::Instance()->IsZhanShenType(about) && about->feature->dwMasterTmpID != 0;
    // Asks for disposal with monsters and with other players that aren't summoned; the player
    // itself, pets and summoned ones don't ask for it.
    bNeedDisposeRes = type == emMapObjType::CRET_MONSTER || (type == emMapObjType::CRET_NETWORKPLAYER && !isSummoned);
}
// Fetches the atlas of one part and remembers the animation name it was asked for. An empty name
// means the last one again; if there is none either, or the actor has no feature, the old atlas
// stays.
void VyActorStateBase::load(const Ref<VyActorBase>& actor, const std::string& name, const std::string& root,
                            const std::string& type, std::string& last, Ref<VyAnimFrameInfo>& place) {
    // A copy is needed, because OnFeatureUpdate passes the remembered string itself as the name.
    const std::string wanted = name.empty() ? last : name;
    const auto about = actor ? actor->actorData() : nullptr;
    if (wanted.empty() || !about || !about->feature) return;
    const auto keep = [&](const Ref<VyAnimFrameInfo>& found) {  // called at once
        // If nothing was found this stores null, which clears the atlas of the former look. The
        // name is kept even so, and a later feature update can try it again.
        place = found;
        last = wanted;
    };
    const auto sex = about->feature->siFeature ? about->feature->siFeature->sex() : emSexType::None;
    VyActorLoader::Instance()->Loader(root, sex, actor->actorType(), type, wanted, options, keep, bNeedDisposeRes);
}
void VyActorStateBase::UpdateClothFeature(const Ref<VyActorBase>& actor, const std::string& name) {
    HOT(UpdateClothFeature, actor, name);
    // A part that is switched off loads nothing but keeps the name, so that OnFeatureUpdate can
    // load it once the part is enabled. Weapon and douli do the same.
    if (!smCtrl_ || !smCtrl_->enableCharacter()) theLastAnimationNameCloth = name;
    else
        load(actor, name, actor->GetClouthFeatureRoot(), VyActorLoader::STR_CLOTHTYPE, theLastAnimationNameCloth,
             animaClothAtlas);
}
void VyActorStateBase::UpdateWeaponFeature(const Ref<VyActorBase>& actor, const std::string& name) {
    HOT(UpdateWeaponFeature, actor, name);
    if (!smCtrl_ || !smCtrl_->enableWeapon()) theLastAnimationNameWeapon = name;
    else
        load(actor, name, actor->GetWeaponFeatureRoot(), VyActorLoader::STR_WEAPONTYPE, theLastAnimationNameWeapon,
             animaWeaponAtlas);
}
void VyActorStateBase::UpdateDouliFeature(const Ref<VyActorBase>& actor, const std::string& name) {
    HOT(UpdateDouliFeature, actor, name);
    if (!smCtrl_ || !smCtrl_->enableDouli()) theLastAnimationNameDouli = name;
    else
        load(actor, name, actor->GetDouliFeatureRoot(), VyActorLoader::STR_DOULI, theLastAnimationNameDouli,
             animaDouliAtlas);
}
// Loads the same animations again after a change of looks: the names stay, while the feature roots
// are read afresh from the actor.
void VyActorStateBase::OnFeatureUpdate(const Ref<VyActorBase>& actor) {
    HOT(OnFeatureUpdate, actor);
    UpdateClothFeature(actor, theLastAnimationNameCloth);
    UpdateWeaponFeature(actor, theLastAnimationNameWeapon);
    UpdateDouliFeature(actor, theLastAnimationNameDouli);
    lastFrame = -1;  // draws the frame anew at once, even when the animation stays at it
}
// Fetches the usual clothes on first use, under the cloth animation name of this state. The root
// comes from the player's own actor even when another player is drawn; without that actor the
// result is null.
Ref<VyAnimFrameInfo> VyActorStateBase::AnimaClothDefaultAtlas() {
    HOT(AnimaClothDefaultAtlas);
    const auto player = VyPlayerActor::Instance();
    if (!animaClothDefaultAtlas_ && player)
        VyActorLoader::Instance()->Loader(
            player->GetClouthFeatureRootDefault(), sexType, emMapObjType::CRET_PLAYER, VyActorLoader::STR_CLOTHTYPE,
            theLastAnimationNameCloth, options,
            [this](const Ref<VyAnimFrameInfo>& found) { animaClothDefaultAtlas_ = found; }, false);
    return animaClothDefaultAtlas_;
}
void VyActorStateBase::UnLoadAtlas() {
    HOT(UnLoadAtlas);
    // The usual clothes go as well, since they were fetched for one animation name and the next
    // entry may bring another.
    animaClothAtlas = animaWeaponAtlas = animaDouliAtlas = animaClothDefaultAtlas_ = nullptr;
}
void VyActorStateBase::UnLoadSprite() {
    HOT(UnLoadSprite);
    // Once the atlases are gone, the setters below clear the pictures without touching the flip.
    UnLoadAtlas();
    SetDouliSprite(nullptr);
    SetWeaponSprite(nullptr);
    SetBodySprite(nullptr);
    actor_ = nullptr;
    // Has to come after the setters, which do nothing without the control. From here on nothing is
    // drawn until OnStateEnter supplies a control again.
    smCtrl_ = nullptr;
}
void VyActorStateBase::UnLoad() {
    HOT(UnLoad);
    UnLoadAtlas();
    UnLoadSprite();
}

// ---- Speeds ----

float VyActorStateBase::GetAnimationSpeedByActorType(const Ref<VyActorBase>& actor, const Ref<BindData>& data) {
    HOT(GetAnimationSpeedByActorType, actor, data);
    const auto constants = GameConst::_Instance();
    switch (actor->actorType()) {
        case emMapObjType::CRET_PLAYER: return constants->PLAYER_MOVESPEED_RATIO;
        case emMapObjType::CRET_NETWORKPLAYER:
            return VyActorCreaterManager::Instance()->IsZhanShenType(actor->actorData())
                       ? constants->ZHANSHEN_MOVESPEED_RATIO
                       : constants->NETWORK_MOVESPEED_RATIO;
        case emMapObjType::CRET_MONSTER: return constants->MONSTER_MOVESPEED_RATIO;
        case emMapObjType::CRET_PET: return constants->PET_MOVESPEED_RATIO;
        // Kinds without a ratio of their own keep their speed unchanged.
        default: return 1;
    }
}
float VyActorStateBase::GetAnimaSpeedByJobType(const Ref<VyActorBase>& actor, const Ref<BindData>& data) {
    HOT(GetAnimaSpeedByJobType, actor, data);
    const auto type = actor->actorType();
    const auto about = actor->actorData();
    // The speeds by job apply only to players whose job is known; everyone else gets the normal
    // speed.
    if (!isPlayer(type) || !about || !about->feature || !about->feature->siFeature) return data->normalSpeed;
    switch (about->feature->siFeature->job()) {
        case emJobType::WARRIOR_JOB: return data->jobWarriorSpeed;
        case emJobType::MAGE_JOB: return data->jobMasterSpeed;
        // Takes in every job that isn't warrior or mage.
        default: return data->jobTaoistSpeed;
    }
}
