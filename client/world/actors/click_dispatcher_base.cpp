/*
 * Gives every press event a default body that does nothing beyond its HOT line. A derived
 * dispatcher therefore overrides only the presses it answers, and the others pass without effect.
 * No state is kept here, so the handlers don't depend on being called in some order.
 */
#include "click_dispatcher_base.hpp"

DESCRIBE(VyClickDispatcherBase) {
    METHODS(OnPressDownEvent, OnPressDownDoubleEvent, OnPressUpEvent, OnPressedEvent, OnPressedDeepEvent,
            OnPressedDeepDownEvent, OnPressedDeepDownDoubleEvent);
}

void VyClickDispatcherBase::OnPressDownEvent(const Args& args) { HOT(OnPressDownEvent, args); }
void VyClickDispatcherBase::OnPressDownDoubleEvent(const Args& args) { HOT(OnPressDownDoubleEvent, args); }
void VyClickDispatcherBase::OnPressUpEvent(const Args& args) { HOT(OnPressUpEvent, args); }
void VyClickDispatcherBase::OnPressedEvent(const Args& args) { HOT(OnPressedEvent, args); }
void VyClickDispatcherBase::OnPressedDeepEvent(const Args& args) { HOT(OnPressedDeepEvent, args); }
void VyClickDispatcherBase::OnPressedDeepDownEvent(const Args& args) { HOT(OnPressedDeepDownEvent, args); }
void VyClickDispatcherBase::OnPressedDeepDownDoubleEvent(const Args& args) { HOT(OnPressedDeepDownDoubleEvent, args); }
