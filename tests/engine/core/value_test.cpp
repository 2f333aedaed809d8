/*
 * Exercises the basic types that the engine builds on: Value and its conversions, containers,
 * enums, class descriptions, events, callbacks, text and random numbers. Much of it concerns
 * changes during a walk or a call: a List walks by position, a Dict skips entries that were
 * removed or came later, and an Event calls the listeners it had at the start. Values that don't
 * fit throw, while broken UTF-8 is replaced.
 */
#include <gtest/gtest.h>
#include "engine/core/random.hpp"
#include "engine/core/text.hpp"
#include "tests/support/shelf.hpp"

namespace {

TEST(Value, ConvertsWhatFitsAndRefusesTheRest) {
    EXPECT_EQ(Value(5.0).as<int>(), 5);
    EXPECT_THROW(Value(5.5).as<int>(), CastError);
    EXPECT_THROW(Value(1e300).as<i64>(), CastError);
    EXPECT_THROW(Value("5").as<int>(), CastError);
    EXPECT_EQ(Value().as<std::string>(), "");
    EXPECT_EQ(Value(u64(-1)).as<u64>(), u64(-1));
    EXPECT_TRUE(Value(u32(1)).is<u32>());
    // is asks for the exact type, whereas as converts what fits.
    EXPECT_FALSE(Value(u32(1)).is<int>());
    EXPECT_EQ(typeName(typeid(Callback<void(bool)>)), "Callback<void (bool)>");
    EXPECT_EQ(typeName(typeid(List<Ref<Item>>)), "List<Item>");
}

TEST(List, CopiesAreTheSameListAndAWalkBearsChanges) {
    const List<int> list{1, 2, 3};
    const List<int> same = list;
    int seen = 0;
    for (const int x : same) {
        if (x == 1) list.removeAt(0), list.add(4);
        ++seen;
    }
    EXPECT_EQ(seen, 3);  // 1, then 3 and 4: 2 moved to the place already walked
    EXPECT_EQ(list.size(), 3);
    EXPECT_THROW((void)list[3], IndexError);
    EXPECT_THROW((void)list[-1], IndexError);
    list.copy().clear();
    EXPECT_EQ(same.size(), 3);
}

TEST(Dict, KeepsTheOrderOfInsertionAndSkipsWhatAWalkRemoves) {
    const Dict<std::string, int> dict;
    for (const char* key : {"c", "a", "b"}) dict.set(key, dict.size());
    std::string order;
    for (const auto& [key, value] : dict) {
        order += key + std::to_string(value);
        dict.remove("a");
        // The walk began with three entries, so late isn't seen; a is removed before its turn.
        dict.set("late", 9);
    }
    EXPECT_EQ(order, "c0b2");
    EXPECT_THROW((void)dict["a"], IndexError);
    EXPECT_EQ(dict.get("a"), 0);

    order.clear();
    // The dict now holds c, b and late. b is removed and added anew in each step, so neither walk
    // meets it, and clearing ends both after late and c.
    for (const auto& outer : dict)
        for (const auto& inner : dict) {
            order += outer.first + inner.first + " ";
            dict.remove("b");
            dict.set("b", 7);  // a new entry now, behind those that were there
            if (outer.first == "late") dict.clear();
        }
    EXPECT_EQ(order, "cc clate latec ");
    dict.set("c", 1);
    EXPECT_EQ(dict.keyed().keys().size(), 1);
    EXPECT_EQ(dict.size(), 1);
}

TEST(Enum, ReadsNamesValuesAndTextsFromItsDeclaration) {
    EXPECT_EQ(textOf(Rarity::Common), "普通");
    EXPECT_EQ(textOf(Rarity::Rare), "say \"rare\"\n");
    EXPECT_EQ(textOf(Rarity(99)), "");
    EXPECT_EQ(enumInfo(Rarity()).find("Unique")->value, static_cast<int>(Rarity::Unique));
    EXPECT_THROW(EnumInfo("Bad", "A = B"), Error);
}

TEST(Class, FindsMembersByNameAndResetsThem) {
    const auto item = make<Sword>("axe", 2);
    const Class& sword = item->classOf();
    sword.field("name")->set(item.get(), "saw");
    EXPECT_EQ(item->name, "saw");
    EXPECT_EQ(sword.field("Doubled")->get(item.get()).as<int>(), 4);
    EXPECT_EQ(sword.field("nothing"), nullptr);
    EXPECT_EQ(Cell::classInfo().field("y")->get(Value(Cell()).object()).as<int>(), -1);
    // A new Item has rarity 4, but resetting gives the zero of the type, not what a new object
    // has.
    resetMembers(*item);
    EXPECT_EQ(item->name, "");
    EXPECT_EQ(item->rarity, Rarity());
}

TEST(Event, ChangesDuringACallCountFromTheNextAndDestroyedListenersAreSkipped) {
    const Event<int> event;
    std::string log;
    const Callback<void(int)> late = [&](int) { log += "late "; };
    const Callback<void(int)> first = [&](int x) {
        log += "first" + std::to_string(x) + " ";
        // Each run of first leaves one more late, since remove takes away one entry, not all equal
        // ones. Two runs leave two, so the next call logs late twice; what it adds itself counts
        // only afterwards.
        event.add(late);
        event.remove(late);
        event.add(late);
    };
    event.add(first);
    event.add(first);
    event(1);
    EXPECT_EQ(log, "first1 first1 ");
    event.remove(first);
    log.clear();
    event(2);
    EXPECT_EQ(log, "first2 late late ");

    const auto item = make<Item>("pen", 1);
    const Event<int> calls;
    calls.add([](int) {});
    calls.clear();
    EXPECT_TRUE(calls.empty());
    item->used.add([&](int) { log = "used"; });
    item->destroy();
    item->used(1);
    EXPECT_NE(log, "used");
}

TEST(Callback, TheSameMethodOfTheSameObjectIsEqual) {
    const auto sword = make<Sword>("axe", 2);
    const auto a = on<&Item::use>(sword.get());
    EXPECT_EQ(a, on<&Item::use>(Ref<Item>(sword).get()));
    // Equal contents aren't enough: it must be the same object.
    EXPECT_FALSE(a == on<&Item::use>(make<Item>("axe", 2).get()));
    EXPECT_EQ(Value(a).as<Callback<bool(int)>>(), a);
    EXPECT_THROW(Callback<void()>()(), NullError);
}

TEST(Text, FormatsPatternsThatComeFromTables) {
    EXPECT_EQ(formatText("{1}级 {0}, {{0}}", {"刀", "5"}), "5级 刀, {0}");
    for (const char* bad : {"{2}", "{", "{0", "}", "{-1}", "{x}", "{99999999999999999999}"})
        EXPECT_THROW(formatText(bad, {"a", "b"}), Error) << bad;
    EXPECT_EQ(numberText(0.1f), "0.1");
    EXPECT_EQ(fixedText(2.345, 1), "2.3");
    // Empty parts count, also the one behind the last comma: a, nothing, b, nothing.
    EXPECT_EQ(split("a,,b,", ',').size(), 4u);
}

TEST(Text, ReadsBrokenUtf8WithoutHarm) {
    std::string text = "a刀😀";
    EXPECT_EQ(charactersOf(text), U"a刀😀");
    std::string back;
    for (const char32_t c : charactersOf(text)) appendCharacter(back, c);
    EXPECT_EQ(back, text);
    // In order: an overlong zero, a surrogate, a character beyond 0x10FFFF, one cut off, and a
    // continuation byte without a beginning.
    for (const char* bad : {"\xC0\x80", "\xED\xA0\x80", "\xF5\x80\x80\x80", "\xE5\x88", "\x80"})
        EXPECT_FALSE(isUtf8(bad));
    // Each of the two bytes of the cut character gives a replacement, and the x behind them is
    // kept.
    EXPECT_EQ(charactersOf("\xE5\x88x"), U"\uFFFD\uFFFDx");
}

TEST(Random, RepeatsWhenSeededAndStaysInItsRange) {
    Random a, b;
    a.seed(7), b.seed(7);
    for (int i = 0; i < 1000; ++i) {
        const int x = a.below(-2, 2);
        EXPECT_EQ(x, b.below(-2, 2));
        EXPECT_TRUE(x >= -2 && x < 2);
    }
    // The upper bound is otherwise excluded, but an empty range gives its start.
    EXPECT_EQ(a.below(3, 3), 3);
}

}  // namespace
