#include "sending.hpp"
#include "engine/core/log.hpp"

static constexpr int mostInside = 120;  // guides may be 100 deep; the calls of scripts end at 200
static int depth = 0;
static bool isEndless = false;

Sending::Sending(const std::string& what) {
    if (++depth > mostInside && !isEndless) {
        isEndless = true;
        logError(what + " sends again without end: nothing more is sent until the first one is done");
    }
    isRefused_ = isEndless;
}
Sending::~Sending() {
    if (--depth == 0) isEndless = false;
}
