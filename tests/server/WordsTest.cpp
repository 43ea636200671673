/*
 * Checks that isPlainName takes several scripts, blanks and emoji, but refuses invisible
 * characters, certain other blanks, line breaks and the percent sign.
 */
#include "server/Words.h"

#include <gtest/gtest.h>

namespace server {

TEST(ServerNames, LookLikeNoOther) {
    for (const char* name : {"小安安", "Ann 2", "안나", "مريم", "小　安", "😀😀"})
        EXPECT_TRUE(isPlainName(name)) << name;
    for (const char* hidden : {"\u00AD", "\u115F", "\u200B", "\u2060", "\u3164", "\uFE0F", "\uFEFF",
                               "\U000E0041", "\u00A0", "\u2003", "\u2800", "\n", "%"}) {
        // Tried within a name and at its end.
        for (const std::string& name : {"小" + std::string(hidden) + "安", "小安" + std::string(hidden)})
            EXPECT_FALSE(isPlainName(name)) << name;
    }
}

} // namespace server
