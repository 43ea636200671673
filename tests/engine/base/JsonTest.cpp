/*
 * Parses and writes JSON and checks that a text survives the round trip, that objects with the
 * same keys stay independent, and that bad input ends in a failure. Damaged input comes from a
 * generator with a fixed seed.
 */
#include "engine/base/Json.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/base/Random.h"

namespace {

using namespace engine;

// Holds what a careless round trip would lose: keys out of numeric order, an integer above 2^53, a
// real without a fraction, escapes and empty containers. It has no spaces, since the output is
// compared with it byte for byte.
constexpr std::string_view kTable =
    R"({"10":{"name":"龙骑士","hp":12.5,"id":9007199254740993},"9":{"name":"a\"\\\n\u0001","hp":8.0,"id":-1},)"
    R"("8":{"name":"","hp":null,"id":[true,false,[],{}]}})";

TEST(Json, GivesBackWhatItWrote) {
    // The bytes in front are a UTF-8 byte order mark, which is skipped and not written back.
    Result<Value> table = parseJson("\xEF\xBB\xBF" + std::string(kTable));
    ASSERT_TRUE(table) << table.reason();
    std::string text = writeJson(*table);
    EXPECT_EQ(text, kTable);
    EXPECT_EQ((*table)["9"]["hp"].type(), Value::Type::Real);
    EXPECT_EQ((*table)["10"]["id"].toInt64(), 9'007'199'254'740'993);
    EXPECT_EQ((*table)["10"]["name"], "龙骑士");
}

// Rows share their keys; one that differs must not bend the others.
TEST(Json, KeepsRowsApartThatNearlyHaveTheSameKeys) {
    constexpr std::string_view kRows =
        R"([{"a":1,"b":2,"c":3},{"a":4,"b":5,"c":6},{"a":7,"x":8,"c":9},{"a":1,"b":2},{"a":1,"b":2,"c":3,"d":4}])";
    Value rows = *parseJson(kRows);
    EXPECT_EQ(writeJson(rows), kRows);
    Value first = rows[0];
    first.set("new", 1);
    first.remove("a");
    EXPECT_EQ(writeJson(first), R"({"b":2,"c":3,"new":1})");
    EXPECT_EQ(writeJson(rows[1]), R"({"a":4,"b":5,"c":6})");
    // A repeated key keeps its first place and takes its last value.
    EXPECT_EQ(writeJson(*parseJson(R"({"a":1,"b":2,"a":3})")), R"({"a":3,"b":2})");
    // The second row has as many pairs as the first, but only two different keys, so a matching
    // count must not give it the first row's keys.
    EXPECT_EQ(writeJson(*parseJson(R"([{"a":1,"b":2,"c":3},{"a":1,"a":2,"c":3}])")),
              R"([{"a":1,"b":2,"c":3},{"a":2,"c":3}])");
}

TEST(Json, WritesWhatJsonCannotHoldAsSomethingReadable) {
    Value cut = std::string("\xE9\xBE\x99\xE9\xBE"); // Cut inside the second character.
    Value endless = Value::list();
    // The list now holds itself, so the writer has to break off somewhere to end at all.
    endless.append(endless);
    EXPECT_EQ(writeJson(std::numeric_limits<double>::quiet_NaN()), "null");
    EXPECT_EQ(writeJson(std::numeric_limits<double>::infinity()), "null");
    EXPECT_TRUE(parseJson(writeJson(cut)));
    EXPECT_TRUE(parseJson(writeJson(endless)));
    // Opens the circle, through which the list would keep itself alive.
    endless.clear();
}

TEST(Json, RefusesBadTextsAndNamesThem) {
    // The brackets match, so the depth alone is the reason to refuse this; it must not exhaust the
    // stack.
    std::string deep = std::string(100'000, '[') + std::string(100'000, ']');
    const std::string_view bads[] = {{},      "",      " ",   "{",        "[1,]", "{\"a\":}",
                                     "{a:1}", "[1] 2", "nul", "\"\xFF\"", "01"};
    for (std::string_view bad : bads) {
        Result<Value> result = parseJson(bad, "ci.json");
        EXPECT_FALSE(result) << bad;
        EXPECT_NE(result.reason().find("ci.json"), std::string::npos);
    }
    EXPECT_FALSE(parseJson(deep));
}

// Damaged texts give a value or a failure; the sanitizers watch.
TEST(Json, SurvivesDamagedTexts) {
    Random random(7);
    for (int round = 0; round < 5000; ++round) {
        // The upper bound is exclusive, so the + 1 lets the whole table through as well.
        std::string text(kTable.substr(0, random.integer(0, static_cast<int>(kTable.size()) + 1)));
        for (int i = random.integer(0, 4); i > 0 && !text.empty(); --i)
            text[random.integer(0, static_cast<int>(text.size()))] =
                static_cast<char>(random.integer(0, 256));
        if (Result<Value> value = parseJson(text)) {
            std::string written = writeJson(*value);
            // A damaged text may be read as something else, but what was written from it must come
            // back unchanged.
            EXPECT_EQ(writeJson(*parseJson(written)), written);
        }
    }
}

} // namespace
