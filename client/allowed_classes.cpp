// What content may make of the game. Nobody signs it: allow nothing whose members or hooks decide what is loaded,
// checked or reached.
#include "client/combat/actor_buff_ctrl.hpp"
#include "client/combat/actor_buff_despown.hpp"
#include "client/combat/actor_cast_skill_indicate.hpp"
#include "client/combat/skill_compnent.hpp"
#include "client/combat/skill_indicate_ctrl.hpp"
#include "client/content/bundles/dont_destroy_on_load.hpp"
#include "client/content/pools/preload_resources_manager.hpp"
#include "client/data/config/game_const.hpp"
#include "client/data/config/rows/bosses.hpp"
#include "client/data/config/rows/crafting.hpp"
#include "client/data/config/rows/creatures.hpp"
#include "client/data/config/rows/displays.hpp"
#include "client/data/config/rows/effect_base.hpp"
#include "client/data/config/rows/functions.hpp"
#include "client/data/config/rows/growth.hpp"
#include "client/data/config/rows/growth_values.hpp"
#include "client/data/config/rows/instances.hpp"
#include "client/data/config/rows/item_base.hpp"
#include "client/data/config/rows/settings.hpp"
#include "client/data/config/rows/tasks.hpp"
#include "client/flow/loading/loading_com_pos_update.hpp"
#include "client/flow/loading/show_message_dialog.hpp"
#include "client/flow/stages/main_scene.hpp"
#include "client/panels/developer/developer_tools.hpp"
#include "client/panels/guide/guide_actions.hpp"
#include "client/panels/guide/guide_data.hpp"
#include "client/panels/skill_item_box.hpp"
#include "client/platform/device/device_adapt.hpp"
#include "client/platform/web/web_panel_presenter.hpp"
#include "client/presentation/displays/cai_ji_hud_ctrl.hpp"
#include "client/presentation/displays/hud_ctrl_base.hpp"
#include "client/presentation/displays/monster_talk_ctrl.hpp"
#include "client/presentation/displays/sprite_slider_ctrl.hpp"
#include "client/presentation/effects/do_path_effect.hpp"
#include "client/presentation/effects/effect_animation_state.hpp"
#include "client/presentation/effects/effect_base.hpp"
#include "client/presentation/effects/effect_bei_ji_play_ctrl.hpp"
#include "client/presentation/effects/effect_component.hpp"
#include "client/presentation/effects/effect_mode_3d.hpp"
#include "client/presentation/effects/effect_quality.hpp"
#include "client/presentation/effects/player_ghost_shadow.hpp"
#include "client/presentation/effects/rotate_self_ctrl.hpp"
#include "client/presentation/get_animator.hpp"
#include "client/presentation/materials/character_sm_ctrl_base.hpp"
#include "client/presentation/materials/shadow_material_param.hpp"
#include "client/presentation/pop_ups/gain_pop_ups.hpp"
#include "client/presentation/pop_ups/number_image.hpp"
#include "client/presentation/pop_ups/player_get_hud_ctr.hpp"
#include "client/presentation/pop_ups/struck_ctrl_base.hpp"
#include "client/presentation/screen/add_render_texture.hpp"
#include "client/presentation/screen/camera_fade.hpp"
#include "client/presentation/screen/render_tex.hpp"
#include "client/presentation/screen/screen_fade_in_out.hpp"
#include "client/presentation/sound/sound_clips.hpp"
#include "client/quests/auto_goto/auto_state_ui.hpp"
#include "client/ui/base/canvas_math_size.hpp"
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "client/ui/base/ugui_ctrl_container.hpp"
#include "client/ui/base/ui_animation.hpp"
#include "client/ui/controls/atlas.hpp"
#include "client/ui/controls/drag_item.hpp"
#include "client/ui/controls/experience_anima.hpp"
#include "client/ui/controls/line_chart.hpp"
#include "client/ui/controls/ugui_animation.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/controls/ugui_list_view.hpp"
#include "client/ui/controls/ugui_number_jump_ctrl.hpp"
#include "client/ui/controls/ui_mask_layer.hpp"
#include "client/ui/dialogs/attack_tip_manager.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_dialog_lua.hpp"
#include "client/ui/widgets/bag_item_box.hpp"
#include "client/world/actors/actor_template_data.hpp"
#include "client/world/actors/animation/actor_animation_curve_com.hpp"
#include "client/world/actors/animation/actor_layer_subscribe.hpp"
#include "client/world/actors/animation/actor_state_manager.hpp"
#include "client/world/actors/animation/animator_state.hpp"
#include "client/world/actors/animation/layer_data.hpp"
#include "client/world/actors/kinds/player_spirit.hpp"
#include "client/world/actors/movement/actor_trm_bind_data.hpp"
#include "client/world/camera/camera_follow.hpp"
#include "client/world/input/click_actor_dispatcher.hpp"
#include "client/world/input/click_dispatcher_base.hpp"
#include "client/world/input/click_drop_item_dispatcher.hpp"
#include "client/world/input/custom_joy_stick_ctrl.hpp"
#include "client/world/input/joystick_state_ctrl.hpp"
#include "client/world/input/keyboard_event_moudle.hpp"
#include "client/world/map/drops/drop_item_fly_ctrl.hpp"
#include "client/world/map/drops/drop_item_hud_ctrl.hpp"
#include "client/world/map/drops/drop_item_look.hpp"
#include "client/world/map/grid_index.hpp"
#include "client/world/map/min_map_object.hpp"
#include "client/world/map/older/older_map_view.hpp"
#include "client/world/map/routes/map_trans_bind_info.hpp"
#include "client/world/map/tiles/map_tile.hpp"
#include "engine/core/content.hpp"

