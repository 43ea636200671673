/*
 * Parses XML into elements and checks their names, attributes, numbers and texts, then tries texts
 * that are broken, nested far too deep or damaged at random. A failure has to name the source that
 * the caller gave.
 */
#include "engine/base/Xml.h"

#include <gtest/gtest.h>

#include "engine/base/Random.h"

namespace {

using namespace engine;

constexpr std::string_view kAtlas =
    R"(<TextureAtlas imagePath="a &amp; b.png"><SubTexture name="龙/1" x="3" y="-1.5"/><note>two &lt; three</note></TextureAtlas>)";

TEST(Xml, ReadsElementsWithTheirNumbersAndTexts) {
    // The byte order mark, the declaration and the comment all come before the root and must not
    // hide it.
    Result<Xml> atlas =
        parseXml("\xEF\xBB\xBF<?xml version='1.0'?>\n<!-- made by hand -->" + std::string(kAtlas));
    ASSERT_TRUE(atlas) << atlas.reason();
    EXPECT_EQ(atlas->name, "TextureAtlas");
    EXPECT_EQ(atlas->attribute("imagePath"), "a & b.png");
    const Xml* region = atlas->find("SubTexture");
    ASSERT_TRUE(region);
    EXPECT_EQ(region->attribute("name"), "龙/1");
    EXPECT_EQ(region->number("y"), -1.5);
    // The second argument is the answer both for an attribute that is not a number and for one
    // that is missing.
    EXPECT_EQ(region->number("name", 7), 7);
    EXPECT_EQ(region->number("gone", 8), 8);
    EXPECT_EQ(atlas->find("note")->text, "two < three");
    EXPECT_FALSE(atlas->find("gone"));
}

TEST(Xml, RefusesBadTextsAndNamesThem) {
    // Each element is closed properly, so only the depth speaks against this text. It must be
    // refused before the stack runs out.
    std::string deep;
    for (int i = 0; i < 100'000; ++i)
        deep += "<a>";
    for (int i = 0; i < 100'000; ++i)
        deep += "</a>";
    const std::string bads[] = {"", "text", "<a", "<a><b></a>", "<a x=1/>", deep};
    for (const std::string& bad : bads) {
        Result<Xml> result = parseXml(bad, "map.xml");
        // Prints just the beginning, as the deep text has 700,000 characters.
        EXPECT_FALSE(result) << bad.substr(0, 20);
        EXPECT_NE(result.reason().find("map.xml"), std::string::npos);
    }
}

// Damaged texts give an element or a failure; the sanitizers watch.
TEST(Xml, SurvivesDamagedTexts) {
    Random random(7);
    for (int round = 0; round < 5000; ++round) {
        // Cuts the text anywhere, from nothing to its whole length, and then overwrites up to
        // three bytes.
        std::string text(kAtlas.substr(0, random.integer(0, static_cast<int>(kAtlas.size()) + 1)));
        for (int i = random.integer(0, 4); i > 0 && !text.empty(); --i)
            text[random.integer(0, static_cast<int>(text.size()))] =
                static_cast<char>(random.integer(0, 256));
        if (Result<Xml> element = parseXml(text, "map.xml"); !element) {
            EXPECT_NE(element.reason().find("map.xml"), std::string::npos);
        }
    }
}

} // namespace
