/*
 * Shows the start picture and the state of an update, and sends the player's answers back. Once
 * started() has registered it as an observer, news of type DataUpdate reaches OnDataChange(),
 * which wakes the screen, switches its panels and hands progress texts to UpdataInfo(). The
 * buttons go the other way: their handlers report through tell(), or quit or restart the
 * application. ShowMe() and Reset() are a pair that makes the whole screen visible and tappable or
 * takes it away, while the panels inside it are switched one by one.
 */
#include "dialog_n_update.hpp"
#include "client/content/paths/packaged_picture.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "engine/core/text.hpp"
#include "engine/scene/application.hpp"

DESCRIBE(DialogNUpdate) {}

using News = DataUpdate::EventType;

/// Templates may leave out what they don't need.
static void show(const Ref<SceneObject>& object, bool visible) {
    if (object) object->setActive(visible);
}

// ---- Beginning and end ----

void DialogNUpdate::started() {
    HOT(started);
    bindButtons();
    if (const auto found = transform()->find("Img_Bg")) m_StartBgImage = found->object()->get<Image>();
    // Fully transparent until the picture has arrived, so that no empty image shows; if none
    // arrives, it stays that way.
    if (m_StartBgImage) m_StartBgImage->color.a = 0;
    // The picture may come after this screen is gone, so the callback holds it only weakly and
    // checks before it touches it.
    loadPackagedPicture("start_ui.png", [self = Weak<DialogNUpdate>(this)](const Ref<Texture>& picture) {
        if (const auto me = self.get(); me && picture) me->showStartPicture(picture);
    });
    // destroyed() takes back this same registration; the two must name the same type and observer.
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyDataType::DataUpdate, Ref<VyIObserver>(this));
    show(progressObj, false);
    labTips->object()->setActive(false);
    show(reStartPanel, false);
    show(quitGamePanel, false);
    // With several bars below this object the last one found is kept; with none, ctrl stays as it
    // was, which is why its uses test it.
    for (const auto& bar : object()->getInChildren<LoadingComPosUpdate>(true)) ctrl = bar;
}

void DialogNUpdate::destroyed() {
    HOT(destroyed);
    VyDataSubjectManager::Instance()->RemoveOnChangedCallback(VyDataType::DataUpdate, Ref<VyIObserver>(this));
}

// Buttons that the template lacks are skipped, as show() skips missing objects.
void DialogNUpdate::bindButtons() {
    const auto bind = [](const Ref<Button>& button, const Callback<void()>& call) {
        if (button) button->clicked.add(call);
    };
    bind(btnErrorConfirm, on<&DialogNUpdate::BtnErrorConfrimClick>(this));
    bind(btnErrorCancle, on<&DialogNUpdate::BtnErrorCancleClick>(this));
    bind(btnDownConfirm, on<&DialogNUpdate::BtnDownConfrimClick>(this));
    bind(btnDownConfirm2, on<&DialogNUpdate::BtnDownConfrimClick2>(this));
    bind(btnReStartGame, on<&DialogNUpdate::ReStartAPP>(this));
    bind(btnQuitGame, on<&DialogNUpdate::QuitGame>(this));
    for (const Ref<Button>& cancel : {btnDownCancle, btnDownCancle2, btnDownCancle3})
        bind(cancel, on<&DialogNUpdate::BtnDownCancleClick>(this));
}

// Runs only with a picture that was loaded. It makes the image visible and turns it into a button,
// adding the Button component if the object has none yet.
void DialogNUpdate::showStartPicture(const Ref<Texture>& picture) {
    if (!m_StartBgImage) return;
    m_StartBgImage->sprite = Sprite::whole(picture);
    m_StartBgImage->color.a = 1;
    m_StartBgImage->object()->getOrAdd<Button>()->clicked.add([] {
        const auto sdk = SDKFunction::Instance();
        // Asked at each tap and not when the click is bound, so a tap after the login does
        // nothing.
        if (!sdk->isSDKLogin) sdk->Login();
    });
}

// ---- What the updates tell ----

