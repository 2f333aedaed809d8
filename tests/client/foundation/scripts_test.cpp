// The foundation in the hands of the game's scripts.
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/timer.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/scene_test.hpp"

namespace {

// A test hands a Lua chunk to after() and compares the text its note() calls leave, so one
// expected string checks values, order and number of calls.
class FoundationScriptsTest : public SceneTest {
protected:
    // The subject dictionary belongs to a singleton, so a subject that a chunk created would still
    // be there for the next test. It is emptied before the script environment closes, and the
    // scene goes last.
    void TearDown() override {
        VyDataSubjectManager::Instance()->m_subjectDic.clear();
        scripts->close();
        SceneTest::TearDown();
    }
    /// Runs it, then a second of frames, and gives what it noted.
    std::string after(const std::string& text) {
        // A blank follows each value, so an empty string leaves a bare blank. ipairs stops at the
        // first nil: note('a', nil, 'b') leaves just 'a '. Running this again also empties the
        // text of an earlier call.
        scripts->run(
            "noted = '' function note(...) for _, x in ipairs {...} do noted = noted .. tostring(x) .. ' ' end end",
            "test");
        scripts->run(text, "test");
        // Timers and per-frame updates run in these frames, after the chunk has returned, so what
        // the chunk notes directly comes first in the text.
        frames(10, 0.1);
        return scripts->global("noted").text();
    }
    Ref<ScriptEnvironment> scripts = make<ScriptEnvironment>();
};

// The observer is added twice, but each Notify is noted once and one removal silences it.
// Notify(4, 2.5) leaves key and msg as the call before set them. ClearAllData empties both, which
// gives the two bare blanks before 14, and the nil payload adds nothing.
TEST_F(FoundationScriptsTest, ObserveModelsAndRaiseNews) {
    EXPECT_EQ(after(R"(
        local hub, news = VyDataSubjectManager.Instance, VyDataSubjectManager.GetData('DataLua')
        assert(news == VyBaseData.GetData(DataLua) and VyBaseData.ContainsKey(DataLua))
        assert(VyBaseData.GetData(Timer) == nil and not pcall(VyBaseData.DataConvert, news, DataEvent))
        local observer = VyLuaObserver()
        observer.onDataChange = function(data, code, payload) note(data.key, data.msg, code, payload) end
        hub:AddOnChangedCallback(VyDataType.emDataLua, observer)
        hub:AddOnChangedCallback(news.dataType, observer)
        news:Notify('VyMessageTypeHecheng', 'done')
        news:Notify(4, 2.5)
        hub:ClearAllData()
        hub:Notify(news, DataEvent.EventType.OnChangeScene, nil)
        hub:RemoveOnChangedCallback(VyDataType.emDataLua, observer)
        news:Notify('unheard', nil)

        observer.onDataChange = function(message, code, payload) note(message, code, payload) end
        VyMessageNotify.Instance:AddOnChangedCallback(VyMessageType.emMapChange, observer)
        VyMessageNotify.Instance:Notify(VyMessageType.emMapChange, 1, 'map')
        VyMessageNotify.Instance:RemoveOnChangedCallback(VyMessageType.emMapChange, observer)
        VyMessageNotify.Instance:Notify(VyMessageType.emMapChange, 2, 'unheard')
    )"),
              "VyMessageTypeHecheng done 0 done VyMessageTypeHecheng done 4 2.5   14 5 1 map ");
}

// The 20 ms timer is due in the first frame, the 150 ms one later. UseCount already includes the
// current call, so the timer disposes of itself in the call that notes 2. A function registered
// twice is heard once, and one UnRegistEvent is enough.
TEST_F(FoundationScriptsTest, RunTimersAndDispatchEvents) {
    EXPECT_EQ(after(R"(
        local timer = Timer(150, 2147483647)
        timer:addEventListener(function(sender, args)
            assert(sender == timer and args.eventType == VyEventDispatchType.Timer and timer.IsRunning)
            note('tick', timer.UseCount)
            if timer.UseCount == 2 then timer:Dispose() end
        end)
        timer:Start()
        TimerManager.Instance:AddTimer(function() note('once') end, 20, 1)

        local source = VyEventDispatcher()
        local function hear(_, args) note(args.eventType, args.data[0], #args.data) end
        source:RegistEvent(hear)
        source:RegistEvent(hear)
        source:DispatchEvent(VyEventDispatchType.ActorMove, {'cell', 3})
        source:UnRegistEvent(hear)
        source:DispatchEvent(VyEventDispatchType.ActorMove, {})

        local old = SceneObject('old'):addComponent(RuduzuDedoVazire.Event.EventDispatcher)
        local click = RuduzuDedoVazire.Event.UIEvent._NOMALUIEVENT_
        old:AddEventListener(click, function(event) note('click', event.m_uEventType) end, old)
        old:DispatchEventListener(click)
    )"),
              "10 cell 2 click 65537 once tick 1 tick 2 ");
    // One timer left the list through its count of 1, the other through Dispose.
    EXPECT_EQ(TimerManager::Instance()->timerList.size(), 0);
}

// patch returns the function it replaces. update is declared before the call so that the closure
// can reach it. The patch removes itself in its first run, so ten frames leave a single true.
TEST_F(FoundationScriptsTest, PatchWhatComponentsDoInEachFrame) {
    EXPECT_EQ(after(R"(
        local engine, update = VyNetworkEngine.Instance, nil
        update = patch(VyNetworkEngine, 'update', function(self)
            update(self)
            note(self == engine)
            patch(VyNetworkEngine, 'update', nil)
        end)
    )"),
              "true ");
}

// Merge packs small numbers into 16 bits each, 1 and 2 giving 0x10002, but larger or negative ones
// into 32; MergeUint takes 32 even for 1 and 2. Encoding is set on the class, so the chunk puts it
// back to nil.
TEST_F(FoundationScriptsTest, UseTheSmallHelpers) {
    EXPECT_EQ(after(R"(
        local machine = FSM.StateMachine(Timer(1, 1))
        machine:PlayState(3)
        machine:OnUpdate(0, 0)
        assert(machine.CurrentState == nil and machine.dicStates.Count == 0)
        local texts = StringValueAttribute('PlayerPool', StringValueType.EffPro)
        note(texts.StringValue, texts.type, StateTypeCompare():Equals(2, 2))
        patch(GameDebugLog, 'Log', function(text, color) note(text, color) end)
        GameDebugLog.Log('patched', true)
        GameDebugLog.assert(true)
        local window = VySafeTimer()
        window:Start(5)
        note(window:IsSafe())
        local wire = RuduzuDedoVazire.Socket.MsgProcess
        assert(wire.Merge(1, 2) == 0x10002 and wire.Merge(70000, 80000) == 70000 << 32 | 80000)
        assert(wire.Merge(-1, 2) == (-1 << 32) + 2 and wire.MergeUint(1, 2) == 1 << 32 | 2)
        wire.Encoding = TextEncoding.UTF8
        assert(wire.BytesToString('刀') == '刀')
        wire.Encoding = nil
        assert(CommonFunc.ToList({5, 6})[1] == 6)
    )"),
              "PlayerPool 1 true patched true true ");
}

}  // namespace