// The list is handed over while this file's static variables are initialised, so nobody has to
// call a function for it. The variable only gives that a place; nothing here reads it. The order
// of such initialisation between source files isn't fixed, so code that runs equally early
// elsewhere can't count on the list. In a static library, a linker may also drop an object file
// that nothing refers to. A new class needs its header above and its name in a group; a name that
// no longer exists stops the build.
static const bool isSaid = Content::say([] {
    // combat
    Content::allow<SkillIndicateCtrl, VyActorBuffCtrl, VyActorBuffDespown, VyActorCastSkillIndicate, VySkillCompnent>();

    // content/bundles
    Content::allow<DontDestroyOnLoad>();

    // content/pools
    Content::allow<FileData>();

    // data/config
    Content::allow<GameConst>();

    // data/config/rows
    Content::allow<
        addAttributeItem, AttributeName, BaozangItemData, BossData, BossInfoConfig, BossInfoMapOT, BossInfoOneTab,
        BossJifenData, BossMapInfo, BranchTaskData, CangHaiData, ChenghaoData, DailyActivity, DailyTask, DengjidanData,
        EffectBase, ExchangeBaseData, ExchangeXiuwei, FaceImageData, FaceInfo, FenJieItemData, FenJieItemInfo,
        FubenShizheData, FunctionLingQuData, FunctionOpenData, GodwingsData, GongNengDaoJiShiData,
        GongNengKaiFuDaoJiShiData, GongNengKaiQiData, GuajiData, GuildMaxCount, HechengBaseData, HeChengTypeInfoData,
        HonourRankData, ItemBase, jsonBossJifenData, jsonChenghaoData, jsonGodwingData, jsonLiantiData, JsonLunhuiData,
        jsonMoshiData, JsonNeigongData, JsonRuyiData, JsonShenluData, JsonWuhunData, JsonXiuweiData, jsonZhanshenData,
        Jsonzhuansheng1Data, JsonZhulingData, JYBossData, KaiqiInfo, LevelMapData, LoadingTips, LunhuiData,
        MoshiBaseData, NeigongData, NPCOpenDialog, PersonBossData, PetInfo, PlayerGameSettingInfo,
        PlayerSettingPickupInfo, PVP3v3Info, QianghuaData, RecycleActivity, RuyiNewData, RuYiRankData, SGBossData,
        ShenBingInfo, ShenluData, ShenluGotoData, ShenqiInfo, SomeConsumableDatas, SWYFubenInfo, TaoZhuangDatas,
        TimeActivity, TiShengData, ToStrongData, TradingInfo, UpgradeReward, VIPDescritionInfo,
        VyGameData::DrugBuffInfo, VyGameData::MagicBuffInfo, VyGameData::MonsterInfo, VyGameData::MonsterSpeak,
        VyGameData::NPCInfo, VyGameData::Playerability, VyGameData::ResourceInfo, VyGameData::SoundInfo,
        VyGameData::stItemIdNum, VyGameData::StruckInfo, VyGameData::TaskTarget, VyGameData::VoiceJsonData,
        WeiMingDataInfo, WuhunNeigongzhi, YBXSbossData, ZhanshenData, ZhulingData>();

    // flow
    Content::allow<LoadingComPosUpdate, LoadLevelScript, MainChatClick>();

    // panels
    Content::allowKinds<OrmGuideAction, OrmGuideEvent>();
    // Two calls share the work. allowKinds takes a class that stands for a whole family, like the
    // guide's actions and events above, while allow takes classes one by one, so a new class in
    // this folder needs an entry of its own. A family is the wider permission: before one is
    // added, the rule at the top has to hold for each class that derives from it, including those
    // written later.
    Content::allow<GuidanceLuvo, GuidanceSizeLuvo, SkillItemBox, VyGuidePre, GMControl, VySKillGM, TestChart>();

    // platform/device
    Content::allowKinds<DeviceAdapt>();

    // platform/web
    Content::allow<WebPanelPresenter>();

    // presentation
    Content::allowKinds<GainPopUp, VyActorStruckCtrlBase, VyCharacterSMCtrlBase, VyEffectBase, VyHUDCtrlBase>();
    // Some names look as if a family above covered them: VyActorStruckCurveMoveHUDBase beside
    // VyActorStruckCtrlBase, VyBuffHUDCtrl beside VyHUDCtrlBase. A name doesn't show what a class
    // derives from, so look at its declaration before dropping one as a duplicate. The names run
    // alphabetically, which makes a real double entry easy to spot. VyEffectQuality needs its
    // scope, VyBaseModule, written out.
    Content::allow<AddRenderTexture, BrightnessSaturationAndContrast, Dir, DoPathCom, FaceDirFlipXY, GhostItem,
                   LayerSubscribeInfo, NumberParam, RenderTex, RotateSelfCtrl, ScreenFadeInOut, SoundClips,
                   SpriteSliderCtrl, VyActorStruckCurveMoveHUDBase, VyAudioClip, VyBaseModule::VyEffectQuality,
                   VyBuffHUDCtrl, VyBuffItem, VyCaiJiHUDCtrl, VyCameraFade, VyEffectAnimaStateBindInfo,
                   VyEffectBeiJiPlayCtrl, VyEffectComponent, VyEffectLayerMgr, VyGetAnimator,
                   VyGuoChangDongHuaSpriteCtrl, VyHUDSortItem, VyMonsterTalkCtrl, VyNumberImageCtrl, VyPlayerGetHudCtr,
                   VyPlayerGhostShadow, VyShadowMaterialParam>();

    // quests
    Content::allow<VyAutoNavgationCtrl, VyAutoStateUICtrl>();

    // ui/base
    Content::allowKinds<VyUGUI::VyUGUICtrlBase>();
    // The controls themselves come in through their base above. These are entered singly,
    // VyUGUICtrlContainer among them in spite of its similar name. That base is written with its
    // scope, VyUGUI, and the names here are found without one, so moving a class into or out of
    // that scope means changing its entry too.
    Content::allow<CanvasMathSize, CheckFonts, UIAnimation, UICompatibility, UIRoutineCom, VyUGUICtrlContainer>();

    // ui/controls
    Content::allowKinds<ExperienceBar>();
    // LineChart::ChartData and LineChartData are two entries, one nested in LineChart and one not,
    // and neither replaces the other. A nested type is named without its outer class: LineChart
    // itself has no entry in this list, nor has TipManager in the group below, where only its
    // CommonTip is named. DragEvent and UIDragEvent are likewise entered separately.
    Content::allow<Atlas, DragEvent, DragItem, DropItem, ImageAnimation, LineChart::ChartData, LineChartData,
                   RepeatButton, TabelBind, UGUIAnimation, UGUICenterOnChild, UIDragEvent, UIMaskLayer, UITwinkleImage,
                   VyUGUICameraScale, VyUGUIListViewItem, VyUGUINumberJumpCtrl, VyUGUINumberJumpItem>();

    // ui/dialogs
    Content::allow<AttackTipsCtrl, TipManager::CommonTip, UIDialogParams, VyUGUIDialogLua>();

    // ui/widgets
    Content::allow<BagItemBox, BagItemBoxForLua>();

    // world/actors
    Content::allow<AnimationCurveColl, BindData, KeyboardEventMoudle, LayerData, PlayerSpirit, VyActorAnimationCurveCom,
                   VyActorLayerSubscribe, VyActorStateManager, VyActorTemplateData, VyActorTrmBindData,
                   VyClickActorDispatcher, VyClickDropItemDispatcher, VyClickMapTransDispatcher, VyCustomJoyStickCtrl,
                   VyJoystickStateCtrl, WDCameraFollow>();

    // world/map
    Content::allowKinds<DropItemLook>();
    // Not only things that stand in a scene are named: VyMapData::GridIndex is a plain value, a
    // cell's two indices. What runs the world is left out, though. VyGameMapMgr,
    // VyActorCreaterManager, VyNetworkEngine and VyPlayerActor have no entry in any group, and a
    // class that reaches into them should be weighed against the rule at the top before it gets
    // one.
    Content::allow<MinMapObject, VyDropItemFlyCtrl, VyDropItemHUDCtrl, VyMapData::GridIndex, VyMapGrid, VyMapTile,
                   VyMapTiledSprite, VyMapTransBindInfo>();
});
