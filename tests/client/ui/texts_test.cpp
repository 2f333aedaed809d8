/*
 * Feeds literal strings to the static text helpers of UGUICommFunc and compares each whole result
 * with the expected rich text, name or link. The fixture puts one item behind the item lookup, and
 * tests fill the notice, face and mask word tables of the GameDBConfig singleton themselves; these
 * outlive a test, so the fixture empties them afterwards. Where a helper acts on the game instead
 * of returning text, the function it ends in is replaced by one that writes to a local log.
 */
#include "client/data/config/game_db_config.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/base64_helper.hpp"
#include "client/net/requests/quest_cmd_script.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/shared.hpp"
#include "client/quests/auto_goto/auto_goto_manager.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/map/map_manager.hpp"
#include "engine/core/clock.hpp"
#include "engine/text/font.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/scene_test.hpp"

namespace {

using F = UGUICommFunc;
// A macro and not a constant, so that it joins the literals beside it into one string.
#define NB "\u00A0"

/// There is one item: 1025, a green sword.
class TextsTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        sword->m_strItemName = "Sword";
        sword->m_strNameColor = 16;
        replace<&GameDBConfig::GetItemBase>(
            Callback<Ref<ItemBase>(int)>([this](int id) { return id == 1025 ? sword : nullptr; }));
    }
    // Patches go first, so that nothing torn down later runs through a replacement that captured
    // this fixture.
    void TearDown() override {
        dropAllPatches();
        tables->m_NoticeGoDataDic.clear();
        tables->m_FaceImageDataDic.clear();
        tables->m_strMaskWordArray.clear();
        SceneTest::TearDown();
    }
    const Ref<GameDBConfig> tables = GameDBConfig::Instance();
    const Ref<ItemBase> sword = make<ItemBase>();
};

// With 0 as the colour the item's own 16 counts and shows green, while 36 takes its place and
// shows white. ReplaceUserName cuts closed brackets that end in 区, so [12区] and [区] go, but [3]
// and the unclosed [区 stay. Parts without a number, as 9 or 9:x, must not break the fight sum.
TEST_F(TextsTest, ColoursAndNames) {
    const std::pair<std::string, std::string> cases[] = {
        {F::setStrColor("a", FontColor::emPurple), "<color=#ff00ff> a </color>"},
        {F::setStrColor("a", FontColor(15)), "<color=#ffffff>a</color>"},
        {F::setNameColor(1025, 0, true), "<color=#00ff00>[Sword]</color>"},
        {F::setNameColor(sword, 36, false), "<color=#ffffff>Sword</color>"},
        {F::setNameColor(7, 0, true), ""},
        {F::ReplaceUserName("Ann[12区][区][3] [区"), "Ann[3] [区"},
        {F::getCurrentUIFight("1:66|3:10.7|5:100|9|9:x", "|", ":"), "12"},
        {F::getCurrentUIFight("1：66，3：10.7，9：5", "，；", "："), "17"},  // all three begin with the same byte
        {F::addSpace(2) + F::addSpace(7) + F::addSpace(-1), "\u3000\u3000"},
        {F::GetPlayerIconStr(emJobType::MAGE_JOB, emSexType::Female), "face_nvfa"},
        {F::GetPlayerIconStr(emJobType::MAX_JOB, emSexType::Male), ""},
    };
    for (const auto& [found, expected] : cases) EXPECT_EQ(found, expected);
    EXPECT_EQ(F::setNameUseTxtColor(FontColor::emPurple), *Color::parse("#d617ff"));
    sword->m_btJob = 1;
    EXPECT_EQ(F::setJopType(sword), "<color=#6e6057>职业：</color><color=#ff4c1c>战士</color>");
}

