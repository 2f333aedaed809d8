#include "object.hpp"
#include <algorithm>
#include <deque>
#include <limits>
#include "describe.hpp"

namespace {
// Never destroyed: references in other statics may still end at exit. It grows in small blocks: destructors fill it,
// and there must always be memory for them.
auto& retired = *new std::deque<Object*>;
}  // namespace

Object::~Object() {
    if (!life_) return;
    life_->object = nullptr;
    if (--life_->holders == 0) delete life_;
}

void Object::finishEnd() {
    destroyed_ = true;
    dropListeners(*this);
}

void Object::retire(Object* object) {
    if (object->retired_) return;
    object->retired_ = true;
    retired.push_back(object);
}

void Object::sweep(std::size_t most) {
    for (; most > 0 && !retired.empty(); --most) {  // deleting drops further references
        Object* const object = retired.front();
        retired.pop_front();
        if (object->refs_ == 0) delete object;
        else object->retired_ = false;  // a reference to the object was taken meanwhile
    }
}
void Object::sweep() { sweep(std::numeric_limits<std::size_t>::max()); }
void Object::sweepSome() {
    constexpr std::size_t usual = 4000;
    sweep(std::max(usual, retired.size() / 4));  // a quarter at least: else objects might come faster than they go
}

void throwNull(const std::type_info& expected) { throw NullError(typeName(expected) + " expected, but there is none"); }
