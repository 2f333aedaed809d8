/*
 * Gathers separate aids for developers: stopwatches, log lines for a screen, a run through the
 * SDK's calls, a chart sample, a panel over the game and a player for effects. Log lines take the
 * longest path: any thread adds them to a locked list, the main thread empties it at each late
 * update into a bounded queue of coloured text, and Log() takes them out one by one. That works
 * only after Init(). The components share no state with each other; each sets itself up when it
 * starts or first updates.
 */
#include "developer_tools.hpp"
#include <mutex>
#include "client/content/pools/pool_manager_new.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/platform/sdk/base_sdk_proxy.hpp"
#include "client/presentation/effects/effect_component.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/common_hander.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/json.hpp"
#include "engine/core/text.hpp"
#include "engine/device/device.hpp"
#include "engine/render/camera.hpp"
#include "engine/render/screen.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"

// ---- Measuring code ----

DESCRIBE(CodeWatch) { READONLY(ElapsedMilliseconds, ElapsedMilliseconds); }
// Starting a running watch changes nothing: the first start time stays, so no time is lost.
void CodeWatch::Start() {
    HOT(Start);
    if (!since_) since_ = theClock().realTime();
}
// The sum has to be taken before since_ is cleared, because seconds() needs it for the current
// run. With 2 s from before and a run from 10 to 13, before_ becomes 5. On a stopped watch this
// changes nothing.
void CodeWatch::Stop() {
    HOT(Stop);
    before_ = seconds();
    since_.reset();
}
void CodeWatch::Reset() {
    HOT(Reset);
    before_ = 0;
    since_.reset();
}
double CodeWatch::seconds() const { return before_ + (since_ ? theClock().realTime() - *since_ : 0); }
// The cast cuts off fractions: 0.0019 s gives 1, not 2.
i64 CodeWatch::ElapsedMilliseconds() const {
    HOT(ElapsedMilliseconds);
    return static_cast<i64>(seconds() * 1000);
}

DESCRIBE(CodeTimer) { READONLY(StopWatch, StopWatch); }
static std::string watched(const std::string& name, i64 milliseconds) {
    return "Watch : " + name + " :" + std::to_string(milliseconds);
}
Ref<CodeWatch> CodeTimer::StopWatch() const {
    HOT(StopWatch);
    return singleWatch;
}
// Reset() comes first because Start() leaves a running watch alone; without it, a second
// StartWatch() would go on counting from the first. There is one watch for all names, so a nested
// measurement restarts the outer one. The logged name is the one given to EndWatch().
void CodeTimer::StartWatch(const std::string& name) {
    HOT(StartWatch, name);
    StopWatch()->Reset();
    StopWatch()->Start();
}
void CodeTimer::EndWatch(const std::string& name) {
    HOT(EndWatch, name);
    logInfo(watched(name, StopWatch()->ElapsedMilliseconds()));
    StopWatch()->Stop();
}
void CodeTimer::StartWatchCode(const std::string& name) {
    HOT(StartWatchCode, name);
    // A name that is already being timed keeps its watch, and Start() then changes nothing: the
    // time counts from the first call.
    if (!m_dicWatch.has(name)) m_dicWatch.set(name, make<CodeWatch>());
    m_dicWatch[name]->Start();
}
// A name that was never started, or has already ended, is ignored. Removing the watch makes the
// next StartWatchCode() with that name begin at zero.
void CodeTimer::EndWatchCode(const std::string& name) {
    HOT(EndWatchCode, name);
    if (!m_dicWatch.has(name)) return;
    const i64 elapsed = m_dicWatch[name]->ElapsedMilliseconds();
    m_dicWatch.remove(name);
    // Elapsed time is in whole milliseconds, cut down: 1.9 ms counts as 1 and stays silent, and 2
    // is the first value logged.
    if (elapsed > 1) logError(watched(name, elapsed));
}

// ---- The log on the screen ----

DESCRIBE(VyOutLogTool) {}

static constexpr int error = 0, plain = 3, exception = 4;  // kinds of lines, as scripts know them

