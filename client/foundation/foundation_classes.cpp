#include "client/classes.hpp"
#include "client/foundation/attributes.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/game_debug_log.hpp"
#include "client/foundation/interval_events.hpp"
#include "client/foundation/loom.hpp"
#include "client/foundation/message_notify.hpp"
#include "client/foundation/messenger.hpp"
#include "client/foundation/safe_timer.hpp"
#include "client/foundation/state_machine.hpp"
#include "client/foundation/timer.hpp"
#include "engine/core/names.hpp"

void addFoundationClasses() {
    Names::add<EventChain, FrameEvent, MessageEventType, Messenger>();
    Names::add<DataCustom, DataEvent, DataLua, DataUpdate, VyBaseData, VyDataSubjectManager, VyDataType, VyLuaObserver,
               VyMessageNotify, VyMessageType>();
    Names::add<Timer, TimerManager, VyEventArgs, VyEventDispatcher, VyEventDispatcherFrameBehaviour,
               VyEventDispatchType, VySafeTimer, VyStopWatcher>();
    Names::add<EVENTBASETYPE, RuduzuDedoVazire::Event::EventBase, RuduzuDedoVazire::Event::EventDispatcher,
               RuduzuDedoVazire::Event::TimerEvent, RuduzuDedoVazire::Event::UIEvent>();
    Names::add<FSM::IState, FSM::ITransition, FSM::StateMachine, GameDebugLog, Loom, StateTypeCompare,
               StringValueAttribute, StringValueType>();
}
