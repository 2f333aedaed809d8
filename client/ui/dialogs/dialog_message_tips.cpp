/*
 * Runs one message box that is used again for question after question. Each public question method
 * goes through ask, which wipes the previous question and shows the box with default labels, and
 * then changes what differs; so those changes must come after ask. A tap or a countdown that runs
 * out ends in answer, which calls the stored callback and closes the box. Countdowns share one
 * timer and differ in the step they attach: one submits at the end, the other cancels.
 */
#include "dialog_message_tips.hpp"
#include "client/foundation/string_tool.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"

DESCRIBE(DialogMessageTips) {}

void DialogMessageTips::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    m_TipsDescriptionText = GetCtrlByName<VyUGUITextPro>("TipsText");
    m_BtnSubmit = GetCtrlByName<VyUGUIButton>("BtnSubmit");
    m_BtnSubmitText = GetCtrlByName<VyUGUITextPro>("BtnSubmitText");
    m_BtnCancel = GetCtrlByName<VyUGUIButton>("BtnCancel");
    m_BtnCancelText = GetCtrlByName<VyUGUITextPro>("BtnCancelText");
    m_CloseBtn = GetCtrlByName<VyUGUIButton>("CloseBtn");
    m_BtnSubmit->AddOnClickListener(on<&DialogMessageTips::SubmitClick>(this));
    m_BtnCancel->AddOnClickListener(on<&DialogMessageTips::CancelClick>(this));
    m_CloseBtn->AddOnClickListener(on<&DialogMessageTips::CloseDlg>(this));
    // Remembered because SetMessageTips2WithClose turns the cross on; ask uses this to put back
    // the template's own state for the next question.
    hasCross_ = m_CloseBtn->object()->isActive();
    // Ticks once a second without end, but stands still until countDown starts it.
    m_Timer = make<Timer>(1000, Timer::endless);
}
// Takes the box out of the helper's dialogs. CloseDlg uses the same way out, so closing by a tap
// and leaving the scene end alike.
void DialogMessageTips::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    if (const auto dialogs = VyUGUI::VyUGUIHelper::Instance()) dialogs->RemoveDialog(dlgName);
}
void DialogMessageTips::destroyed() {
    HOT(destroyed);
    VyUGUIDialogBase::destroyed();
    // Lets go of whatever the callbacks hold on to.
    m_SubmitCallBack = m_CancelCallBack = nullptr;
    // There is no timer yet if the object goes before Init has run.
    if (m_Timer) m_Timer->Dispose();
}
void DialogMessageTips::disabled() {
    HOT(disabled);
    // Stops the countdown for good: showing the box again doesn't resume it, since only countDown
    // starts the timer.
    if (m_Timer) m_Timer->Dispose();
}

// ---- Questions ----