namespace {
/// Lines come from any thread and wait here for the main one. The Loom can't bring them: it may log, a sink must not.
struct NewLines {
    using Lines = std::vector<std::pair<LogLevel, std::string>>;
    // Swaps the whole list out under the lock, so that formatting happens outside it and logging
    // threads wait only briefly.
    Lines take() {
        const std::lock_guard lock(mutex);
        return std::exchange(lines, {});
    }
    std::mutex mutex;
    Lines lines;
    // Declared last on purpose: members are built in order, so the mutex and the list exist before
    // the first line can arrive. Warnings are dropped here and never reach the screen.
    LogSinkHandle sink{[this](LogLevel level, const std::string& text) {
        const std::lock_guard lock(mutex);
        if (level != LogLevel::Warning) lines.emplace_back(level, text);
    }};
};
}  // namespace

// Later calls return at once; otherwise a second sink and a second handler would show each line
// twice.
void VyOutLogTool::Init() {
    HOT_STATIC(Init);
    static NewLines* waiting = nullptr;  // never destroyed: the last objects of the program may still log
    if (waiting) return;
    waiting = new NewLines;
    // HandleLog() changes m_TextQueue without a lock, so lines are handed over here, in the frame,
    // and not in the sink.
    FrameEvent::Instance()->LATEUPDATE.add([] {
        for (const auto& [level, text] : waiting->take()) {
            // For "a\nb", end is 1: the message is "a" and the rest starts at 2. Without a line
            // break find() gives npos, which min() turns into the text's length. The start of the
            // rest is limited in the same way, as substr() throws when it starts beyond the end.
            const std::size_t end = std::min(text.find('\n'), text.size());  // what follows is where it happened
            HandleLog(text.substr(0, end), text.substr(std::min(end + 1, text.size())),
                      level == LogLevel::Error ? error : plain);
        }
    });
}
// Turns one line into coloured rich text and queues it. A type other than the three known ones has
// no colour and is dropped.
void VyOutLogTool::HandleLog(const std::string& logString, const std::string& stackTrace, int type) {
    HOT_STATIC(HandleLog, logString, stackTrace, type);
    const char* const color = type == error ? "red" : type == exception ? "yellow" : type == plain ? "green" : nullptr;
    const char* const kind = type == error ? "Error" : type == exception ? "Exception" : "Log";
    if (!color) return;
    m_TextQueue.push_back(formatText("<color={0}>{1}.[{2}]{3}\n{4}</color>",
                                     {color, std::to_string(m_Index), kind, logString, stackTrace}));
    // Only errors and exceptions advance the number; a plain line shows the number that the next
    // error will get. After error 0, a plain line shows 1, and so does the next error.
    if (type != plain) ++m_Index;
    // Each call adds at most one line, so dropping one is enough to keep the queue at 1000.
    if (m_TextQueue.size() > most) m_TextQueue.pop_front();
}
// Lines skipped on the way are removed for good, not left for a later call with another level. An
// empty string means that nothing suitable was left.
std::string VyOutLogTool::Log(int level) {
    HOT_STATIC(Log, level);
    while (!m_TextQueue.empty()) {
        const std::string next = m_TextQueue.front();
        m_TextQueue.pop_front();
        // The queue holds finished text only, so a plain line is known by its colour. This prefix
        // has to match what HandleLog() writes.
        if (level != plain || !next.starts_with("<color=green>")) return next;
    }
    return "";
}

// ---- The channel's SDK ----

