/*
 * Checks how records turn into bytes and back. A filler puts values into each record listed in
 * recordSizes, which is then written, read, compared, cut short and cleared. Fixed examples pin
 * down the exact layout, since a mistake made alike in writing and reading would survive the round
 * trip. The rest covers the width of texts, impossible counts, reuse of records that are read into
 * again, members computed from others, and the same functions called from scripts.
 */
#include <gtest/gtest.h>
#include <random>
#include <span>
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/guild.hpp"
#include "client/protocol/messages/records/mail.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/quest.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "engine/core/json.hpp"
#include "engine/core/names.hpp"
#include "engine/script/environment.hpp"
#include "record_sizes.hpp"

namespace {

using namespace msg;
using namespace std::string_literals;

std::string hex(const Bytes& bytes) {
    std::string text;
    for (const char c : bytes) {
        // A plain char may be negative, and shifting it would then give an index before the start
        // of the digits.
        const auto byte = static_cast<unsigned char>(c);
        text += "0123456789ABCDEF"[byte >> 4];
        text += "0123456789ABCDEF"[byte & 15];
    }
    return text;
}

/// Puts a value that differs from its neighbours into everything that travels.
class Filler {
public:
    void fill(Object& record) {
        // Only the first fields, as many as travelling says, are part of the message. The ones
        // behind them would be lost on the way and spoil the comparison.
        for (const Field& f : std::span(record.classOf().fields).first(record.classOf().travelling))
            fill(*f.type, f.in(record));
    }

private:
    void fill(const Type& type, void* member) {
        // Tells by its kind how to fill the member. It also has to stay alive here, because items
        // points into the object it holds.
        const Value old = type.get(member);
        const std::string name = typeName(type.cpp);
        if (auto* items = dynamic_cast<Items*>(old.object())) {
            const auto each = items->itemType().leastBytes();
            // An array has a fixed length, found by dividing its bytes by those of one element: 40
            // bytes of 4 each make 10. Other lists get 0 to 2 elements, so empty ones occur as
            // well.
            const std::size_t count = name.starts_with("Array") ? type.leastBytes() / each : next(3);
            items->clear();
            for (std::size_t i = 0; i < count; ++i) {
                // An empty element is added first and then filled in place, so that lists and
                // records inside lists take the same way as members.
                items->add(Value());
                fill(items->itemType(), items->at(items->count() - 1));
            }
        } else if (old.kind() == Value::Kind::Text) {
            type.set(member, name == "Blob" ? std::string(next(9), '\xFE') : text(type.leastBytes()));
        } else if (old.kind() == Value::Kind::Integer) {
            // Numbers stay below 100 and thus fit even a signed byte.
            type.set(member, name == "bool" ? next(2) : next(100));
        } else if (old.kind() == Value::Kind::Number) {
            // Quarters are exact in binary, so a float returns them unchanged, 24.75 for example.
            type.set(member, static_cast<double>(next(100)) / 4);
        } else {  // a record: a table without entries makes a new one
            type.set(member, Dict<std::string, Value>());
            // Fetched again, because old still holds what was there before the new record.
            fill(*type.get(member).object());
        }
    }
    /// Of at most `width` bytes in the code page.
    std::string text(std::size_t width) {
        std::string text;
        // Counts bytes of the code page, where the Chinese character takes two, though it is
        // longer in this source. With 3 bytes left, taking 2 and then 1 gives that character and
        // an x, and never more than the width.
        for (std::size_t left = next(width + 1); left;) {
            const std::size_t taken = std::min<std::size_t>(left, 1 + next(2));
            text += taken == 2 ? "中" : "x";
            left -= taken;
        }
        return text;
    }
    std::size_t next(std::size_t below) { return random_() % below; }
    // Starts from its default seed, so a failure comes back with the same values in the next run.
    std::mt19937 random_;
};

class RecordsTest : public testing::Test {
protected:
    // Hides the global make inside the fixture, which is why the tests write ::make for a type
    // known at compile time.
    static Ref<Record> make(const std::string& name) { return Names::findClass(name)->make().as<Record>(); }
    /// The error of reading these bytes, or nothing when they are right.
    static std::string errorIn(const std::string& name, const Bytes& bytes) {
        try {
            // Only a CodecError becomes text. Another kind of exception passes through and fails
            // the test, so damaged bytes have to be refused in this one way.
            CMDFunc::toCMD(bytes, name);
            return "";
        } catch (const CodecError& e) {
            return e.what();
        }
    }
};

TEST_F(RecordsTest, EveryRecordComesBackAsItWas) {
    std::size_t records = 0;
    // Counts the classes derived from Record but not Record itself. A new record without its line
    // in recordSizes is noticed here.
    for (const Class* c : Names::allClasses()) records += c->isA(Record::classInfo()) && c != &Record::classInfo();
    EXPECT_EQ(records, std::size(recordSizes));

    Filler filler;
    for (const auto& [name, id, size] : recordSizes) {
        SCOPED_TRACE(name);
        const Ref<Record> sent = make(name);
        EXPECT_EQ(sent->classOf().commandId, id);
        const Bytes empty = sent->GetBytes();
        EXPECT_EQ(empty.size(), size);
        // The command's number comes first, low byte before high byte: 0x1E02 is sent as 02 1E.
        // Records with number 0 are parts of others and start directly with their members.
        EXPECT_EQ(empty.substr(0, id ? 2 : 0),
                  id ? Bytes({static_cast<char>(id), static_cast<char>(id >> 8)}) : Bytes());

        filler.fill(*sent);
        const Bytes bytes = sent->GetBytes();
        // Bytes behind the record must not disturb the reading, and they must not turn up when it
        // is written again.
        const Ref<ICMD> received = CMDFunc::toCMD(bytes + "padding", name);
        EXPECT_EQ(toJson(received), toJson(sent));
        EXPECT_EQ(CMDFunc::GetBytes(received), bytes);

        // Every truncated message is refused; of long ones some are tried.
        for (std::size_t end = 0; end < bytes.size(); end += 1 + bytes.size() / 400)
            ASSERT_NE(errorIn(name, bytes.substr(0, end)), "") << end;
        CMDFunc::Clear(received);
        // A cleared record keeps its number, while all else is zero and its lists are empty, which
        // brings it back to the size of a new one.
        EXPECT_EQ(received->GetBytes(), Bytes(empty.substr(0, id ? 2 : 0)).append(size - (id ? 2 : 0), '\0'))
            << "after Clear";
        Object::sweep();
    }
}

TEST_F(RecordsTest, HaveExactlyTheseBytes) {
    const auto zeros = [](std::size_t bytes) { return std::string(2 * bytes, '0'); };
    // Members left out of the JSON stay zero. In stCretMove, 300 becomes 2C01 and -2 becomes FEFF,
    // both in two bytes with the low one first. In stFinishTrade, the four bytes 01000000 are the
    // number of entries, and the name A is filled up with 23 zeros to 24 bytes.
    const struct {
        std::string name, members, bytes;
    } cases[] = {
        {"stClientIsReady", "{}", "0209"},
        {"stCretMove", R"({"dir":4,"btsetp":1,"ncurx":300,"ncury":-2,"ncurz":0,"ncura":7,"btMoveType":1})",
         "021E04012C01FEFF00000700000001"},
        {"stMapRemoveCret", R"({"dwTmpId":300,"removetype":1,"btCretType":3})", "02032C0100000103"},
        {"stSkillSetCmd", R"({"dwMagicId":1,"boLocked":true})", "02A9010000000100"},
        {"stCreatureChangeHealth", R"({"dwtmpid":1,"eType":4,"nChangeMP":-1})",
         "023401000000"
         "00000000000000000000000000000000"
         "04000000"
         "00000000"
         "FFFFFFFF"},
        {"stCretClientSet", R"({"bNewHuman":1,"Data":"ab"})", "02AA01020000006162"},
        {"stCretSplitItem", R"({"i64Id":258,"nCount":5})", "030F00000000020100000000000005000000"},
        {"stFinishTrade", R"({"dwGold":100,"itemid2countArr":[{"szItemName":"A","nCount":2}]})",
         "0407640000000100000041" + zeros(23) + "02000000"},
        {"stMailDeleteMail", R"({"dwMailIDs":[9,0,0,0,0,0,0,0,0,1]})",
         "08080009000000"
         "0000000000000000000000000000000000000000000000000000000000000000"
         "01000000"},
        {"stRelationGetList", R"({"btType":3})", "0A0103000000"},
        {"AuctionCenterSellItemRet", R"({"itemId":1,"taxrate":0.05})",
         "0C050001000000000000"
         "00CDCC4C3D"},
        {"stConsignTakeMyItem", R"({"dwIndex":300,"btType":1})", "1F0A2C01000001"},
        {"stGlobalSetGroupStateRet", R"({"btErrorCode":1,"btType":2})", "28210102"},
        {"stGlobalGuildMemberList", R"({"dwPageNum":2,"btType":3,"boShowOffLine":1})", "2A0B020000000301"},
        {"strGlobalGuildSendFightList", R"({"guilds":[7,9]})", "2A21020000000700000009000000"},
        {"stGlobalMinGuildInviteInter", R"({"szName":"中x"})", "2C19D6D078" + zeros(45)},
        {"stCheckSignalCmd", R"({"isneedACK":1,"checknum":42})", "FFFE012A"},
    };
    for (const auto& [name, members, bytes] : cases) {
        const Ref<Object> record = objectFrom(parseJson(members), *Names::findClass(name));
        EXPECT_EQ(hex(record.as<Record>()->GetBytes()), bytes) << name;
    }

    const Bytes item = ::make<stItem>()->GetBytes();
    EXPECT_EQ(item, Bytes(879, '\0'));
    const auto filled = CMDFunc::toCMD<stItem>(item);
    // Four small values far apart show up at fixed places, the last one at 875 of 879 bytes. A
    // member of the wrong width before them would shift them.
    filled->dwCount = 1, filled->btStrengCount2 = 2, filled->btNpPropertyCount = 3,
    filled->stNpProperty[39]->dwNpNum = 4;
    const Bytes bytes = filled->GetBytes();
    EXPECT_EQ(Bytes({bytes[39], bytes[386], bytes[638], bytes[875]}), "\1\2\3\4");
}

TEST_F(RecordsTest, TextsFillTheirWidthAndNoMore) {
    const auto named = ::make<stCretChangeName>();
    // A text of 48 bytes fills the field without a closing zero and still comes back whole. In the
    // other one the zero ends the text, so the b is lost.
    for (const auto& [text, back] : {std::pair(std::string(48, 'x'), std::string(48, 'x')), {"a\0b"s, "a"s}}) {
        named->szMasterName = text;
        EXPECT_EQ(CMDFunc::toCMD<stCretChangeName>(named->GetBytes())->szMasterName, back);
    }
    // These are 48 characters but 50 bytes in the code page. The field's width is meant in bytes,
    // and a text that is too long is refused, not cut.
    named->szMasterName = std::string(46, 'x') + "中文";
    EXPECT_THROW(named->GetBytes(), CodecError);
}

TEST_F(RecordsTest, CountsThatCannotBeTrueAreRefusedBeforeAnythingIsMade) {
    const Bytes summary = ::make<stMailSummary>()->GetBytes();
    const auto withCount = [&](i32 count) {
        // The length 3 is given because the literal ends in a zero that belongs to the message.
        // Behind these bytes and the count there are always two summaries, whatever the count
        // says.
        return Bytes("\x08\x02\0", 3) + Bytes(reinterpret_cast<const char*>(&count), 4) + summary + summary;
    };
    EXPECT_EQ(errorIn("stMailQueryRet", withCount(2)), "");
    // 3 is just one more than the message holds, so the check has to be exact. The negative and
    // the huge counts must fail with the same error instead of leading to a giant list.
    for (const i32 count : {-1, INT32_MIN, 3, INT32_MAX})
        EXPECT_EQ(errorIn("stMailQueryRet", withCount(count)),
                  "stMailQueryRet.MailSummaries: the message can't hold as many elements as it says");
    // The count of 1 would be right, but of the 100 bytes 7 come before the summary, and the
    // remaining 93 are too few for it.
    const auto broken = errorIn("stMailQueryRet", withCount(1).substr(0, 100));
    EXPECT_NE(broken, "");
    auto mails = CMDFunc::toCMD<stMailQueryRet>(withCount(2));
    int offset = -1;
    EXPECT_THROW(mails->InitValue(mails, offset, "\x08\x02"), CodecError);
    // The offset is valid again here, so the wrong type of the record is what has to be refused.
    EXPECT_THROW(mails->InitValue(::make<stMailQuery>(), offset = 0, summary), CastError);
}

TEST_F(RecordsTest, ReadingAgainReusesOnlyWhatNobodyElseHolds) {
    const auto sent = ::make<stGlobalGuildMemberListRet>();
    // Reads the given levels into a record that may already hold members from an earlier call.
    // What happens to those is the subject of this test.
    const auto decodeInto = [&](const Ref<stGlobalGuildMemberListRet>& record, std::initializer_list<u32> levels) {
        sent->members.clear();
        for (const u32 level : levels) {
            sent->members.add(::make<stSingleGuildMemberInfo>());
            sent->members[sent->members.size() - 1]->dwLevel = level;
        }
        int offset = 0;
        record->InitValue(record, offset, sent->GetBytes());
    };
    const auto record = ::make<stGlobalGuildMemberListRet>();
    decodeInto(record, {1, 2, 3});
    // A plain pointer does not count as holding the record, but held does. So the first member may
    // be filled anew in place, while the second needs a new record and held keeps its 2.
    const Object* first = record->members[0].get();
    const auto held = record->members[1];
    decodeInto(record, {4, 5});
    EXPECT_EQ(record->members[0].get(), first);
    EXPECT_EQ(held->dwLevel, 2u);
    EXPECT_EQ(record->members[1]->dwLevel, 5u);

    // This holds the list itself. The next reading has to start another one, and this one keeps
    // its two members with the levels they had.
    const auto list = record->members;
    decodeInto(record, {6});
    EXPECT_EQ(list.size(), 2);
    EXPECT_EQ(list[0]->dwLevel, 4u);
    EXPECT_EQ(record->members.size(), 1);
}

TEST_F(RecordsTest, DerivedMembers) {
    const auto feature = ::make<stCretFeature>();
    const auto chat = ::make<stCretChat>();
    // Bit 6 + n means level n: 0x180 has bits 7 and 8, so its lowest level is 1 and its highest 2,
    // and 0x40000 is bit 18 and level 12. Bit 4 in 0x90 is below them and does not count. Bit 6
    // alone is 1 for the feature but 0 for the chat.
    for (const auto& [bits, highest, lowest] :
         {std::tuple(0x180u, 2, 1u), {0x90u, 1, 1u}, {0x40u, 1, 0u}, {0x40000u, 12, 12u}}) {
        feature->dwVip = chat->dwVip = bits;
        EXPECT_EQ(feature->m_nVipLevel(), highest);
        EXPECT_EQ(chat->VipLevel(), lowest);
    }
    // The level was 12 until now. Reading a message without any bits has to replace it, as records
    // are used again.
    int offset = 0;
    feature->InitValue(feature, offset, ::make<stCretFeature>()->GetBytes());
    EXPECT_EQ(feature->m_nVipLevel(), 0) << "the former one's level";

    const auto hurt = ::make<stCretAttackHurt>();
    // Below 20 the first part is half, rounded down, so -3 gives -2. The second is the rest, and
    // both together are always the whole: 19 is 9 and 10.
    for (const auto& [all, first] : {std::pair(19, 9), {18, 9}, {0, 0}, {-3, -2}}) {
        hurt->hurtValue = all;
        hurt->SetDamage();
        EXPECT_EQ(hurt->damageValue()[0], first);
        EXPECT_EQ(hurt->damageValue()[1], all - first);
    }
    hurt->hurtValue = 20;
    // With 20 the first part varies from 8 to 11, so many rounds are tried. The sum must hold in
    // each.
    for (int i = 0; i < 50; ++i) {
        hurt->SetDamage();
        EXPECT_TRUE(hurt->damageValue()[0] >= 8 && hurt->damageValue()[0] <= 11);
        EXPECT_EQ(hurt->damageValue()[0] + hurt->damageValue()[1], 20);
    }
    CMDFunc::Clear(hurt);
    EXPECT_EQ(hurt->damageValue().size(), 2);

    const auto step = ::make<stCretMove>();
    step->dir = 2, step->ncurx = 10;
    // 2 times 10 sits above the lower 16 bits, which are 0 here.
    EXPECT_EQ(step->checkValue(), 20u << 16);

    const Dict<emAbilityType, int> abilities;
    const auto ability = ::make<stAbility>();
    // The two names do not match the abilities they end up in: SC goes to TATK and MC to MATK.
    // Different numbers make a mix-up visible.
    ability->nMaxSC = 5, ability->nMaxMC = 7;
    ability->CopyData(abilities);
    EXPECT_EQ(abilities.size(), 12);
    EXPECT_EQ(abilities[emAbilityType::ABILITY_TYPE_MAXTATK], 5);
    EXPECT_EQ(abilities[emAbilityType::ABILITY_TYPE_MAXMATK], 7);

    const auto quest = ::make<stQuestInfo>();
    quest->setNState(emTaskState::QUESTNO);
    EXPECT_EQ(quest->nState(), emTaskState::QUESTDEFAULT);
    const auto tip = ::make<stTipMsg>();
    // The first two bytes are one character of the code page. The text ends at the zero, so def is
    // not part of it.
    tip->tipMsgBytes = "\xD6\xD0\0def"s;
    EXPECT_EQ(tip->SzTipMsg(), "中");
}

TEST_F(RecordsTest, ScriptsUseThemByTheirBareNames) {
    EXPECT_EQ(typeName(typeid(List<Ref<stItem>>)), "List<stItem>");
    const auto scripts = ::make<ScriptEnvironment>();
    // 7682 is 0x1E02, the number that stCretMove starts with in the table of bytes above. The -5
    // has been through bytes and back. Bytes that are no message give false and an unknown record
    // gives nil, so a script sees no error in either case.
    EXPECT_EQ(scripts
                  ->run(R"(
        local move = stCretMove()
        move.ncurx = -5
        local copy = CMDFunc.toCMD(CMDFunc.GetBytes(move), "stCretMove")
        local feature = stSimpleFeature()
        feature.sex = emSexType.Male
        return table.concat({copy.ncurx, stCretMove.__value, stQuestLogin._value, feature.bytesex,
                             textOf(emGroupErrorCode, 17), textOf(emChatType, 1), textOf(emChatType, 13),
                             tostring(VyXmlCmdBase.Instance:Parser("\0\0")), tostring(CMDFunc.toCMD("", "noRecord"))}, " ")
    )",
                        "test")
                  .text(),
              "-5 7682 1801 1 队长不在当前服务器 【私聊】 【GM】 false nil");
    scripts->close();
}

