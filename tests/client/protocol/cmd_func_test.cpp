/*
 * Checks the pool that CMDFunc takes records from and returns them to: which record comes next,
 * what it still contains, and that unknown names and null classes give null.
 */
#include "client/protocol/messages/cmd_func.hpp"
#include <gtest/gtest.h>

namespace {

struct PoolRecord : ICMD {
    CLASS(PoolRecord, ICMD);
    void InitValue(const Ref<ICMD>&, int&, const Bytes&) override {}
    Bytes GetBytes() override { return {}; }
    FIELD(int, value);
};
DESCRIBE(PoolRecord) {}

TEST(RecordPool, HandsOutTheOldestAsItWasButNeverOneThatIsStillHeld) {
    auto first = CMDFunc::GetCmd<PoolRecord>(), second = CMDFunc::GetCmd<PoolRecord>(),
         held = CMDFunc::GetCmd<PoolRecord>();
    first->value = 1, second->value = 2, held->value = 3;
    for (const auto& record : {held, first, second, second}) CMDFunc::Despawn(record);  // one of them twice
    first = second = nullptr;
    const auto a = CMDFunc::GetCmd<PoolRecord>(), b = CMDFunc::GetCmd<PoolRecord>(), c = CMDFunc::GetCmd<PoolRecord>();
    EXPECT_EQ(a->value, 1);
    EXPECT_EQ(b->value, 2);
    // The held record is passed over, and the second return of number 2 must not hand it out
    // twice. So the third record is a new one with 0.
    EXPECT_EQ(c->value, 0);
    EXPECT_EQ(CMDFunc::GetCmd("NoRecord"), nullptr);
    EXPECT_EQ(CMDFunc::GetCmd(Ref<Class>()), nullptr);
}

}  // namespace