namespace VySdkProxy {
DESCRIBE(Test) {}

static Ref<VyBaseSdkProxy> sdk() { return VySdkProxyFactory::SdkProxy(); }
// The text is copied into the callback, because the answer may come after the caller has returned.
static auto tell(const std::string& what) {
    return [what](bool worked) { logInfo(what + (worked ? "True" : "False")); };
}
/// Answers may be personal: whether there was one is enough.
template<class T> static Callback<void(Ref<T>)> heard(const std::string& what) {
    return [what](const Ref<T>& answer) { logInfo(what + (answer ? "True" : "False")); };
}
// Each step waits for the answer to the one before: SdkInit, then Login, then afterLogin(). A
// failure is logged but doesn't stop the chain.
void Test::started() {
    HOT(started);
    logInfo("TestScene Start");
    sdk()->SdkInit([](bool worked) {
        tell("initRet: ")(worked);
        sdk()->Login([](const Ref<LoginInfoRet>& login) {
            heard<LoginInfoRet>("loginRet: ")(login);
            afterLogin();
        });
    });
}
// Sends its calls one after another without waiting for answers, so the logged answers may come in
// another order.
void Test::afterLogin() {
    const auto proxy = sdk();
    const auto server = make<ServerInfo>();
    const auto role = make<RoleInfo>();
    server->ServerId = "s1";
    role->RoleId = "1";
    proxy->ShowFloat();
    proxy->HideFloat();
    proxy->SelectServer(server);
    proxy->CreateRole(role);
    proxy->SelectRole(make<RoleInfo>());
    proxy->EnterGame();
    proxy->LevelUp(make<RoleInfo>());
    proxy->UpdateUserGoods(make<UserGoodsInfo>());
    proxy->GetDeviceInfo(heard<DeviceInfoRet>("GetDeviceInfo: "));
    proxy->GetDeviceStatus(heard<DeviceStatusRet>("GetDeviceStatus: "));
    proxy->GetNetWorkChanged(
        [](Reachability now) { logInfo("GetNetWorkChanged: " + std::to_string(static_cast<int>(now))); });
    proxy->Pay(make<PayInfo>(), [](bool) {});
    proxy->Logout(tell("Logout: "));
    proxy->ExitGame(tell("ExitGame: "));
    proxy->TBLoginDistribution();
    proxy->TBwithdrawal(make<VySdkTBwithdrawalInfo>());
    proxy->PellanGetRealNameInfo(heard<PellanRealNameInfo>("PellanGetRealNameInfo: "));
}
}  // namespace VySdkProxy

// ---- Charts, dialogs ----

DESCRIBE(TestChart) {}

// The chart is a field that may be unset; then the points are dropped.
static void fill(const Ref<LineChart>& chart, std::initializer_list<Vector2> points) {
    List<Ref<LineChart::ChartData>> data;
    for (const Vector2 p : points) data.add(make<LineChart::ChartData>(p.x, p.y, std::string()));
    if (chart) chart->Inject(data);
}
// The panel is made here because update() uses it unchecked.
void TestChart::created() {
    HOT(created);
    panel_ = make<SceneObject>("TestChart")->add<QuickPanel>();
    fill(LineChart, {{0, 0},
                     {0.1f, 0.9f},
                     {0.3f, 0.8f},
                     {0.4f, 0.3f},
                     {0.5f, 0.7f},
                     {0.6f, 0.4f},
                     {0.7f, 0.6f},
                     {0.8f, 0.5f},
                     {0.9f, 0.2f},
                     {1, 0.5f}});
}
void TestChart::update() {
    HOT(update);
    const auto refresh = [this] {
        if (LineChart) LineChart->Refresh();
    };
    if (panel_->button("Reset")) refresh();
    panel_->label("Static Data");
    if (panel_->button("Mode1")) {
        if (LineChart) LineChart->lineChartType = LineChartType::Simple;
        refresh();
    }
    panel_->button("Delete one line ");
    panel_->label("Dynamic Data");
    panel_->space(5);
    if (panel_->button("Replace all data"))
        fill(LineChart, {{0, 0.11f},
                         {0.1f, 0.1f},
                         {0.2f, 0.27f},
                         {0.3f, 0.16f},
                         {0.4f, 0.1f},
                         {0.5f, 0.14f},
                         {0.6f, 0.52f},
                         {0.7f, 0.2f},
                         {0.8f, 0.11f},
                         {0.9f, 0.8f},
                         {1, 0.18f}});
    panel_->space(5);
}

DESCRIBE(LuaTest) {}
void LuaTest::started() {
    HOT(started);
    if (btnTest)
        btnTest->clicked.add([] {
            VyUGUI::VyUGUIHelper::Instance()->GetDialog(
                "TestDlg", [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) { dialog->ShowDlg(true, true); });
        });
}

// ---- Over the game ----

DESCRIBE(GMControl) {}