void DialogNUpdate::OnDataChange(const Ref<VyBaseData>& eventData, int type, const Value& obj) {
    HOT(OnDataChange, eventData, type, obj);
    if (eventData->dataType() != VyDataType::DataUpdate) return;
    const auto event = static_cast<News>(type);
    // Called only in the cases that need a text, since the events carry different values or none.
    // Nil becomes an empty text; anything else has to be a string.
    const auto text = [&] { return obj.isNil() ? std::string() : obj.as<std::string>(); };
    switch (event) {
        case News::DownWarning:
        case News::DownWarning2:
        case News::DownloadError:
        case News::StartGame:
        case News::UpdateTips:
        case News::CheckFile:
        case News::NetWorkReachNot:
        case News::GameReStart:
        case News::UpdateMapTips:
        case News::ShowDownloadBG: ShowMe(); break;
        case News::CloseMe: return Reset();
        default: return;  // the player's answers, or a script's news: nothing to show, and this screen takes all taps
    }
    // StartGame, DownloadError and CheckFile leave the waiting panel as it is, and ShowDownloadBG
    // is the event that opens it.
    if (event == News::UpdateTips || event == News::NetWorkReachNot || event == News::GameReStart ||
        event == News::UpdateMapTips || event == News::DownWarning || event == News::DownWarning2)
        show(waitingPanel, false);
    switch (event) {
        case News::DownWarning:
            // The two questions exclude each other, so each one hides the other's panel. With "12"
            // as the value, the label reads "本次需要更新12M资源,是否下载?".
            show(downPanel, true);
            show(downPanel2, false);
            labDownTip->text = "本次需要更新" + text() + "M资源,是否下载?";
            break;
        case News::DownWarning2:
            show(downPanel, false);
            show(downPanel2, true);
            labDownTip2->text =
                "部分资源更新完成，是否继续更新剩余" + text() + "M资源?选择进入游戏，剩余资源则将进入后台下载!";
            break;
        case News::DownloadError: DownError(); break;
        case News::StartGame:
            // The parent takes this screen down with it, so no member may be used after this call.
            if (const auto above = object()->parent()) above->destroyNow();
            break;
        case News::UpdateTips:
        case News::CheckFile: UpdataInfo(text()); break;
        case News::NetWorkReachNot: show(quitGamePanel, true); break;
        case News::GameReStart: show(reStartPanel, true); break;
        case News::UpdateMapTips: show(jiazaizhong, true); break;
        case News::ShowDownloadBG: show(waitingPanel, true); break;
        default: break;
    }
}

void DialogNUpdate::ShowMe() {
    HOT(ShowMe);
    object()->setActive(true);
    canvasGroup->alpha = 1;
    canvasGroup->blocksRaycasts = true;
}
// Undoes ShowMe() and also folds up the bar, which the next UpdateProgress() brings back by
// itself.
void DialogNUpdate::Reset() {
    HOT(Reset);
    canvasGroup->alpha = 0;
    canvasGroup->blocksRaycasts = false;
    object()->setActive(false);
    if (ctrl) ctrl->ClosedMoe();
    show(jiazaizhong, false);
}

void DialogNUpdate::UpdataInfo(const std::string& info) {
    HOT(UpdataInfo, info);
    show(progressObj, true);
    labTips->object()->setActive(true);
    const auto parts = split(info, '|');
    // Without a '|' the row is shown but the old texts and the old bar stay. With "Files|45" the
    // labels read "Files" and "45%", and the bar is given 0.45.
    if (parts.size() < 2) return;
    labTips->text = std::string(parts[0]);
    labPerCent->text = std::string(parts[1]) + "%";
    float percent;
    parseText(parts[1], percent);  // 0 for anything but a number
    if (ctrl) ctrl->UpdateProgress(percent / 100);
}
void DialogNUpdate::DownError() {
    HOT(DownError);
    show(downError, true);
}

// ---- What the player answers ----

void DialogNUpdate::tell(News event) const {
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataUpdate>(), static_cast<int>(event), {});
}
void DialogNUpdate::BtnDownConfrimClick() {
    HOT(BtnDownConfrimClick);
    // Hidden before the answer is told, so that a panel which an observer opens in response isn't
    // closed again here.
    show(downPanel, false);
    tell(News::BeginDownload);
}
void DialogNUpdate::BtnDownConfrimClick2() {
    HOT(BtnDownConfrimClick2);
    show(downPanel2, false);
    tell(News::BeginDownload2);
}
void DialogNUpdate::BtnDownCancleClick() {
    HOT(BtnDownCancleClick);
    show(downPanel, false);
    theApplication().quit(0);
}
void DialogNUpdate::BtnDownCancleClick2() {
    HOT(BtnDownCancleClick2);
    show(downPanel2, false);
    tell(News::CancelDownload);
}
void DialogNUpdate::BtnErrorConfrimClick() {
    HOT(BtnErrorConfrimClick);
    // The same order as for the downloads: an error reported during the new attempt can show this
    // panel again.
    show(downError, false);
    tell(News::RestartDownLoad);
}
void DialogNUpdate::BtnErrorCancleClick() {
    HOT(BtnErrorCancleClick);
    theApplication().quit(0);
}
void DialogNUpdate::ReStartAPP() {
    HOT(ReStartAPP);
    theApplication().restart();
}
void DialogNUpdate::QuitGame() {
    HOT(QuitGame);
    theApplication().quit(0);
}
