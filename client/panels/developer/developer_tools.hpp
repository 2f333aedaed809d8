// What developers measure and try out with.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/ui/controls/line_chart.hpp"
#include "engine/core/log.hpp"
#include "engine/ui/input_field.hpp"
#include "engine/ui/quick_panel.hpp"

/// Adds up the real time during which it runs.
class CodeWatch : public Object {
    CLASS(CodeWatch, Object);

public:
    void Start();
    void Stop();
    void Reset();  // stops it, too
    i64 ElapsedMilliseconds() const;

private:
    double seconds() const;
    std::optional<double> since_;  // while it runs
    double before_ = 0;
};

class CodeTimer : public SingletonTemplate<CodeTimer> {
    CLASS(CodeTimer, SingletonTemplate<CodeTimer>);

public:
    Ref<CodeWatch> StopWatch() const;  // the watch that StartWatch() and EndWatch() use
    void StartWatch(const std::string& name);
    void EndWatch(const std::string& name);
    /// Here each name has a watch of its own; only what takes longer than a millisecond is logged.
    void StartWatchCode(const std::string& name);
    void EndWatchCode(const std::string& name);

private:
    Ref<CodeWatch> singleWatch = make<CodeWatch>();
    Dict<std::string, Ref<CodeWatch>> m_dicWatch;
};

/// The newest lines of the log, for a screen that shows them.
class VyOutLogTool : public Object {
    CLASS(VyOutLogTool, Object);

public:
    static void Init();
    static void HandleLog(const std::string& logString, const std::string& stackTrace, int type);
    static std::string Log(int level);  // takes the oldest line out; 3: skips plain lines

private:
    static constexpr std::size_t most = 1000;
    static inline std::deque<std::string> m_TextQueue;
    static inline int m_Index = 0;
};

/// Runs through everything that the channel's SDK can do, and logs the answers.
namespace VySdkProxy {
class Test : public Component {
    CLASS(Test, Component);

public:
    void started() override;

private:
    static void afterLogin();
};
}  // namespace VySdkProxy

class TestChart : public Component {
    CLASS(TestChart, Component);

public:
    FIELD(Ref<::LineChart>, LineChart);
    void created() override;
    void update() override;

private:
    Ref<QuickPanel> panel_;
};

class LuaTest : public Component {
    CLASS(LuaTest, Component);

public:
    FIELD(Ref<Button>, btnTest);
    void started() override;
};

/// A button "GM" that opens a panel over the game: frame rate, memory, what is drawn and how.
class GMControl : public Component {
    CLASS(GMControl, Component);

public:
    void update() override;
    FIELD(bool, m_bIsShowGM);  // the panel is open
    FIELD(float, fpsHz) = 1;   // seconds between two measurements

private:
    void measure();
    void showNumbers();
    void showSwitches();
    bool button(const std::string& text, float x, float y, float width = 130, float height = 60);
    void label(const std::string& text, float x, float y);

    Ref<QuickPanel> panel_;
    Vector2 scale_;
    bool rambo = false;
    float recordTime = 0, recordCount = 0, fps = 0;
    double ram = 0;  // megabytes, when it was last asked for
};

/// Plays the effect whose number is typed in, where the player stands.
class VySKillGM : public Component {
    CLASS(VySKillGM, Component);

public:
    FIELD(Ref<Button>, btn);
    FIELD(Ref<InputField>, ipt);
    void started() override;
    void Loader();
};
