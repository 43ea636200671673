/*
 * Checks the rules for a character's name and that random names keep them.
 */
#include "client/subsys/entry/PlayerName.h"

#include <gtest/gtest.h>

#include "engine/base/Run.h"

namespace client::entry {

namespace {

TEST(PlayerName, IsRefusedForTheFirstRuleThatItBreaks) {
    struct Case {
        std::string_view name;
        std::string_view fault;
    };
    // Length counts in UTF-16 units, from three to six. Four emojis make eight and are too many,
    // while one and a letter make three and pass.
    const Case cases[] = {
        {"SyStem", "ENTRY_NO_SYSTEM_NAME"},
        {"systems", "ENTRY_MORE_THANE_SIX"},
        {"", "ENTRY_INSERT_NAME"},
        {"海风", "ENTRY_LESS_THREE"},
        {"海风儿", ""},
        {"一二三四五六", ""},
        {"一二三四五六七", "ENTRY_MORE_THANE_SIX"},
        {"   ", ""},
        {"😀a", ""}, // Two units and one.
        {"😀😀😀😀", "ENTRY_MORE_THANE_SIX"},
    };
    for (const Case& c : cases)
        EXPECT_EQ(PlayerName::fault(c.name), c.fault) << c.name;
}

TEST(PlayerName, IsDrawnShortEnough) {
    engine::Run run;
    const Value given =
        Value::list({Value::object({{"firstname", "亚历山大·"}}), Value::object({{"firstname", "安·"}})});
    const Value family =
        Value::list({Value::object({{"secondname", "威尔逊逊"}}), Value::object({{"secondname", "伍德"}})});
    // Repeated because the draw is random. The parts can be too long together: 亚历山大· with 威尔逊逊
    // would make nine, while 安· with 伍德 makes four.
    for (int i = 0; i < 50; ++i)
        EXPECT_EQ(PlayerName::fault(PlayerName::random(given, family)), "");
    EXPECT_EQ(PlayerName::random(Value::list(), Value::list()), ""); // Lists that could not be had.
}

} // namespace

} // namespace client::entry
