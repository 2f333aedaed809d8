// EACH(m, a, b, c) = m(a) m(b) m(c), for up to 255 arguments.
#pragma once

#define EACH(m, ...) __VA_OPT__(EACH_R3(EACH_1(m, __VA_ARGS__)))
#define EACH_1(m, x, ...) m(x) __VA_OPT__(EACH_2 EACH_P(m, __VA_ARGS__))
#define EACH_2() EACH_1
#define EACH_P ()
#define EACH_R3(...) EACH_R2(EACH_R2(EACH_R2(EACH_R2(__VA_ARGS__))))
#define EACH_R2(...) EACH_R1(EACH_R1(EACH_R1(EACH_R1(__VA_ARGS__))))
#define EACH_R1(...) EACH_R0(EACH_R0(EACH_R0(EACH_R0(__VA_ARGS__))))
#define EACH_R0(...) EACH_RR(EACH_RR(EACH_RR(EACH_RR(__VA_ARGS__))))
#define EACH_RR(...) __VA_ARGS__