TEST_F(RecordsTest, ScriptsPutMessagesTogetherAndTakeThemApart) {
    const auto scripts = ::make<ScriptEnvironment>();
    // The members' bytes joined in order are the message without its number, and true puts 04 07
    // in front. One entry takes 24 bytes for the name and 4 for the count, so reading two ends at
    // 56, and the whole trade has 2 + 4 + 4 + 56 = 66. A member of another class, more elements
    // than there are and a giant count must fail, while a class that is no record gives nil.
    scripts->run(R"(
        local entry = stToClientItemAndCount()
        entry.szItemName, entry.nCount = 'A', 2
        local trade = stFinishTrade()
        trade.dwGold = 5
        trade.itemid2countArr:Add(entry)

        local members, bytes = CommonFunc.getMembers(stFinishTrade), ''
        for i = 0, members.Count - 1 do bytes = bytes .. ValueComFunc.ToBytes(members[i], trade) end
        assert(bytes == ValueComFunc.ClassToBytes(trade, false))
        assert('\x04\x07' .. bytes == ValueComFunc.ClassToBytes(trade, true))
        assert(not pcall(ValueComFunc.ToBytes, members[0], entry))

        local one = ValueComFunc.ArrToBytes(trade.itemid2countArr, 1)
        assert(one == CMDFunc.GetBytes(entry))
        assert(not pcall(ValueComFunc.ArrToBytes, trade.itemid2countArr, 2))
        local decoder = DecoderCmdArray.Instance
        local entries, offset = decoder:GetArrValue(stToClientItemAndCount, one .. one, 0, 2)
        assert(entries.Count == 2 and entries[1].nCount == 2 and offset == 56)
        trade.itemid2countArr = entries
        assert(#CMDFunc.GetBytes(trade) == 66)
        assert(not pcall(decoder.GetArrValue, decoder, stToClientItemAndCount, one, 0, 2000000000))
        assert(decoder:GetArrNormal(Messenger, 1) == nil)
    )",
                 "test");
    scripts->close();
}

}  // namespace
