/*
 * Feeds markup to markupParagraphs and checks the marked runs that come out. shown() writes a
 * result back as one line of plain text, so a case is just a pair of strings. Well-formed markup,
 * markup broken by hand and random rubble are tried in turn; the rubble is checked for rules that
 * hold whatever comes in.
 */
#include "engine/text/Markup.h"

#include <gtest/gtest.h>

#include <random>

#include "engine/base/Text.h"

namespace {

using namespace engine;

// "[name#colour*sizeb:text]" for what is marked, lines parted by "|".
std::string shown(std::string_view markup) {
    std::string result;
    const std::vector<Paragraph> paragraphs = markupParagraphs(markup);
    for (const Paragraph& paragraph : paragraphs) {
        // The address tells the first paragraph from the others, so empty ones get their bar too.
        result += &paragraph == &paragraphs.front() ? "" : "|";
        // Runs hold only lengths in bytes; each begins where the one before it ended, and the
        // count starts anew in each paragraph.
        std::size_t start = 0;
        for (const Paragraph::Run& run : paragraph.runs) {
            std::string marks = run.mark.link;
            if (run.mark.color) {
                char color[8];
                std::snprintf(color, sizeof color, "#%06X", *run.mark.color);
                marks += color;
            }
            if (run.mark.size > 0)
                marks += "*" + std::to_string(static_cast<int>(run.mark.size));
            marks += run.mark.isBold ? "b" : "";
            const std::string text = paragraph.text.substr(start, run.length);
            result += marks.empty() ? text : "[" + marks + ":" + text + "]";
            start += run.length;
        }
    }
    return result;
}

TEST(Markup, ShowsWhatItKnowsAndLeavesTheRestAsItStands) {
    struct Case {
        std::string_view markup;
        std::string_view shown;
    };
    // Among the rules: a mark goes on over a line break; after an inner font the outer one holds
    // again; the end of bold leaves a size set inside it in force; an entity is decoded only once;
    // a link without "event:" leaves just its text. Unknown tags, closing tags without an opening
    // one and unfinished tags stay as text, but a font tag with unusable values is taken out.
    const Case cases[] = {
        {"", ""},
        {"<font color='#FFEA00'>金币</font>100", "[#FFEA00:金币]100"},
        {"<FONT COLOR=\"#fdae04\" SIZE='15'><b>(VIP3)</b></FONT>", "[#FDAE04*15b:(VIP3)]"},
        {"a<br>b<br/>c\nd\r\ne", "a|b|c|d|e"},
        {"<font color='#ff0000'>一\n二</font>", "[#FF0000:一]|[#FF0000:二]"},
        {"<font color='#ff0000'>红<font color='#00ff00'>绿</font>红</font>",
         "[#FF0000:红][#00FF00:绿][#FF0000:红]"},
        {"<b>粗<font size='9'>小</b>细</font>完", "[b:粗][*9b:小][*9:细]完"},
        {"<font color='#ff0000'>没有结束", "[#FF0000:没有结束]"},
        {"&lt;b&gt; &amp;amp; &quot;&#39;&#x4F60;&apos;", "<b> &amp; \"'你'"},
        {"<a href='event:小&apos;明&amp;co'>他</a>", "[小'明&co:他]"},
        {"<a href='http://x.y/'>别处</a>", "别处"},
        // Broken, or nothing of ours.
        {"我 <3 你, 1 < 2 & 3 > 2; A&B &nothing; &#0; &#xD800;",
         "我 <3 你, 1 < 2 & 3 > 2; A&B &nothing; &#0; &#xD800;"},
        {"<hello>世界</hello>", "<hello>世界</hello>"},
        {"完</font></b>", "完</font></b>"},
        {"<font color='#ff0000>红", "<font color='#ff0000>红"},
        {"<font color='red' size='大'>红</font>", "红"},
        {"<font color", "<font color"},
        {"<", "<"},
        {"&", "&"},
    };
    for (const Case& c : cases)
        EXPECT_EQ(shown(c.markup), c.shown) << c.markup;
}

TEST(Markup, ShowsEscapedNamesAsTheyWereTyped) {
    // Holds both quotes, tags and an ampersand, which would end the attribute or be read as markup
    // if they were not escaped.
    const std::string name = "<b>&'\"</b><a href='event:x'>";
    EXPECT_EQ(shown("<a href='event:" + escapeMarkup(name) + "'>" + escapeMarkup(name) + "</a>"),
              "[" + name + ":" + name + "]");
}

TEST(Markup, GetsOverAnyDamage) {
    // The bytes E4 and BD A0 make 你 together and are invalid apart; FF occurs in no UTF-8 text.
    constexpr std::string_view kPieces[] = {"<",     ">",
                                            "/",     "font",
                                            "b",     "a",
                                            " ",     "href",
                                            "=",     "'",
                                            "\"",    "event:x",
                                            "&",     "lt;",
                                            "#",     "\n",
                                            "\xE4",  "\xBD\xA0",
                                            "\xFF",  "size",
                                            "1e999", "-1",
                                            "color", "<b>",
                                            "</b>",  "<font size='9999999'>"};
    std::mt19937 random(7);
    for (int round = 0; round < 3000; ++round) {
        std::string markup;
        for (int i = static_cast<int>(random() % 40); i > 0; --i)
            markup += kPieces[random() % std::size(kPieces)];
        for (const Paragraph& paragraph : markupParagraphs(markup)) {
            std::size_t length = 0;
            for (const Paragraph::Run& run : paragraph.runs) {
                length += run.length;
                EXPECT_LE(run.mark.size, 200);
            }
            // The runs cover the text exactly, as shown() relies on.
            ASSERT_EQ(length, paragraph.text.size()) << markup;
            ASSERT_EQ(paragraph.text.find('\xFF'), std::string::npos) << markup;
        }
    }
    // 200'000 open tags, none of them closed: the depth must not bring the parser down.
    std::string deep;
    for (int i = 0; i < 200'000; ++i)
        deep += "<b>";
    EXPECT_FALSE(markupParagraphs(deep).empty());
}

} // namespace
