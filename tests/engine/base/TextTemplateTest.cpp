/*
 * Fills marks of the form ${file:path} with values from JSON texts that a reader function
 * supplies, and checks which marks make the whole template fail.
 */
#include "engine/base/TextTemplate.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

std::string read(const std::string& file) {
    return file == "inn.json" ? R"({"name": "海鸥", "rooms": [{"coins": 5}, {"coins": 20}], "7": 1})" : "";
}

TEST(TextTemplate, TakesValuesFromTheFilesAndLeavesTheRest) {
    // The path counts list items from 0, so rooms.1 is the second room. Neither {0} nor a lone $
    // is a mark.
    const auto filled = fillTemplate("${inn.json:name}: {0} ${inn.json:rooms.1.coins}/${inn.json:7} $", read);
    ASSERT_TRUE(filled) << filled.reason();
    EXPECT_EQ(*filled, "海鸥: {0} 20/1 $");
}

TEST(TextTemplate, FailsWhereAMarkLeadsToNoValue) {
    // A list is no value to fill in, and the text of an unknown file is empty, so both fail like a
    // missing key.
    for (std::string_view text : {"${inn.json:rooms.2.coins}", "${inn.json:rooms}", "${inn.json:price}",
                                  "${gone.json:name}", "${name}", "${inn.json:name", "${inn.json:name\n}"})
        EXPECT_FALSE(fillTemplate(text, read)) << text;
}

} // namespace
} // namespace engine
