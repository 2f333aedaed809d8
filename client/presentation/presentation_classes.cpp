/*
 * Enters the presentation classes in two registries: Names first, then Content, which takes whole
 * kinds by their base and other types one by one. The types are passed as template arguments, so a
 * new entry also needs its header among the includes. Being in Names doesn't put a class in
 * Content: several stand only in the first.
 */
#include "client/classes.hpp"
#include "client/presentation/displays/cai_ji_hud_ctrl.hpp"
#include "client/presentation/displays/hero_hud_ctrl.hpp"
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "client/presentation/displays/monster_hud_ctrl.hpp"
#include "client/presentation/displays/monster_talk_ctrl.hpp"
#include "client/presentation/displays/sprite_slider_ctrl.hpp"
#include "client/presentation/effects/do_path_effect.hpp"
#include "client/presentation/effects/duanzao_effect_sm.hpp"
#include "client/presentation/effects/effect_animation_state.hpp"
#include "client/presentation/effects/effect_base.hpp"
#include "client/presentation/effects/effect_bei_ji_play_ctrl.hpp"
#include "client/presentation/effects/effect_cast_info.hpp"
#include "client/presentation/effects/effect_component.hpp"
#include "client/presentation/effects/effect_gun.hpp"
#include "client/presentation/effects/effect_item_base.hpp"
#include "client/presentation/effects/effect_mode_3d.hpp"
#include "client/presentation/effects/effect_quality.hpp"
#include "client/presentation/effects/fly_effect.hpp"
#include "client/presentation/effects/normal_effect.hpp"
#include "client/presentation/effects/player_ghost_shadow.hpp"
#include "client/presentation/effects/rotate_self_ctrl.hpp"
#include "client/presentation/get_animator.hpp"
#include "client/presentation/materials/boss_mat_ctrl.hpp"
#include "client/presentation/materials/character_sm_ctrl_base.hpp"
#include "client/presentation/materials/one_draw_call_mat_ctrl.hpp"
#include "client/presentation/materials/shadow_material_param.hpp"
#include "client/presentation/materials/sprite_mat_ctrl.hpp"
#include "client/presentation/materials/three_draw_call_mat_ctrl.hpp"
#include "client/presentation/pop_ups/gain_pop_ups.hpp"
#include "client/presentation/pop_ups/number_image.hpp"
#include "client/presentation/pop_ups/player_get_hud_ctr.hpp"
#include "client/presentation/pop_ups/struck_ctrl_base.hpp"
#include "client/presentation/pop_ups/struck_kinds.hpp"
#include "client/presentation/screen/add_render_texture.hpp"
#include "client/presentation/screen/camera_fade.hpp"
#include "client/presentation/screen/quality_setting.hpp"
#include "client/presentation/screen/render_tex.hpp"
#include "client/presentation/screen/screen_fade_in_out.hpp"
#include "client/presentation/screen/set_model_to_ui_render_mgr.hpp"
#include "client/presentation/screen/shake_position.hpp"
#include "client/presentation/sound/sound_clips.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/presentation/string_array_extend.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