void DialogMessageTips::ask(const std::string& tips, const Action& submit, const Action& cancel) {
    // Comes first, or the last question's countdown could run on and answer this one.
    m_Timer->Dispose();
    m_TimeOut = Timer::endless;
    m_TimeOutCallBack = nullptr;
    m_SubmitCallBack = submit;
    m_CancelCallBack = cancel;
    // MsgDlg may have moved the box under another parent for the last question, so each new one
    // starts from the usual place, in front of its siblings.
    transform()->setParent(VyUGUITools::Instance()->rectDialog, true);
    transform()->setAsLastSibling();
    SetTipsDesc(tips);
    m_BtnSubmitText->setText("确定");
    m_BtnCancelText->setText("取消");
    // A question without a cancel callback gets a single button. SetMessageTips overrules this
    // afterwards.
    m_BtnCancel->SetActive(static_cast<bool>(cancel));
    m_CloseBtn->SetActive(hasCross_);
    ShowDlg(true, true);
}
void DialogMessageTips::SetMessageTips(const std::string& tips, const Action& SubmitCallBack,
                                       const Action& CancelCallBack, const std::string& submitText,
                                       const std::string& cancelText) {
    HOT(SetMessageTips, tips, SubmitCallBack, CancelCallBack, submitText, cancelText);
    // No-break spaces keep the text from wrapping at its spaces.
    ask(StringTool::ReplaceString(tips, " ", "\u00A0"), SubmitCallBack, CancelCallBack);
    m_BtnSubmitText->setText(submitText);
    m_BtnCancelText->setText(cancelText);
    // Shown even without a callback; a tap then simply closes the box.
    m_BtnCancel->SetActive(true);
}
void DialogMessageTips::SetMessageTips2(const std::string& tips, const Action& SubmitCallBack,
                                        const std::string& submitText) {
    HOT(SetMessageTips2, tips, SubmitCallBack, submitText);
    ask(tips, SubmitCallBack, {});
    m_BtnSubmitText->setText(submitText);
}
void DialogMessageTips::SetMessageTips2WithClose(const std::string& tips, const Action& SubmitCallBack,
                                                 const std::string& submitText) {
    HOT(SetMessageTips2WithClose, tips, SubmitCallBack, submitText);
    SetMessageTips2(tips, SubmitCallBack, submitText);
    // Must follow the call above, because ask sets the cross back to the template's state.
    m_CloseBtn->SetActive(true);
}
void DialogMessageTips::SetMessageTipsWithVIP(const std::string& title, const std::string& tips,
                                              const Action& SubmitCallBack, const std::string& submitText) {
    HOT(SetMessageTipsWithVIP, title, tips, SubmitCallBack, submitText);
    SetMessageTips2WithClose(tips, SubmitCallBack, submitText);
}
void DialogMessageTips::SetTimeMessageTips(const Action& SubmitCallBack, const Action& CancelCallBack, int TimeOut,
                                           const Tick& callBack) {
    HOT(SetTimeMessageTips, SubmitCallBack, CancelCallBack, TimeOut, callBack);
    // Starts with an empty text. The tick receives the box and the seconds left, and can fill the
    // text through SetTipsDesc.
    ask("", SubmitCallBack, CancelCallBack);
    // When the time is up this counts as a tap on submit.
    countDown(TimeOut, callBack, on<&DialogMessageTips::TimeEvent>(this));
}
void DialogMessageTips::SetTimeMessageTipsCountDown(const std::string& tips, const Action& SubmitCallBack,
                                                    const Action& CancelCallBack, int TimeOut, const Tick& callBack,
                                                    const std::string& submitText, const std::string& cancelText) {
    HOT(SetTimeMessageTipsCountDown, tips, SubmitCallBack, CancelCallBack, TimeOut, callBack, submitText, cancelText);
    ask(tips, SubmitCallBack, CancelCallBack);
    m_BtnSubmitText->setText(submitText);
    // When the time is up this counts as a tap on cancel, whose label shows the seconds meanwhile.
    countDown(TimeOut, callBack, on<&DialogMessageTips::TimeEventCountDown>(this));
}
void DialogMessageTips::SetTipsDesc(const std::string& tips) {
    HOT(SetTipsDesc, tips);
    m_TipsDescriptionText->setText(tips);
}

// ---- Answers ----

void DialogMessageTips::SubmitClick() {
    HOT(SubmitClick);
    answer(m_SubmitCallBack);
}
void DialogMessageTips::CancelClick() {
    HOT(CancelClick);
    answer(m_CancelCallBack);
}
/// Also closes the box when the callback fails: else a countdown would call it again each second.
void DialogMessageTips::answer(Action action) {
    if (action) guarded("an answer", action);
    CloseDlg();
}
void DialogMessageTips::CloseDlg() {
    HOT(CloseDlg);
    OnChangeScene();
}
bool DialogMessageTips::refuse() {
    HOT(refuse);
    // A question with one button can't be refused and stays open.
    if (!m_BtnCancel->object()->isActive()) return false;
    CancelClick();
    return true;
}

// ---- Countdowns ----

/// The first step comes at once. It is the last thing done here, since it may ask something else.
void DialogMessageTips::countDown(int seconds, const Tick& tick, const Timer::OnEventDelegate& step) {
    m_TimeOutCallBack = tick;
    // Zero or less means no countdown: the timer stays off and the box waits for a tap.
    if (seconds <= 0) return;
    // With 3, the steps report 3 at once, 2 after one second and 1 after two; the step after three
    // seconds finds 0 and answers.
    m_TimeOut = seconds;
    m_Timer->addEventListener(step);
    m_Timer->Start();
    step(nullptr, nullptr);
}
void DialogMessageTips::TimeEvent(Ref<Object> sender, Ref<VyEventArgs> args) {
    HOT(TimeEvent, sender, args);
    if (m_TimeOut <= 0) return SubmitClick();
    // Counts down before the tick is called. If the tick asks a new question with its own time,
    // that time isn't shortened by this step.
    const int left = m_TimeOut--;
    if (m_TimeOutCallBack) m_TimeOutCallBack(this, left);
}
void DialogMessageTips::TimeEventCountDown(Ref<Object> sender, Ref<VyEventArgs> args) {
    HOT(TimeEventCountDown, sender, args);
    if (m_TimeOut <= 0) return CancelClick();
    const int left = m_TimeOut--;
    // Written again at each step, as "取消(3)", "取消(2)" and so on; the next ask restores the plain
    // label.
    m_BtnCancelText->setText("取消(" + std::to_string(left) + ")");
    if (m_TimeOutCallBack) m_TimeOutCallBack(this, left);
}
