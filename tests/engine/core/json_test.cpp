/*
 * Turns objects into JSON text and back and checks that both directions agree. toJson writes the
 * fields, and properties only when asked for; parseJson reads the text, and as converts the result
 * into the wanted type. Malformed text and values that don't fit their member end in an Error
 * instead of being rounded or cut.
 */
#include "engine/core/json.hpp"
#include <gtest/gtest.h>
#include "tests/support/shelf.hpp"

namespace {

TEST(Json, ObjectsGoOutAndComeBackByTheirMembers) {
    const auto shelf = make<Shelf>();
    shelf->big = INT64_MIN;
    shelf->weight = 0.1f;
    shelf->numbers = {1, 2};
    shelf->prices.set("刀", 3);
    shelf->best = make<Item>("axe", 8);
    const std::string text = toJson(shelf);
    EXPECT_EQ(
        text,
        R"({"items":[],"numbers":[1,2],"marks":[0,0,0],"prices":{"刀":3},"best":{"name":"axe","level":8,"rarity":4},)"
        R"("cell":{"x":-1,"y":-1},"big":-9223372036854775808,"small":0,"weight":0.1,"maybe":null})");
    const auto back = parseJson(text).as<Ref<Shelf>>();
    EXPECT_EQ(back->best->label(), "axe 8");
    EXPECT_EQ(toJson(back), text);
    EXPECT_EQ(toJson(u64(-1)), "18446744073709551615");
    EXPECT_EQ(parseJson("18446744073709551615").as<u64>(), u64(-1));
    // Quotes and brackets inside a string mustn't end it, and an enum may be given by name
    // although toJson writes its number.
    EXPECT_EQ(parseJson(R"({"name": "a,\"{[", "rarity": "Unique"})").as<Ref<Item>>()->rarity, Rarity::Unique);
    EXPECT_THROW(parseJson(R"({"rarity": "Odd"})").as<Ref<Item>>(), CastError);
}

TEST(Json, IsReadAsItIsWritten) {
    for (const char* good : {R"({"level": -2147483648, "name": null, "Doubled": 4})", R"({"rarity": 4})"})
        EXPECT_NO_THROW(parseJson(good).as<Ref<Item>>()) << good;
    for (const char* bad : {R"({"small": 256})", R"({"small": -1})", R"({"small": 5.0})", R"({"small": true})",
                            R"({"small": "5"})", R"({"big": 18446744073709551615})", R"({"weight": 1e300})",
                            R"({"weight": false})", R"({"numbers": [1, 2.0]})", R"({"numbers": {"1": 1}})",
                            R"({"prices": {"a": 1e1}})", R"({"cell": {"x": true}})", R"({"cell": {"z": 1}})",
                            R"({"items": [{"rarity": 99999999999}]})", R"({"maybe": "1"})", R"({"best": 1})"})
        EXPECT_THROW(parseJson(bad).as<Ref<Shelf>>(), Error) << bad;
    for (const char* notTrue : {"1", "1.0", "\"true\""}) EXPECT_THROW(parseJson(notTrue).as<bool>(), CastError);
    EXPECT_EQ(parseJson("5").as<double>(), 5);
    // A double has 53 bits for its digits, so 2^64 - 1 is rounded up to 2^64.
    EXPECT_EQ(parseJson("18446744073709551615").as<double>(), 0x1p64);
}

TEST(Json, PropertiesAreWrittenWhenAskedFor) {
    const Value sword = make<Sword>("axe", 2);
    EXPECT_EQ(toJson(sword), R"({"name":"axe","level":2,"rarity":4})");
    const List<Value> swords{sword};
    EXPECT_EQ(toJson(swords, JsonMembers::FieldsAndProperties), R"([{"name":"axe","level":2,"rarity":4,"Doubled":4}])");
}

TEST(Json, BrokenOrBottomlessInputIsAnError) {
    std::string crowd = "{\"0\":0";
    for (int i = 1; i < 300'000; ++i) crowd += ",\"" + std::to_string(i) + "\":0";  // comparing all would take minutes
    // crowd is well-formed and its names all differ, so it is refused for its number of members
    // alone. The hundred thousand brackets would exhaust the stack of a parser that recurses
    // without limit.
    for (const std::string& bad :
         {std::string("{"), std::string("[1,]"), std::string(100000, '['), std::string("\"\xff\""), crowd + "}"})
        EXPECT_THROW(parseJson(bad), Error);
    const List<Value> inItself;
    inItself.add(inItself);
    EXPECT_THROW(toJson(inItself), Error);
    // The list holds itself; emptying it breaks that circle.
    inItself.clear();
}

}  // namespace
