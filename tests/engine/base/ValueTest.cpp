/*
 * Checks how a value of changing type converts, compares, is looked up, shared and edited. One
 * table puts the integer, real, text and truth of each sample side by side. The later tests deal
 * with lists and objects, whose content is shared by plain copies of a Value until copy or
 * deepCopy separates them.
 */
#include "engine/base/Value.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace {

using namespace engine;

constexpr double kNan = std::numeric_limits<double>::quiet_NaN();

TEST(Value, ConvertsByOneSetOfRules) {
    struct Case {
        Value value;
        int integer;
        double real;
        std::string text;
        bool truth;
    };
    // An integer is cut towards zero, so -7.9 gives -7, and held within the range of int, so
    // 4000000000 gives 2147483647. Where there is no number, it is 0 and the real is NaN. A text
    // has to be a number as a whole, apart from spaces around it, so 12 gold is none.
    const Case cases[] = {
        {{}, 0, kNan, "", false},
        {true, 0, kNan, "true", true},
        {7, 7, 7, "7", true},
        {-7.9, -7, -7.9, "-7.9", true},
        {8.0, 8, 8, "8", true},
        {0.1, 0, 0.1, "0.1", true},
        {100000.0, 100000, 100000, "100000", true},
        {1e300, 2147483647, 1e300, "1e+300", true},
        {-3e9, -2147483648, -3e9, "-3000000000", true},
        {4000000000u, 2147483647, 4e9, "4000000000", true},
        {kNan, 0, kNan, "NaN", false},
        {"", 0, kNan, "", false},
        {"0", 0, 0, "0", false},
        {" 12.75 ", 12, 12.75, " 12.75 ", true},
        {"-1e3", -1000, -1000, "-1e3", true},
        {"12 gold", 0, kNan, "12 gold", true},
        {"nan", 0, kNan, "nan", true},
        {"a text of more than fourteen bytes", 0, kNan, "a text of more than fourteen bytes", true},
        {Value::list(), 0, kNan, "", true},
        {Value::object(), 0, kNan, "", true},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(c.value.toInt(), c.integer) << c.text;
        // NaN is not equal even to itself, so where it is expected it needs a check of its own.
        EXPECT_TRUE(c.value.toReal() == c.real || (std::isnan(c.real) && std::isnan(c.value.toReal())))
            << c.text;
        EXPECT_EQ(c.value.toText(), c.text);
        EXPECT_EQ(c.value.isTrue(), c.truth) << c.text;
    }
}

TEST(Value, KeepsLongIntegersExact) {
    std::int64_t id = 9'007'199'254'740'993; // The first that a real can't hold.
    EXPECT_EQ(Value(id).toInt64(), id);
    EXPECT_EQ(Value("9007199254740993").toInt64(), id);
    EXPECT_EQ(Value(id).toText(), "9007199254740993");
    // Too large for 64 bits, so it is held at the upper end.
    EXPECT_EQ(Value(1e19).toInt64(), std::numeric_limits<std::int64_t>::max());
    // As reals both would be 9007199254740992, so integers have to be compared as integers.
    EXPECT_FALSE(Value(id) == Value(id - 1));
}

TEST(Value, IsEqualByValue) {
    Value list = Value::list({1});
    // A text equals a number that it reads as, but two texts are compared letter by letter, so 05
    // is not 5.
    EXPECT_EQ(Value(5), Value("5"));
    EXPECT_EQ(Value("5.0"), Value(5));
    EXPECT_EQ(Value(5.0), Value(5));
    EXPECT_EQ(list, Value(list));
    // Lists with equal items are still different lists; the one above equals its copy because both
    // share one list.
    EXPECT_FALSE(list == Value::list({1}));
    EXPECT_FALSE(Value(kNan) == Value(kNan));
    EXPECT_FALSE(Value("05") == Value("5"));
    EXPECT_FALSE(Value() == Value(0));
    EXPECT_FALSE(Value("") == Value(0));
    EXPECT_FALSE(Value(true) == Value(1));
}

TEST(Value, ReadsWhatIsMissingAsNull) {
    Value card = Value::object({{"name", "Qin"}, {"skills", Value::list({11, 12})}, {"3", "third"}});
    // Looking into a missing value gives null again, so a long path needs no checks on the way.
    EXPECT_TRUE(card["gone"]["deeper"][5].isNull());
    EXPECT_EQ(card["skills"]["1"].toInt(), 12);
    EXPECT_EQ(card[3].toText(), "third");
    // A text works as an index only in its plain form, so 01 is none, and 2 is already past the
    // end.
    for (const char* wrong : {"2", "-1", "01", "1x", ""})
        EXPECT_TRUE(card["skills"][wrong].isNull()) << wrong;
    EXPECT_TRUE(card["skills"][-1].isNull());
    EXPECT_TRUE(card.has("name"));
    EXPECT_FALSE(card["skills"].has("2"));
}

TEST(Value, SharesListsAndObjectsUntilTheyAreCopied) {
    Value row = Value::object({{"items", Value::list({1})}});
    Value same = row;
    Value flat = row.copy();
    Value deep = row.deepCopy();
    same.set("gold", 5);
    Value items = same["items"];
    // The list is reached through another handle, but row sees the new item, too.
    items.append(2);
    EXPECT_EQ(row["gold"].toInt(), 5);
    EXPECT_EQ(row["items"].size(), 2u);
    EXPECT_FALSE(flat.has("gold"));
    // The flat copy has keys of its own, yet still shares the inner list. The deep one shares
    // nothing and keeps its single item.
    EXPECT_TRUE(flat["items"].isSame(row["items"]));
    EXPECT_EQ(deep["items"].size(), 1u);
}

TEST(Value, ObjectsKeepTheOrderOfTheirKeys) {
    Value bag;
    for (int i = 0; i < 1000; ++i)
        bag.set(std::to_string(i * 7919 % 1000), i);
    for (int i = 0; i < 1000; i += 2)
        bag.remove(std::to_string(i * 7919 % 1000));
    // This is the key for i = 1, the first one left after the even ones went.
    bag.set("919", -1); // Written again, it keeps its place.
    ASSERT_EQ(bag.size(), 500u);
    int position = 0;
    for (const auto& [key, value] : bag.entries()) {
        // Only odd i are left, so positions 0, 1 and 2 belong to 1, 3 and 5.
        int i = 2 * position++ + 1;
        EXPECT_EQ(key, std::to_string(i * 7919 % 1000));
        EXPECT_EQ(value.toInt(), key == "919" ? -1 : i);
        EXPECT_EQ(bag[key], value);
    }
}

TEST(Value, EditsLists) {
    Value list;
    // Turns null into a list and fills the places before the index with null.
    list.set(2, "c");
    list.insert(0, "first");
    // An index past the end appends here, while remove ignores one. The list is now first, null,
    // null, c, last, and loses one null below.
    list.insert(99, "last");
    list.remove(1);
    list.remove(50);
    ASSERT_EQ(list.size(), 4u);
    EXPECT_TRUE(list[1].isNull());
    list.sort([](const Value& a, const Value& b) { return a.toText() > b.toText(); });
    EXPECT_EQ(list[0], "last");
    EXPECT_EQ(list[1], "first");
    EXPECT_EQ(list[2], "c");
}

} // namespace
