/*
 * Checks the CommonFunc helpers: filling objects from table rows, reading members by name, times
 * and durations, packed numbers, lists in texts, check values, deep copies and helpers for scenes
 * and pictures. Most tests are plain calls with exact results, many at the edges of a range. Small
 * described types such as Row, Request and Chain give the helpers that work by reflection
 * something to read. Tests of the clock, the scene or drawn pictures use fixtures. The last test
 * calls the generic helpers from a script, where types are passed as values.
 */
#include "client/foundation/common_func.hpp"
#include <gmock/gmock.h>
#include "client/data/player/user_info.hpp"
#include "client/foundation/columns.hpp"
#include "engine/animation/curve.hpp"
#include "engine/script/environment.hpp"
#include "tests/support/picture_test.hpp"
#include "tests/support/shelf.hpp"

namespace {

using testing::ElementsAre;

// High is 300, more than a byte holds, so an enum read too narrowly would show.
ENUM(Grade, int, Low, High = 300)

struct RowBase : Object {
    CLASS(RowBase, Object);
    FIELD(int, id, "编号");
};
struct Row : RowBase {
    CLASS(Row, RowBase);
    FIELD(std::string, name, "名称") = "new";
    FIELD(u8, small, "小");
    FIELD(u64, big, "大");
    FIELD(float, weight, "重量") = 1;
    FIELD(bool, sold, "出售");
    FIELD(Grade, grade, "等级");
    FIELD(int, untitled) = 5;
    // The same title as the base's id, so one column has to fill both members.
    FIELD(int, idAgain, "编号");
    FIELD(std::optional<std::string>, remark, "备注");
};
DESCRIBE_ALL(RowBase, Row)

struct Request : Object {
    CLASS(Request, Object);
    FIELD(int, Zone, MD5Attribute) = 7;
    FIELD(std::string, secret) = "never";
    FIELD(std::string, game_id, MD5Attribute) = "g1";
};
DESCRIBE(Request) {}

TEST(RowBinding, FillsMembersByTheTitlesOfTheirColumns) {
    // "名称" comes twice and the later cell wins; "other" belongs to no member and is ignored.
    const List<std::string> titles = {"名称", "other", "编号", "小", "大", "重量", "出售", "等级", "名称", "备注"};
    std::string log;
    const LogSinkHandle sink([&](LogLevel, const std::string& line) { log += line; });
    auto row = CommonFunc::toData<Row>(
        {"sword", "x", " +12 ", "300", "18446744073709551615", "2.5", "FALSE", "300", "last of two", ""}, titles);
    EXPECT_EQ(row->name, "last of two");
    EXPECT_EQ(row->remark, "");
    EXPECT_EQ(row->id, 12);
    EXPECT_EQ(row->idAgain, 12);
    // 300 doesn't fit into a byte. The member becomes 0 instead of the wrapped 44, and one line is
    // logged.
    EXPECT_EQ(row->small, 0);
    EXPECT_EQ(log, "转换类型byte出错，当前值：300");
    EXPECT_EQ(row->big, UINT64_MAX);
    EXPECT_EQ(row->weight, 2.5f);
    EXPECT_FALSE(row->sold);
    EXPECT_EQ(row->grade, Grade::High);
    EXPECT_EQ(row->untitled, 5);

    row = CommonFunc::toData<Row>({"", "", "", "", "", "", "yes", "", "", ""}, titles);  // empty cells are no defaults
    EXPECT_EQ(row->name, "");
    EXPECT_EQ(row->weight, 0);
    EXPECT_TRUE(row->sold);
    // A row shorter than its titles leaves the remaining members alone. Here "名称" gets "sword"
    // only if... its first cell is read, and the missing later one changes nothing.
    row = CommonFunc::toData<Row>({"sword", "x"}, titles);
    EXPECT_EQ(row->name, "new");
}

TEST(Members, AreReadAndWrittenByNameButOnlyOnTheirOwnObjects) {
    const auto members = CommonFunc::getMembers(Row::classInfo().ref());
    std::vector<std::string> names;
    for (const auto& m : members) names.push_back(m->Name);
    // The members of the class itself come first, in the order of their declaration, and the
    // base's follow.
    EXPECT_THAT(names,
                ElementsAre("name", "small", "big", "weight", "sold", "grade", "untitled", "idAgain", "remark", "id"));
    const auto row = make<Row>();
    CommonFunc::SetValue(members[0], row, "axe");
    EXPECT_EQ(CommonFunc::GetValue(members[0], row).as<std::string>(), "axe");
    EXPECT_EQ(CommonFunc::GetValueType(members[0]), "string");
    // A RowBase has no name, so the write must be refused rather than reach into the wrong object.
    EXPECT_THROW(CommonFunc::SetValue(members[0], make<RowBase>(), "axe"), CastError);
}

class TimeTexts : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        // In POSIX the sign is reversed: "CST-8" is eight hours ahead of UTC. tzset() is needed
        // for the change to take effect.
        setenv("TZ", "CST-8", 1);
        tzset();
    }
    void TearDown() override {
        unsetenv("TZ");
        tzset();
        SceneTest::TearDown();
    }
};

