#include "client/net/socket/msg_process.hpp"
#include <gmock/gmock.h>
#include "client/net/socket/md5_pwd.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/peer.hpp"

namespace {

using RuduzuDedoVazire::Socket::MsgProcess;

TEST(MsgProcessTest, JoinsAndSplitsNumbers) {
    EXPECT_EQ(MsgProcess::Merge(u16(1), u16(2)), 65'538u);
    EXPECT_EQ(MsgProcess::Merge(i16(1), i16(-1)), 65'535);
    EXPECT_EQ(MsgProcess::Merge(1, -1), 0xFFFFFFFF);
    EXPECT_EQ(MsgProcess::Merge(u32(1), u32(2)), 0x1'0000'0002u);
    EXPECT_EQ(MsgProcess::Merge(u8(1), u8(2)), 258);
    EXPECT_EQ(MsgProcess::HiUint(0x1'0000'0002), 1u);
    EXPECT_THROW(MsgProcess::HiUint(-1), Error);
    EXPECT_EQ(MsgProcess::IpToHostOrder("1.2.3.4"), 0x01020304u);
    EXPECT_EQ(MsgProcess::IpToNetOrder("1.2.3.4"), 0x04030201u);
    EXPECT_THROW(MsgProcess::IpToNetOrder("nowhere"), Error);
}

TEST(MsgProcessTest, CutsFramesWithTheSameBoundsAsTheConnection) {
    const List<Bytes> messages;
    const Bytes frame = bytesOf("02 00 00 00 00 00 02 1E"), half = bytesOf("02 00 00 00 00 00 02");
    EXPECT_EQ(MsgProcess::processcmd(frame + frame + half, messages), half);
    EXPECT_EQ(messages.size(), 2);
    EXPECT_THROW(MsgProcess::processcmd(bytesOf("FA FF FF FF 00 00 00 00"), messages), Error);
    const Bytes packed = bytesOf("0F 00 00 00 00 80") + MsgProcess::ByteToRar("\t\x19hello");
    EXPECT_EQ(MsgProcess::RarToByte(packed, 15), "\t\x19hello");
    EXPECT_THROW(MsgProcess::RarToByte(packed, 16), Error);
}

TEST(MsgProcessTest, EncryptsAndDigests) {
    const Bytes key = bytesOf("0 1 2 3 4 5 6 7 8 9 a b c d e f"),
                iv = bytesOf("10 11 12 13 14 15 16 17 18 19 1a 1b 1c 1d 1e 1f");
    const Bytes secret = MD5PWD::ConvertHexToBytes("94a32ff64eb6fe363a58ef9b5fd44fee");
    EXPECT_EQ(MsgProcess::EnAes(key, iv, "attack at dawn"), secret);
    EXPECT_EQ(MsgProcess::DeAes(key, iv, secret), "attack at dawn");
    EXPECT_THROW(MsgProcess::DeAes(key, iv, secret.substr(1)), Error);
    EXPECT_THROW(MsgProcess::EnAes("short", iv, ""), Error);
    EXPECT_EQ(MD5PWD::getMd5Hash("中文"), "bcce109775e8e1972e9f5fcda3e12895");
    EXPECT_EQ(MD5PWD::GetMD5_32("\uFEFF中文"), "a7bac2239fcdcb3a067903d8077c4a07");
    EXPECT_EQ(MD5PWD::ConvertHexToBytes("aBc"), "\xAB");
    EXPECT_THROW(MD5PWD::ConvertHexToBytes("0x"), Error);
}

TEST(MsgProcessTest, ScriptsFindItByItsFullName) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->run(R"(
        local process = RuduzuDedoVazire.Socket.MsgProcess
        assert(process.StringToBytes('中') == '\xD6\xD0' and process.BytesToString('\xD6\xD0\0x') == '中')
        assert(process.Encoding.WebName == 'gb2312' and process.Encoding:GetBytes('中') == '\xD6\xD0')
        assert(process.StringToBytes('中', TextEncoding.Unicode) == '\x2D\x4E')
        assert(process.DecomBytes(process.EncomBytes('aaaa'), 4) == 'aaaa')
        assert(process.Merge(1, 2) == 65538)
    )",
                 "test");
    scripts->close();
}

}  // namespace