// Positions and sizes are meant for a screen of 1366 by 750 and stretched to the real one. On 2732
// by 1500 the scale is 2, so the GM button at (0, 340) with size 100 by 75 lands at (0, 680) with
// 200 by 150.
bool GMControl::button(const std::string& text, float x, float y, float width, float height) {
    return panel_->button(text, Vector2(x, y) * scale_, Vector2(width, height) * scale_);
}
void GMControl::label(const std::string& text, float x, float y) {
    // The font size follows the width alone and is rounded down to a whole number: 40 at a width
    // of 1366, 20 at 683.
    panel_->label(text, Vector2(x, y) * scale_, Vector2(400, 60) * scale_, std::floor(scale_.x * 40), Color(1, 0, 0));
}
// The scale is worked out anew each frame, before the first button needs it, so a resized window
// is followed. While the panel is closed only the GM button is drawn and measuring pauses.
void GMControl::update() {
    HOT(update);
    if (!panel_) panel_ = object()->add<QuickPanel>();
    const Vector2 screen = theWindow().size();
    scale_ = {screen.x / 1366, screen.y / 750};
    if (button("GM", 0, 340, 100, 75)) m_bIsShowGM = !m_bIsShowGM;
    if (!m_bIsShowGM) return;
    measure();
    showNumbers();
    showSwitches();
}
// Counts frames until at least fpsHz seconds have passed, then divides and starts over. With fpsHz
// at 1, four frames of 0.25 s give 4 / 1.0 = 4. The unscaled time keeps slow motion from
// distorting the rate.
void GMControl::measure() {
    recordTime += static_cast<float>(theClock().unscaledDelta());
    if (++recordCount; recordTime < fpsHz) return;
    fps = recordCount / recordTime;
    recordTime = recordCount = 0;
}
static std::string twoDigits(double x) {
    char text[40];
    std::snprintf(text, sizeof text, "%.2f", x);
    return text;
}
void GMControl::showNumbers() {
    label("FPS: " + twoDigits(fps), 700, 10);
    if (button("获取内存", 700, 225)) rambo = !rambo;
    // While switched on, the value is read anew each frame; switched off, the last one stays.
    // 52428800 bytes show as 50.00MB.
    if (rambo) ram = static_cast<double>(theDevice().allocatedBytes()) / 1024 / 1024;
    label("内存: " + twoDigits(ram) + "MB", 835, 235);
}
void GMControl::showSwitches() {
    const auto toggle = [](int layer) {
        // The shift binds tighter than the ^, so exactly one bit flips: layer 11 is 2048. A second
        // press brings the layer back.
        if (const auto camera = Camera::main()) camera->cullingMask = camera->cullingMask ^ 1 << layer;
    };
    static constexpr int monsters = 11, players = 12;
    button("阴影", 250, 75);  // there are no lights whose shadows could go
    if (button("影藏怪物", 250, 150)) toggle(monsters);
    if (button("影藏玩家", 250, 225)) toggle(players);
    float y = 0;
    for (const int samples : {0, 2, 4, 8}) {
        if (button("锯齿x" + std::to_string(samples), 400, y)) theScreen().antiAliasing = samples;
        y += 75;
    }
    if (button("30帧", 550, 75)) theApplication().targetFrameRate = 30;
    if (button("60帧", 550, 150)) theApplication().targetFrameRate = 60;
    if (button("不限帧", 550, 225)) theApplication().targetFrameRate = 1000;
}

DESCRIBE(VySKillGM) {}
void VySKillGM::started() {
    HOT(started);
    // Loader() reads ipt unchecked, so it is connected only when both fields are set.
    if (btn && ipt) btn->clicked.add(on<&VySKillGM::Loader>(this));
}
// Runs once the effect has been loaded. The player is looked up now and not at the request, so the
// effect appears where the player stands at this moment.
static void playAtPlayer(const Ref<SceneObject>& effect, const List<Value>&) {
    const auto player = VyPlayerActor::Instance();
    if (!effect) return logError("技能特效加载不出来。");
    if (!player) return;
    // No cast plays it: it would take itself for one that came too late, and go back before anybody saw it.
    if (const auto whole = effect->get<VyEffectComponent>()) whole->isDisposed = true;
    effect->transform()->setPosition(player->transform()->position());
    for (const auto& animator : effect->getInChildren<Animator>(true)) {
        animator->play(Animator::hash("start"), 0);
        // Passes the player's facing direction on as a number, so that the animator can choose by
        // it.
        animator->set(Animator::hash("magicindex"), VyCommonHander::GetIntEFaceDir(player->ActorBindData()->eFaceDir));
    }
}
void VySKillGM::Loader() {
    HOT(Loader);
    // Has no value until parseText() succeeds; for anything that isn't a number, Loader() returns
    // before using it.
    u32 effect;
    if (!parseText(ipt->text(), effect)) return;
    VyPoolManagerNew::Instance()->Spawn(EmMapLoadObjType::ActorSkillAnimation, effect, false, false,
                                        LoadOptions::LowPriority, playAtPlayer);
}
