/*
 * Holds two ways of setting text against each other: a quick one that shapes simple text or
 * declines, and the full one that shapes whole paragraphs. Where the quick way answers, its
 * letters and width must equal those of the full way exactly, since a difference would make text
 * shift depending on the way taken. A last test breaks very long paragraphs and asks the layout
 * for places, boxes and links near both ends, where errors would have added up.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/text/LetterStore.h"
#include "engine/text/PlainShaper.h"
#include "engine/text/TextLayout.h"

namespace {

using namespace engine;

struct TextLayoutTest : testing::Test {
    engine::Run run;
};

// Joins the letters of the runs into one list, because the full way may divide a line into several
// runs where the quick one fills a single run.
std::vector<std::tuple<int, float, float>> lettersOf(const std::vector<LetterRun>& runs) {
    std::vector<std::tuple<int, float, float>> letters;
    for (const LetterRun& run : runs) {
        for (const LetterRun::Letter& letter : run.letters)
            letters.emplace_back(letter.number, letter.x, letter.y);
    }
    return letters;
}

// Few characters, so that most texts are put together from what other texts have taught.
TEST_F(TextLayoutTest, TheShortWayGivesTheLettersOfTheFullOne) {
    // Neighbours matter in these sets: A and V may move closer together, f and i may join, and
    // full-width marks may give up some of their space.
    const std::u32string alphabets[] = {U"AVT.fi 17国", U"a1国()（）[ ", U"L1级，。：！%/+-",
                                        U"《》【】、；？％～'\"y"};
    // A fixed seed gives the same texts each time, so a failure can be repeated.
    std::mt19937 random(1);
    int taken = 0;
    for (const bool isBold : {false, true}) {
        const Ref<PlainShaper> shaper = LetterStore::instance().shaper(21, isBold, false);
        for (int i = 0; i < 4000; ++i) {
            const std::u32string& alphabet = alphabets[i % std::size(alphabets)];
            // From no characters up to seven, so the empty text takes part too.
            std::u32string characters(random() % 8, ' ');
            std::ranges::generate(characters, [&] { return alphabet[random() % alphabet.size()]; });
            const std::string text = toUtf8(characters);
            LetterRun quick;
            const std::optional<double> width = shaper->shape(text, quick);
            if (!width)
                continue;
            ++taken;
            // Wraps at exactly the width the quick way has found. Were that too small, the full
            // way would break the line and the first line would lack letters.
            const auto full = make<ShapedParagraph>(
                plainParagraphs(text)[0],
                ShapedParagraph::Shape{.size = 21, .isBold = isBold, .wrapWidth = *width});
            const ShapedParagraph::Line& line = full->lines()[0];
            ASSERT_EQ(lettersOf({quick}), lettersOf(full->runs(line))) << text;
            ASSERT_EQ(*width, line.width) << text;
            ASSERT_NEAR(shaper->lineHeight(), line.height, 0.01) << text;
        }
    }
    // Of 8000 texts. Without this the test would also pass if the quick way declined each of them.
    EXPECT_GT(taken, 7000);
}

TEST_F(TextLayoutTest, TheShortWayLeavesAloneWhatIsNotPlain) {
    const Ref<PlainShaper> shaper = LetterStore::instance().shaper(20, false, false);
    // A line break, a tab, a combining accent, writing from right to left, an emoji, a pair that
    // may join, and two broken UTF-8 sequences: one ends early, the other has a second byte that
    // cannot continue it.
    for (const std::string_view text :
         {"一\n二", "a\tb", "e\u0301", "שלום", "😀", "fi", "\xE4\xB8", "\xE4\x38\x80"}) {
        LetterRun run;
        EXPECT_FALSE(shaper->shape(text, run)) << text;
    }
}

TEST_F(TextLayoutTest, BreaksALongParagraphEvenlyFromEndToEnd) {
    struct Case {
        std::string unit;
        double width;
        int unitsInLine;
    };
    constexpr int kLines = 120;
    // At size 20 seven characters take 140 of 145, and an eighth would need 160. In the same way
    // 400 of them take 8000 of 8010.
    for (const Case& c : {Case{"国", 145, 7}, Case{"word ", 170, 3}, Case{"国", 8010, 400}}) {
        std::string line, text;
        for (int i = 0; i < c.unitsInLine; ++i)
            line += c.unit;
        // The last line but one becomes a link, so that a shift by a single line would show in the
        // link check.
        for (int i = 0; i < kLines; ++i)
            text += i == kLines - 2 ? "<a href='event:here'>" + line + "</a>" : line;
        const TextLayout layout(markupParagraphs(text), {.size = 20}, {c.width});
        ASSERT_EQ(layout.lineCount(), kLines) << c.unit;
        for (int i = 0; i < kLines; ++i) {
            // Just inside the left edge and about half a line down, so the point belongs to the
            // first character of the line.
            const Point start{1, layout.lineBox(i).y + 10};
            const std::size_t place = i * line.size();
            ASSERT_EQ(layout.placeAt(start), place) << c.unit << i;
            ASSERT_EQ(layout.characterBox(place).x, 0) << c.unit << i;
            ASSERT_EQ(layout.linkAt(start) != nullptr, i == kLines - 2) << c.unit << i;
        }
    }
}

} // namespace
