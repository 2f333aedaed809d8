#pragma once
#include <ctime>

/// How many seconds this thread has worked. Waiting doesn't count, so limits hold on a busy machine, too.
inline double workedSeconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}
