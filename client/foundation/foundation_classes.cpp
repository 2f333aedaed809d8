/*
 * Hands the foundation's classes and enums to Names, which takes them as template arguments, so no
 * objects are passed. addFoundationClasses is the one entry point and calls addHelperClasses last.
 * A new type needs its header included here as well as an entry in one of the lists.
 */
#include "client/classes.hpp"
#include "client/foundation/attributes.hpp"
#include "client/foundation/base64_helper.hpp"
#include "client/foundation/bit_array.hpp"
#include "client/foundation/common_func.hpp"
#include "client/foundation/crc32.hpp"
#include "client/foundation/data_subject_manager.hpp"
#include "client/foundation/data_subjects.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/game_debug_log.hpp"
#include "client/foundation/interval_events.hpp"
#include "client/foundation/json_split.hpp"
#include "client/foundation/loom.hpp"
#include "client/foundation/lua_observer.hpp"
#include "client/foundation/message_notify.hpp"
#include "client/foundation/messenger.hpp"
#include "client/foundation/n5_tools.hpp"
#include "client/foundation/path_tool.hpp"
#include "client/foundation/safe_timer.hpp"
#include "client/foundation/scene_object_extend.hpp"
#include "client/foundation/state_machine.hpp"
#include "client/foundation/string_builder_extensions.hpp"
#include "client/foundation/string_tool.hpp"
#include "client/foundation/timer.hpp"
#include "client/foundation/zlip_tool.hpp"
#include "engine/core/names.hpp"

// Has internal linkage, so these types are added only through addFoundationClasses.
static void addHelperClasses() {
    Names::add<Base64Helper, CommonFunc, ComponentExtensions, CRC32, DateTime, GB2312Encoding, JsonSplit,
               JsonSplit::CharState, MemberInfo, MethodExtensionForSceneObject, N5Tools, NewCRC32, PathTool,
               SceneObjectExtend, StrExt, StringBuilderExtensions, StringTool, TextEncoding, VyBitArray, XmlElement,
               ZlipTool>();
}

void addFoundationClasses() {
    Names::add<EventChain, FrameEvent, MessageEventType, Messenger>();
    // VyIObserver has no CLASS line and isn't listed beside its manager.
    Names::add<DataCustom, DataEvent, DataLua, DataUpdate, VyBaseData, VyDataSubjectManager, VyDataType, VyLuaObserver,
               VyMessageNotify, VyMessageType>();
    // The argument and enum types go in along with the two dispatchers that use them.
    Names::add<Timer, TimerManager, VyEventArgs, VyEventDispatcher, VyEventDispatcherFrameBehaviour,
               VyEventDispatchType, VySafeTimer, VyStopWatcher>();
    // This EventDispatcher is a class apart from VyEventDispatcher above: it keeps listeners by
    // code and runs timers. The namespace has to be written out, since these lists stand outside
    // it.
    Names::add<EVENTBASETYPE, RuduzuDedoVazire::Event::EventBase, RuduzuDedoVazire::Event::EventDispatcher,
               RuduzuDedoVazire::Event::TimerEvent, RuduzuDedoVazire::Event::UIEvent>();
    Names::add<FSM::IState, FSM::ITransition, FSM::StateMachine, GameDebugLog, Loom, StateTypeCompare,
               StringValueAttribute, StringValueType>();
    addHelperClasses();
}