// A class that content is to use has to be covered in both halves: by its own entry in Names, and
// in Content by its base or by itself.
void addPresentationClasses() {
    // GameGraphic is here as the type of the level that VyQualitySetting::SetQuality takes.
    // Neither of the two, nor VyAutoFPSOrganizationGame, is in the Content lists below.
    Names::add<GameGraphic, SMTYPE, SoundClips, SoundMgrLoader, VyAudioClip, VyAutoFPSOrganizationGame, VyPlaySoundCtrl,
               VyQualitySetting, VyActorHUDLoader, VyCharacterSMCtrlBase, VyGetAnimator, VyHUDCtrlBase,
               VyOneDrawCallMatCtrl, VyEffectCastInfo, VyEffectGun, VySoundPlayerManager, VySpriteAtlas>();
    Names::add<StringArrayExtend, VyBossMatCtrl, VyShadowMaterialParam, VySpriteMatCtrl, VyThreeDrawCallMatCtrl>();
    // VyHUDCtrlBase isn't in this group: it is entered above, and again as a kind in Content.
    Names::add<BeastDisplay, VyHUDSortItem, VyHeroHUDCtrl, VyMonsterHUDCtrl, VyNetWorkHUDCtrl, VyNpcHUDCtrl,
               VyPetHUDCtrl, VyPlayerHUDCtrl>();
    // Dir, FaceDirFlipXY and NumberParam are values held in fields of the pop-ups: m_Dir is a list
    // of Dir, each Dir holds a list of FaceDirFlipXY, and NumberPopUp keeps a NumberParam. They
    // are entered beside the components that hold them.
    Names::add<Dir, FaceDirFlipXY, GainPopUp, NumberParam, NumberPopUp, SpriteSliderCtrl, VyActorExpHUDCtrl,
               VyActorNeiGongExpHUDCtrl, VyActorStruckCtrlBase, VyActorStruckCurveMoveHUDBase, VyBuffHUDCtrl,
               VyBuffItem, VyCaiJiHUDCtrl, VyMonsterTalkCtrl, VyNumberImageCreater, VyNumberImageCtrl,
               VyPlayerGetHudCtr>();
    // These are the thirteen classes that KIND_ makes. A new one needs its KIND_ line, a DESCRIBE,
    // a row in `looks` and an entry here; without the row its first Reset throws.
    Names::add<VyHealthChangeHUDCtrl, VyMabiDamageHUDCtrl, VyMonsterBeheadingDamageHUDCtrl, VyMonsterCritDamageHUDCtr,
               VyMonsterDamageHUDCtr, VyMonsterRecoverHUDCtrl, VyMonsterRuyiyDamageHUDCtrl, VyPetDamageHUDCtrl,
               VyPlayerCritDamageHUDCtrl, VyPlayerDamageHUDCtrl, VyPlayerFrightenDamageHUDCtrl,
               VyPlayerMabiDamageHUDCtrl, VyPlayerRecoverHUDCtrl>();
    // VyEffectQuality is nested in VyBaseModule, so it has to be written with that name in front,
    // here and in Content. VySkillEffectQuality is a type of its own and stands only in this list.
    Names::add<ReFerMode, VySkillEffectQuality, VyBaseModule::VyEffectQuality, VyEffectBase, VyEffectMode2DBase,
               VyEffectMode3DBase, VyNormalEffect, VyNormalDelayEffect, VyNormalEffect3DBase, VyFlyEffectBase,
               VyTrackingFlyEffect, VyDoPathEffect, DoPathCom, VyEffectLayerMgr, LayerSubscribeInfo>();
    Names::add<VyEffectComponent, VyEffectLoader, VyEffectItemBase, VyEffectGunAmmunition, VyEffectAnimationState,
               VyEffectAnimaStateBindInfo, VyEffectBeiJiPlayCtrl, DuanzaoEffectSM, RotateSelfCtrl>();
    // Scripts and other content are the users of AddRenderTexture, so its entries here and in
    // Content matter although no game code calls it.
    Names::add<AddRenderTexture, BrightnessSaturationAndContrast, GhostItem, GhostItemCreater, RenderTex, RenderTexMgr,
               ScreenFadeInOut, VyCameraFade, VyGuoChangDongHuaSpriteCtrl, VyPlayerGhostShadow, VySetModelToUIRenderMgr,
               VyShakeInfo, VyShakePosition>();

    // These are bases. The thirteen number kinds and NumberPopUp aren't listed for Content
    // themselves; they come under VyActorStruckCtrlBase, so a pop-up that doesn't derive from a
    // base named here needs its own entry below.
    Content::allowKinds<GainPopUp, VyActorStruckCtrlBase, VyCharacterSMCtrlBase, VyEffectBase, VyHUDCtrlBase>();
    // Types that no base above covers. VyActorStruckCurveMoveHUDBase, AddRenderTexture,
    // BrightnessSaturationAndContrast and VyCameraFade, for example, derive straight from
    // Component, and Dir and FaceDirFlipXY have no base at all.
    Content::allow<AddRenderTexture, BrightnessSaturationAndContrast, Dir, DoPathCom, FaceDirFlipXY, GhostItem,
                   LayerSubscribeInfo, NumberParam, RenderTex, RotateSelfCtrl, ScreenFadeInOut, SoundClips,
                   SpriteSliderCtrl, VyActorStruckCurveMoveHUDBase, VyAudioClip, VyBaseModule::VyEffectQuality,
                   VyBuffHUDCtrl, VyBuffItem, VyCaiJiHUDCtrl, VyCameraFade, VyEffectAnimaStateBindInfo,
                   VyEffectBeiJiPlayCtrl, VyEffectComponent, VyEffectLayerMgr, VyGetAnimator,
                   VyGuoChangDongHuaSpriteCtrl, VyHUDSortItem, VyMonsterTalkCtrl, VyNumberImageCtrl, VyPlayerGetHudCtr,
                   VyPlayerGhostShadow, VyShadowMaterialParam>();
}
