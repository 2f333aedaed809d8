#include "object.hpp"
#include <vector>
#include "describe.hpp"

namespace {
// Never destroyed: references in other statics may still end at exit.
auto& retired = *new std::vector<Object*>;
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

void Object::sweep() {
    std::vector<Object*> batch;
    while (!retired.empty()) {  // deleting drops further references
        batch.clear();
        batch.swap(retired);
        for (Object* object : batch) {
            if (object->refs_ == 0) delete object;
            else object->retired_ = false;  // somebody took it up again
        }
    }
}

void throwNull(const std::type_info& expected) { throw NullError(typeName(expected) + " expected, but there is none"); }