// An item link takes its text from the item table: 5 is unknown there, so its link is empty and
// the written Gone is lost. Ids that are 0 or do not fit 32 bits, as 99999999999, become Item64Id
// links with the written name. An i tag without a comma is dropped.
TEST_F(TextsTest, ServersNotationBecomesRichText) {
    const auto notice = make<NoticeGoData>();
    notice->bLuaOpen = true;
    notice->TargetJsonText = "Shop";
    notice->HrefTextStr = "here";
    // The text inside a point tag is the key: 3 finds this notice and becomes a link, 4 finds none
    // and leaves nothing behind.
    tables->m_NoticeGoDataDic.set(3, notice);
    using Change = std::string (*)(const std::string&);
    const Change fonts = [](const std::string& text) { return F::RePlaceHtmlTags(text, false); };
    const Change points = [](const std::string& text) { return F::RePlacePointClickTags(text, true); };
    // In the nested font case the first tag opens colour before size, although size is written
    // first, and its end closes them in reverse. The bare font opens nothing, so its end must
    // write nothing.
    const struct {
        Change change;
        std::string from, to;
    } cases[] = {
        {F::RemoveCDKFlag, "Code: <CDK>a b</CDK>", "Code:" NB},
        {F::getEmailDetailCDK, "Code: <CDK>a b</CDK><CDK>c</CDK>", "a b"},
        {F::getEmailDetailCDK, "<CDK>a", ""},
        {F::RemoveHrefClickTags, "a <font color='red'><a href=x>b</a></font>c<font x>d</font>",
         "a" NB "c<font" NB "x>d</font>"},
        {fonts, "<font color='#ff0000'>Hot</font> deal<br>now<CDK>1</CDK>", "<color=#ff0000>Hot</color> deal\nnow"},
        // Each end closes what its own font has opened.
        {fonts, "<font size='30' color='red'>a<font>b</font><font size='9'>c</font></font></font>d",
         "<color=red><size=30>ab<size=9>c</size></size></color>d"},
        {points, "a <point id=1>3</point> b<point>4</point>",
         "a" NB "<a href=opendialog@1+Shop><color=#00db1a>here</color></a>" NB "b"},
        {F::getSysItemstr, "Get <u><i>Sword,1025</i>, <i>Ring,0</i><i>bare</i></u>!",
         "Get" NB " <a href=ItemId@1025><color=#00ff00>Sword</color></a>," NB " <a href=Item64Id@0>Ring</a>!"},
        {F::getSysItemstr, "<u><i>Old,99999999999</i><i>Gone,5</i></u>",
         " <a href=Item64Id@99999999999>Old</a> <a href=ItemId@5></a>"},
    };
    for (const auto& c : cases) EXPECT_EQ(c.change(c.from), c.to);
}

// Each plus of the Base64 travels as a star. The cut codes fail differently: 40 characters are
// whole groups of four and give 30 bytes, too few for a record, while 41 leave one character over.
TEST_F(TextsTest, ItemsTravelInChatLines) {
    const auto record = make<msg::stChatItemMsgStr>();
    record->dwBaseID = 1025;
    record->i64ItemID = 0x3E0000;  // a plus in Base64
    const std::string code = replaced(Base64Helper::Base64Encode(record->GetBytes()), "+", "*");
    EXPECT_NE(code.find('*'), std::string::npos);
    const std::string link = " <a href=ItemId@1025><color=#00ff00>Sword</color></a>";
    EXPECT_EQ(F::GetGuidItemTipstr("1*1 <u><i>x," + code + "</i></u>"), "1+1 " + link);
    // Cut, changed, or no Base64 at all: only that item is missing.
    for (const std::string& broken : {code.substr(0, 40), code.substr(0, 41), std::string("!!!!"), std::string()})
        EXPECT_EQ(F::GetGuidItemTipstr("<u><i>x," + broken + "</i><i>x," + code + "</i></u>"), link);
}

TEST_F(TextsTest, FacesTakeTheirTextsPlace) {
    // An empty text would match at every place, so face 1 has to be passed over.
    for (const auto& [id, text] : {std::pair("1", ""), {"2", ":)"}}) {
        const auto face = make<FaceImageData>();
        face->TextStr = text;
        face->HrefTextStr = "<a href=Emoji@-2>　</a>";
        tables->m_FaceImageDataDic.set(id, face);
    }
    EXPECT_EQ(F::ReplaceFaceImageFlag("a:)"), "a<a href=Emoji@-2>　</a>");
}

