// What a test has happen instead of a method's body, until dropAllPatches(): replace<&Bag::use>(callback).
#pragma once
#include "engine/core/describe.hpp"

template<auto Method, class S> void replace(const Callback<S>& with) {
    setPatch(hot<Method>, Value(with).template as<Ref<Callable>>());
}
