/*
 * Shows a level-up badge at the player's place on the screen, plays a sound with it and removes
 * the dialog afterwards. Both a level change in the feature data and the showing of the dialog
 * lead to celebrate, which runs at most once per clock time. When an animation reports its end, a
 * timer hides the dialog a second later, and hiding removes it altogether. ShengjidanClose is
 * independent of this: it switches off its animated object and broadcasts that it closed.
 */
#include "dialog_player_level_up.hpp"
#include "client/data/player/simp_feature_data.hpp"
#include "client/foundation/messenger.hpp"
#include "client/presentation/sound/sound_player_manager.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "engine/core/clock.hpp"
#include "engine/render/camera.hpp"
#include "engine/ui/canvas.hpp"

DESCRIBE(DialogPlayerLevelUp) {
    OVERLOAD(ShowDlg, bool, bool);
    OVERLOAD(EngineTimer, float, const Callback<void()>&);
    OVERLOAD(EngineTimer, const Callback<void()>&);
}

void DialogPlayerLevelUp::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    m_levelUpImg = GetCtrlByName<VyUGUIImage>("LevelUpImage");
    m_animator = m_levelUpImg->object()->get<Animator>();
}
void DialogPlayerLevelUp::enabled() {
    HOT(enabled);
    // Both subscriptions last only while the dialog is enabled. disabled has to name the same data
    // type, message and method to take them back.
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyDataType::emSimpFeatureData, this);
    Messenger::Instance()->AddEventListener(MessageEventType::STR_ANIMATIONPLAYOVER,
                                            on<&DialogPlayerLevelUp::callBackEvent>(this));
}
void DialogPlayerLevelUp::disabled() {
    HOT(disabled);
    VyDataSubjectManager::Instance()->RemoveOnChangedCallback(VyDataType::emSimpFeatureData, this);
    Messenger::Instance()->RemoveEventListener(MessageEventType::STR_ANIMATIONPLAYOVER,
                                               on<&DialogPlayerLevelUp::callBackEvent>(this));
}
void DialogPlayerLevelUp::OnDataChange(const Ref<VyBaseData>& data, int code, const Value& payload) {
    HOT(OnDataChange, data, code, payload);
    // Other changes to the feature data arrive here as well; only the level's refresh code counts.
    if (data->dataType() == VyDataType::emSimpFeatureData &&
        code == static_cast<int>(SimpFeatureEventType::emRefLevelData))
        celebrate();
}
void DialogPlayerLevelUp::celebrate() {
    const double now = theClock().time();
    // The data change and ShowDlg can both arrive in one frame, and the sound would then play
    // twice. The field starts at -1, so the first call gets through.
    if (celebrated_ == now) return;  // twice in one frame
    celebrated_ = now;
    // The sound doesn't depend on the picture: it plays even when showAnima returns early for want
    // of a player.
    showAnima();
    VySoundPlayerManager::Instance()->PlaySound(20021);
}
void DialogPlayerLevelUp::showAnima() {
    HOT(showAnima);
    const auto player = VyPlayerActor::Instance();
    if (!player || !m_levelUpImg) return;
    // The position is taken once, at the start, so the badge doesn't follow a player who walks on.
    m_levelUpImg->transform().as<RectTransform>()->setAnchoredPosition(
        WordToScenePoint(player->transform()->position()));
    m_levelUpImg->object()->setActive(true);
    // Without an animator the image still appears, but stands still.
    if (!m_animator) return;
    m_animator->setTrigger(Animator::hash("effectStar"));
    m_animator->set(Animator::hash("effectType"), 1);
}
Vector2 DialogPlayerLevelUp::WordToScenePoint(Vector3 world) {
    HOT(WordToScenePoint, world);
    const auto camera = Camera::main();
    const auto canvas = Canvas::around(*object());
    if (!camera || !canvas) return {};
    // World to screen by the main camera, screen to the canvas's world, then into this dialog's
    // local space. Without a camera or canvas the result is 0, 0.
    return transform()->toLocal(canvas->toWorld(camera->toScreen(world).xy())).xy();
}
void DialogPlayerLevelUp::callBackEvent(const Value& a, const Value& b, const Value& c) {
    HOT(callBackEvent, a, b, c);
    // The three values aren't looked at, so the end of whichever animation sends this message
    // closes the dialog.
    EngineTimer(1, [this] { ShowDlg(false, true); });
}
void DialogPlayerLevelUp::EngineTimer(float seconds, const Callback<void()>& callback) {
    HOT_OVERLOAD(EngineTimer, seconds, callback);
    // Passing this as the owner ties the callback to the dialog, which matters because
    // callBackEvent's lambda holds a bare this.
    theSchedule().after(seconds, this, callback);
}
void DialogPlayerLevelUp::EngineTimer(const Callback<void()>& callback) {
    HOT_OVERLOAD(EngineTimer, callback);
    theSchedule().after(0, this, callback);
}
void DialogPlayerLevelUp::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    VyUGUIDialogBase::ShowDlg(bShow, false);
    // Hiding is final: the dialog is removed by name, and the steps for showing are skipped.
    if (!bShow) return VyUGUI::VyUGUIHelper::Instance()->RemoveDialog("DialogPlayerLevelUp");
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    // First among its siblings, so that other dialogs under rectDialog are drawn over the badge.
    transform()->setAsFirstSibling();
    celebrate();  // the news of the level came before the dialog
}
void DialogPlayerLevelUp::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    VyUGUI::VyUGUIHelper::Instance()->RemoveDialog("DialogPlayerLevelUp");
}

DESCRIBE(ShengjidanClose) {}
void ShengjidanClose::left(const Ref<Animator>& animator) {
    HOT(left, animator);
    // The object is already inactive when listeners hear of the closing.
    animator->object()->setActive(false);
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_CLOSESHENGJIDANDLG);
}
