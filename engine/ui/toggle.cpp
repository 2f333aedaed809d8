#include "toggle.hpp"

DESCRIBE(ToggleGroup) {}
DESCRIBE(Toggle) { PROPERTY(isOn, isOn, setOn); }

static std::vector<Link<Toggle>>& running() {
    static auto& all = *new std::vector<Link<Toggle>>;
    return all;
}
void Toggle::enabled() {
    running().emplace_back(Ref<Toggle>(this));
    Control::enabled();
}
void Toggle::disabled() {
    std::erase_if(running(), [&](const Link<Toggle>& t) { return !t || t.get().get() == this; });
    Control::disabled();
}

void Toggle::setOn(bool on) {
    if (on == on_) return;
    on_ = on;
    showState();
    if (on && group)
        for (const Link<Toggle>& link : std::vector(running()))
            if (const Ref<Toggle> other = link.get(); other && other.get() != this && other->group == group)
                other->setOn(false);
    valueChanged(on);
}

void Toggle::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    Control::handle(kind, event);
    if (kind != UiEvent::PointerClick || !isUsable()) return;
    if (!on_ || !group || group->allowsNone) setOn(!on_);
}

void Toggle::showState() {
    Control::showState();
    if (mark) mark->tint.a = on_ ? 1 : 0;
}