TEST_F(TimeTexts, FollowTheClockAndItsTimeZone) {
    theClock().setByHand(0, 1'700'000'000.6);  // 2023-11-15 06:13:20 in this zone
    // The .6 is rounded up here, while TimeStamp() below keeps it and adds the zone's 8 * 3600 =
    // 28800 seconds.
    EXPECT_EQ(CommonFunc::GetTimeStamp(), 1'700'000'001);
    EXPECT_EQ(CommonFunc::TimeStamp(), 1'700'028'800.6);
    EXPECT_EQ(CommonFunc::getNowDateString(), "231115-0613");
    EXPECT_EQ(CommonFunc::SecondsToYearMonthDay(1'704'038'400), "2024年1月1日");
    EXPECT_EQ(CommonFunc::TimeStampToDateTime(0).Hour, 8);
    EXPECT_EQ(CommonFunc::TimeStampToDateTime(NAN).Year, 9999);
    // The end is given in the zone's time, like TimeStamp(). 3660 - 0.6 = 3659.4 seconds are left,
    // one hour and not quite a minute, hence 0分.
    EXPECT_EQ(CommonFunc::FormateLeftTimeToHM(1'700'028'800 + 3660), "1小时0分");
    EXPECT_EQ(CommonFunc::FormateLeftTimeToHM(5), "0分");
    // Counts down a day from a start: after 100 seconds 86400 - 100 = 86300 are left. A start in
    // the future or more than a day ago gives the full 86400.
    EXPECT_EQ(CommonFunc::FormateLeftTimeToHMS(1'700'000'000 - 100), 86300u);
    EXPECT_EQ(CommonFunc::FormateLeftTimeToHMS(1'700'000'000 + 100), 86400u);
    EXPECT_EQ(CommonFunc::FormateLeftTimeToHMS(1'600'000'000), 86400u);
}

TEST(Durations, AreWrittenAsThePlayerReadsThem) {
    EXPECT_EQ(CommonFunc::FormatTimeToMS(65), "1:05");
    EXPECT_EQ(CommonFunc::FormatTimeToHM(59), "0分");
    EXPECT_EQ(CommonFunc::FormatTimeToHM(3661), "1小时1分");
    EXPECT_EQ(CommonFunc::FormatTimeToH(1), "1小时");
    // Hours are rounded up: 4294967295 / 3600 is about 1193046.5. Adding 3599 in 32 bits before
    // dividing would overflow here.
    EXPECT_EQ(CommonFunc::FormatTimeToH(UINT32_MAX), "1193047小时");
    EXPECT_EQ(CommonFunc::FormatTimeToHMS(3725), "01:02:05");
}

TEST(PackedNumbers, SurviveTheRoundTrip) {
    // The low 32 bits come first in hexadecimal, then the high ones after "_" unless they are 0:
    // 2^32 + 2 is "2_1".
    for (const auto& [number, text] : std::vector<std::pair<i64, std::string>>{
             {0, "0"}, {255, "ff"}, {(1LL << 32) + 2, "2_1"}, {-1, "ffffffff_ffffffff"}, {1LL << 63, "0_80000000"}}) {
        EXPECT_EQ(CommonFunc::ToStr64(number), text);
        EXPECT_EQ(CommonFunc::Str64ToInt(text), number);
    }
    EXPECT_EQ(CommonFunc::Str64ToInt("1_2_3"), 0);
    EXPECT_THROW(CommonFunc::Str64ToInt("1_x"), Error);

    const i64 place = CommonFunc::GetLong(2.5f, -3.5f, 32767, -90);
    std::vector<float> parts;
    for (const float part : CommonFunc::GetFloatNum(place)) parts.push_back(part);
    // The four numbers share 64 bits, so each loses its fraction: 2.5 becomes 2 and -3.5 becomes
    // -4. The angle -90 returns as -90 + 360 = 270. 32767 still fits, 40000 throws.
    EXPECT_THAT(parts, ElementsAre(2, -4, 32767, 270));
    // The lowest byte comes first. The length 8 is given because the text would otherwise end at
    // its first zero byte.
    EXPECT_EQ(CommonFunc::GetBuf(0x0102), std::string("\2\1\0\0\0\0\0\0", 8));
    EXPECT_THROW(CommonFunc::GetLong(40000, 0, 0, 0), Error);
    EXPECT_THROW(CommonFunc::GetLong(NAN, 0, 0, 0), Error);
}

TEST(ListsInTexts, KeepWhatConverts) {
    std::vector<u32> numbers;
    for (const u32 x : CommonFunc::StrToUintList("3,0,x,7", ',')) numbers.push_back(x);
    // "x" doesn't convert and is left out, and so is the 0.
    EXPECT_THAT(numbers, ElementsAre(3u, 7u));
    EXPECT_EQ(CommonFunc::toHtmlColorString(CommonFunc::ToColor32("1|2|255|0", '|')), "#0102ff");
    // Four parts are required; with three the colour falls back to white.
    EXPECT_EQ(CommonFunc::toHtmlColorString(CommonFunc::ToColor32("1|2|3", '|')), "#ffffff");
    EXPECT_EQ(CommonFunc::ToVector3("1,2.5,-3", ','), Vector3(1, 2.5f, -3));
    // Counted in characters, not in the three bytes each of them takes. A start beyond the end
    // gives no text at all, not an empty one.
    EXPECT_EQ(CommonFunc::SubStringDef("中文字", 1), "文字");
    EXPECT_EQ(CommonFunc::SubStringDef("中文字", 4), std::nullopt);
    // The byte order mark goes, and the invalid byte FF becomes the replacement character. Two of
    // the mark's three bytes, as in the next line, are left as they are.
    EXPECT_EQ(CommonFunc::ToUTF8("\xEF\xBB\xBF\xFFok"), "\uFFFDok");
    EXPECT_EQ(CommonFunc::RemoveUTF8Bom("\xEF\xBB"), "\xEF\xBB");
}

// The expected values were worked out with other tools.
TEST(CheckValues, OfTeleportsAndWebRequests) {
    const auto user = UserInfo::Instance();
    user->m_nLevel = 45;
    user->m_dwUserOnlyId = 987654321987;
    EXPECT_EQ(CommonFunc::GetMD5Key("3~10~20~findnpc`中"), 2138);
    EXPECT_EQ(CommonFunc::GetMD5Key(""), 0);
    // Only members marked MD5Attribute count, so secret is left out. game_id comes before Zone,
    // although declared after it: "g1", "7" and then the key.
    EXPECT_EQ(CommonFunc::GetMd5_Sort(make<Request>(), "key"), "760ff09419d72881bd3d30909ff81efa");  // of "g17key"
}

struct Chain : Object {
    CLASS(Chain, Object);
    FIELD(Ref<Chain>, next);
};
DESCRIBE_UNNAMED(Chain) {}

TEST(Copies, ShareNothingAndKeepTheirShape) {
    const auto shelf = make<Shelf>();
    const auto sword = make<Sword>("sword", 0);
    shelf->items.add(sword);
    // The same sword twice: the copy must hold one new sword in both places, not two.
    shelf->best = sword;
    shelf->prices.set("axe", 3);
    const auto copy = CommonFunc::Clone(shelf.asObject()).as<Shelf>();
    EXPECT_NE(copy->best, sword);
    EXPECT_EQ(copy->best, copy->items[0]);
    EXPECT_EQ(copy->best->label(), "sword sword 0");
    copy->prices.set("axe", 4);
    EXPECT_EQ(shelf->prices["axe"], 3);
    EXPECT_EQ(CommonFunc::Clone(Ref<Object>()), nullptr);

    const auto ring = make<Chain>();
    // An object that refers to itself; a copy that didn't remember what it had already copied
    // would never end.
    ring->next = ring;
    const auto otherRing = CommonFunc::Clone(ring.asObject()).as<Chain>();
    EXPECT_NE(otherRing, ring);
    EXPECT_EQ(otherRing->next, otherRing);
    // Opens both rings, so that ring can serve as the last link of the chain below.
    ring->next = otherRing->next = nullptr;
    auto chain = ring;
    for (int i = 0; i < 100'000; ++i) {
        const auto longer = make<Chain>();
        // The new link becomes the head and points to the former one. The nesting of 100000 is too
        // deep to copy, and Clone() has to say so with an Error.
        longer->next = std::exchange(chain, longer);
    }
    EXPECT_THROW(CommonFunc::Clone(chain.asObject()), Error);
}

struct Tag : Component {
    CLASS(Tag, Component);
    FIELD(int, number);
    FIELD(Event<>, touched);
};
DESCRIBE(Tag) {}

class CommonSceneTest : public SceneTest {};
TEST_F(CommonSceneTest, FindsCopiesAndMarks) {
    const auto root = make<SceneObject>("root"), a = make<SceneObject>("a"), deep = make<SceneObject>("b"),
               direct = make<SceneObject>("b");
    a->transform()->setParent(root->transform(), false);
    direct->transform()->setParent(root->transform(), false);
    deep->transform()->setParent(a->transform(), false);
    // Both objects are called "b". This search goes down through a first and finds the deep one,
    // while the next prefers the direct child.
    EXPECT_EQ(CommonFunc::getGObjChildByName(root, "b"), deep);
    EXPECT_EQ(CommonFunc::getTransfromInChildren(root->transform(), "b"), direct->transform());

    const auto tag = a->add<Tag>();
    tag->number = 8;
    int touches = 0;
    tag->touched.add([&] { ++touches; });
    const auto copy = CommonFunc::CopyComponent(tag, deep).as<Tag>();
    EXPECT_EQ(copy->number, 8);
    copy->touched();
    // Values are copied but listeners are not, so the copy's event doesn't reach the original's.
    EXPECT_EQ(touches, 0);
}

class CommonPictureTest : public PictureTest {};
TEST_F(CommonPictureTest, DebugBoxesAreSeenForTwoSeconds) {
    // Nothing is drawn while the move path isn't shown.
    CommonFunc::DebugBox({0, 0}, {1, 0, 0}, {1, 1, 1}, true);
    look("no debug box");
    EXPECT_EQ(at(100, 50), "000000");
    CommonFunc::setShowMovePath(true);
    CommonFunc::DebugBox({0.5f, 0}, {1, 0, 0}, {0.2f, 0.2f, 1}, true);
    CommonFunc::setShowMovePath(false);
    look("debug box");
    // One unit is 100 pixels, so the box around 0.5 with width 0.2 covers x from 140 to 160: 142
    // and 158 are red, 138 and 162 black.
    EXPECT_EQ(at(142, 50) + at(158, 50) + at(138, 50) + at(162, 50), "ff0000ff0000000000000000");
    // Three frames of one second go past the two seconds.
    frames(3, 1);
    look("after the debug box");
    EXPECT_EQ(at(150, 50), "000000");
}

TEST_F(CommonPictureTest, ShadersAreSwitchedForAllBelowAnObject) {
    const auto group = make<SceneObject>("group");
    const auto plain = placeSquare({1, 0, 0}, -0.5f, 0, 20), own = placeSquare({1, 0, 0}, 0.5f, 0, 20),
               outside = placeSquare({1, 0, 0}, 0, 0, 20);
    // One square in the group has its own material and the other doesn't. Both must turn gray,
    // while the one outside, also without its own, stays red.
    own->material = make<Material>();
    for (const auto& square : {plain, own}) square->transform()->setParent(group->transform(), false);
    CommonFunc::SwitchShaders(group, "tinted", "default");  // nobody uses it
    CommonFunc::SwitchShaders(group, "default", "gray");
    look("switched shaders");
    EXPECT_EQ(at(50, 50), at(150, 50));
    // Red and green are equal, which a red square can only reach through the gray shader.
    EXPECT_EQ(at(50, 50).substr(0, 2), at(50, 50).substr(2, 2));
    EXPECT_EQ(at(100, 50), "ff0000");
}

TEST(CommonFuncScripts, UseTheGenericOperationsToo) {
    const auto scripts = make<ScriptEnvironment>();
    scripts->run(R"(
        local row = CommonFunc.toData(Row, {'1', 'axe'}, {'编号', '名称'})
        assert(row.id == 1 and row.name == 'axe')
        local name = CommonFunc.getMembers(Row)[0]
        CommonFunc.SetValue(name, row, 'bow')
        assert(CommonFunc.GetValue(name, row) == 'bow')

        assert(CommonFunc.GetStringValue(Rarity, Rarity.Common) == '普通')
        assert(CommonFunc.GetStringValueWithValue('Rarity', Rarity.Unique) == nil)
        assert(CommonFunc.ToEnum(Rarity, 'Rare') == 4)
        assert(not pcall(CommonFunc.ToEnum, Rarity, 'Wooden'))

        local shelf = Shelf()
        shelf.prices:Set('axe', 3)
        assert(CommonFunc.GetValue(shelf.prices, 'axe') == 3 and CommonFunc.GetValue(shelf.prices, 'none') == 0)
        local copy = CommonFunc.Clone(shelf.prices)
        copy:Set('axe', 4)
        assert(shelf.prices:Get('axe') == 3)
        assert(CommonFunc.Clone({a = 1}).a == 1)
        local curve = Curve()
        curve.keys = {{time = 1, value = 2}}
        local sameCurve = CommonFunc.Clone(curve)
        curve.keys:Clear()
        assert(sameCurve.keys[0].value == 2)
        shelf.numbers = {1, 2, 3, 4}
        CommonFunc.MoveToFront(shelf.numbers, function(x) return x > 2 end)
        assert(shelf.numbers[0] == 3 and shelf.numbers[1] == 1 and shelf.numbers[2] == 2 and shelf.numbers[3] == 4)
        assert(#CommonFunc.Add({shelf.numbers, {5}}) == 5)
        assert(not pcall(CommonFunc.ToList, shelf.numbers, Item))

        Shelf.Instance.big = 77
        assert(CommonFunc.GetInstanceClassValue('Shelf', 'get_Instance', 'big') == 77)
        assert(CommonFunc.GetInstanceClassValue('NoShelf', 'Instance', 'big') == nil)
        assert(CommonFunc.ToVector3('1，2，3', '，').z == 3 and CommonFunc.StrToUintList('1#2', '#').Count == 2)
        assert(CommonFunc.m_StartDateTime.Year == 1970)
        CommonFunc.m_bShowMovePath = true
        assert(CommonFunc.m_bShowMovePath)
        CommonFunc.m_bShowMovePath = false
    )",
                 "test");
    scripts->close();
}

}  // namespace
