#include "client/classes.hpp"
#include "client/foundation/frame_event.hpp"
#include "client/foundation/messenger.hpp"
#include "engine/core/names.hpp"

void addFoundationClasses() { Names::add<EventChain, FrameEvent, MessageEventType, Messenger>(); }