/// What players write must not hold up those who read it.
TEST_F(TextsTest, UnclosedTagsCostNoTime) {
    // Ten parts, three ends and four helpers make 120 calls that share 5 seconds. Searching to the
    // end of the text for each open tag would be far too slow: 100,000 characters of the first
    // part are 20,000 tags, so about a billion steps.
    const double before = theClock().realTime();
    for (const std::string part : {"<font", "<font color='a", "<font x><a href=", "<a href=x>", "<u><i>",
                                   "<u><i>a,b</i>", "<point ", "<CDK>", "<br></font>", "<font <a href="}) {
        std::string text;
        while (text.size() < 100'000) text += part;
        for (const std::string& end : {std::string(), std::string(50'000, ' '), std::string("><a href=x")}) {
            F::RemoveHrefClickTags(text + end);
            F::RePlacePointClickTags(text + end, true);
            F::getSysItemstr(text + end);
            F::GetGuidItemTipstr(text + end);
        }
    }
    EXPECT_LT(theClock().realTime() - before, 5);
}

TEST_F(TextsTest, TypedTextsAreChecked) {
    tables->m_strMaskWordArray = {"", "bad", "worse", "ba"};
    std::string word;
    List<std::string> words;
    EXPECT_TRUE(F::MatchKeyWord("bad", word));
    EXPECT_FALSE(F::MatchKeyWord("bad one", word));
    EXPECT_TRUE(F::MatchsKeyWord("a bad bad one", words));
    // Two fits bad and ba found once each; counting every place would give four, and the empty
    // word must not count at all.
    EXPECT_EQ(words.size(), 2);
    EXPECT_FALSE(F::MatchsKeyWord("good", words));

    const auto font = defaultFont();
    const std::string missing = "\U000F1234";
    EXPECT_EQ(F::FilterMissCharacters(font, "a" + missing + "中" + missing), "a*中*");
    EXPECT_FALSE(F::HasCharacters(font, "a" + missing));
    EXPECT_TRUE(F::HasCharacters(nullptr, missing));

    // The refused numbers have month 13, day 00, year 2190, a blank in last place, or no text. A
    // small x at the end is accepted.
    for (const auto& [number, good] : {std::pair("11010119900307123x", true),
                                       {"1101019003071234", true},
                                       {"110101199013071234", false},
                                       {"110101199003001234", false},
                                       {"11010121900307123X", false},
                                       {"11010119900307123 ", false},
                                       {"", false}})
        EXPECT_EQ(F::CheckCodeID(number), good) << number;
}

TEST_F(TextsTest, ServerIsAskedToCarryThePlayer) {
    std::string log;
    bool near = true;
    replace<&ClientQuestCmdScript::SendQuestClientData>(
        Callback<void(std::string)>([&](const std::string& text) { log += text + ";"; }));
    // The length of the text replaces the hash, so keys can be checked by hand: from 1001 to the 7
    // the first message has 20 characters, hence xfxmove@20.
    replace<&CommonFunc::GetMD5Key>(
        Callback<int(std::string)>([](const std::string& text) { return static_cast<int>(text.size()); }));
    replace<&VyMapManager::IsNearTarget>(
        Callback<bool(u32, GridIndex, int)>([&](u32, GridIndex, int) { return near; }));
    F::MapTransfer(1001, 30, 40, 7, true, true);  // there is no player yet
    const auto player = make<SceneObject>("player")->add<VyPlayerActor>();
    replace<&VyPlayerActor::Instance>(Callback<Ref<VyPlayerActor>()>([&] { return player; }));
    replace<&VyPlayerActor::BreakToTarget>(
        Callback<void(VyPlayerActor::OnStep, bool)>([](const VyPlayerActor::OnStep& stopped, bool) { stopped(true); }));
    // Each of the three requests locks movement once, and the locks come off by time, within 20
    // frames of 0.1 s.
    int locks = 0;
    replace<&VyPlayerActor::SetMoveLocker>(Callback<void(bool)>([&](bool lock) { locks += lock ? 1 : -1; }));

    // With false as the last argument being near is enough to send nothing; with true the request
    // goes out all the same.
    F::MapTransfer(1001, 30, 40, 7, true, false);  // so near that walking will do
    F::MapTransferNPC(1001, 30, 40, 312, true, false, false);
    EXPECT_EQ(log, "");
    F::MapTransfer(1001, 30, 40, 7, true, true);
    F::MapTransferNPC(1001, 30, 40, 312, false, false, true);
    F::MapTransferFindpoint(1, {2, 3}, 4, {5, 6});
    EXPECT_EQ(log,
              "xfxmove@20,1001~30~40~findnpc`7,1;xfxmove@23,1001~30~40~findnpc`-312;"
              "xfxmove@21,1~2~3~findpoint`4+5+6;");
    EXPECT_EQ(locks, 3);
    frames(20, 0.1);
    EXPECT_EQ(locks, 0);
}

TEST_F(TextsTest, StepsThroughDialogsComeAsJson) {
    std::string log;
    // Go is overloaded; the cast picks the signature that takes a list of steps.
    replace<(void(VyAutoGotoManager::*)(const VyAutoGotoManager::Steps&, const Callback<void()>&)) &
            VyAutoGotoManager::Go>(Callback<void(VyAutoGotoManager::Steps, Callback<void()>)>(
        [&](const VyAutoGotoManager::Steps& steps, const Callback<void()>&) {
            for (const auto& step : steps) log += step.as<VyAutoUIGoto>()->ctrlName + ";";
        }));
    F::OnTaskVisitDialog("");
    F::OnTaskVisitDialog(R"([{"dlgName":"Bag","ctrlName":"Use","targetDlgName":"Shop"},{"ctrlName":"Buy"}])");
    EXPECT_EQ(log, "Use;Buy;");
    EXPECT_THROW(F::OnTaskVisitDialog("Bag"), Error);
}

}  // namespace
