/*
 * Renders text offscreen through the whole App and judges it by the pixels. The fixture makes the
 * app inside a run and puts a container on the game stage; each step() advances one frame and
 * returns the picture. Helpers then count a colour or find the box of the bright pixels, and the
 * tests compare that with what TextField measures or with an earlier picture.
 */
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/text/LetterStore.h"
#include "engine/text/TextField.h"

namespace {

using namespace engine;

constexpr Size kWindow{500, 300};
constexpr Color kRed = 0xFF0000;

struct LettersTest : testing::Test {
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::Offscreen, .window = kWindow, .isTest = true});
    Ref<Container> root = app.gameStage().add<Container>({});

    Bitmap step() {
        app.step(1.0 / 60);
        return app.picture();
    }
};

Color at(const Bitmap& bitmap, int x, int y) {
    const std::uint8_t* pixel = &bitmap.pixels[4 * (static_cast<std::size_t>(y) * bitmap.width + x)];
    return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
}

int countOf(const Bitmap& bitmap, Color color) {
    // Row 0 with a growing x runs on through the rows below, since at() only forms y * width + x.
    int count = 0;
    for (int i = 0; i < bitmap.width * bitmap.height; ++i)
        count += at(bitmap, i, 0) == color;
    return count;
}

// Where the picture is not dark, in pixels.
Rectangle inkOf(const Bitmap& bitmap) {
    // Starts with an inverted box that the first bright pixel sets right. With no bright pixel the
    // width and height come out negative.
    int left = bitmap.width, top = bitmap.height, right = 0, bottom = 0;
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < bitmap.width; ++x) {
            // Only red is looked at, so pure blue or green counts as dark.
            if (at(bitmap, x, y) >> 16 < 40)
                continue;
            left = std::min(left, x);
            top = std::min(top, y);
            right = std::max(right, x + 1);
            bottom = std::max(bottom, y + 1);
        }
    }
    return {left * 1.0, top * 1.0, right * 1.0 - left, bottom * 1.0 - top};
}

TEST_F(LettersTest, StandWhereTheyAreMeasured) {
    struct Case {
        std::string text;
        TextStyle style;
        double width;
    };
    // The third case breaks into three lines, as 6 letters of 20 fit into 130. The last has only
    // its underline to show, so spaces must be underlined over the width they are measured at.
    const Case cases[] = {
        {"国国国", {.size = 20}, 200},
        {"国国国", {.size = 33, .bold = true, .align = HAlign::Center}, 200},
        {"国国国国国国国国国国国国国", {.size = 20, .align = HAlign::Right, .lineSpacing = 9}, 130},
        {"MMMMM", {.size = 24}, 200},
        {"   ", {.size = 24, .underline = true}, 200},
    };
    for (const Case& c : cases) {
        root->disposeChildren();
        const Ref<TextField> field = root->add<TextField>({10, 10}, c.width, 120, c.text, c.style);
        field->setColor(kWhite);
        for (const double scale : {0.84375, 1.0, 2.25}) {
            SCOPED_TRACE(c.text + " " + std::to_string(scale));
            root->setScale(scale);
            const Rectangle ink = inkOf(step());
            const Rectangle text = field->textBounds();
            // Dividing pixels by the scale and taking off 10 leads back to the field's own
            // coordinates. Ink need not fill a letter's whole width, so size 20 at scale 1 is
            // allowed 3 + 1.5 = 4.5.
            const double slack = c.style.size * 0.15 + 1.5 / scale;
            EXPECT_NEAR(ink.x / scale - 10, text.x, slack);
            EXPECT_NEAR(ink.right() / scale - 10, text.right(), slack);
            EXPECT_GE(ink.y / scale - 10, -1);
            EXPECT_LE(ink.bottom() / scale - 10, text.bottom() + 1);
        }
    }
}

TEST_F(LettersTest, AreNeverCoveredByARimNorDarkenedByItWhenFaded) {
    root->add<Quad>({0, 0}, kWindow.width, kWindow.height, 0x0000FF);
    TextStyle style{.size = 40, .color = kRed, .bold = true};
    const Ref<TextField> field = root->add<TextField>({10, 10}, 200, 100, "国量国\n量国量", style);
    const int solid = countOf(step(), kRed);
    ASSERT_GT(solid, 1000);
    style.outline = {.color = 0x00FF00, .width = 6};
    field->setStyle(style);
    // Were a letter's rim drawn over its neighbour, fewer pure red pixels would be left.
    EXPECT_EQ(countOf(step(), kRed), solid);
    EXPECT_GT(countOf(step(), 0x00FF00), 1000);

    field->setText("国");
    const int ofOne = countOf(step(), kRed);
    field->setAlpha(0.2);
    // A fifth of red over four fifths of blue: 255 * 0.2 = 0x33 and 255 * 0.8 = 0xCC. Green is 0,
    // so the rim must not shine through the letter.
    EXPECT_GE(countOf(step(), 0x3300CC), ofOne);
}

TEST_F(LettersTest, AreCutAtClipsAndAtTheSidesOfTheirBox) {
    const Ref<TextField> field =
        root->add<TextField>({10, 10}, 400, 50, "国国国国", TextStyle{.size = 40, .color = kWhite});
    field->setWrap(false);
    const Bitmap whole = step();
    // The cut has to fall inside a letter, or the ink would end before it: 110 lies in the third
    // letter, from 90 to 130, and 70 in the second. The row at 35 must match the uncut picture, so
    // nothing moves or shrinks.
    const auto expectCutAt = [&](int right) {
        const Bitmap cut = step();
        EXPECT_EQ(inkOf(cut).right(), right);
        for (int x = 0; x < right; ++x)
            ASSERT_EQ(at(cut, x, 35), at(whole, x, 35)) << x;
    };
    field->setWidth(100);
    expectCutAt(110);
    root->setClip(Rectangle{0, 0, 70, 100});
    expectCutAt(70);
}

TEST_F(LettersTest, MakeRoomForNewOnesAndComeBack) {
    const TextStyle style{.size = 30, .color = kWhite, .outline = {.color = kRed, .width = 2}};
    const Ref<Container> still = root->add<Container>({});
    still->add<TextField>({10, 10}, 400, 50, "一直都在 123", style);
    const Bitmap before = step();

    // Goes on counting over both fillings, so each letter is new and needs a place of its own.
    char32_t next = U'脚';
    const auto fillAllPages = [&] {
        constexpr std::size_t kMostInPage = 30;
        const Ref<TextField> giant = root->add<TextField>({0, 0}, 500, 600, "", TextStyle{.size = 460});
        for (std::size_t i = 0; i < kMostInPage * LetterStore::kMostPages; ++i) {
            giant->setText(toUtf8(std::u32string(1, next++)));
            app.step(1.0 / 60);
        }
        giant->dispose();
    };

    fillAllPages();
    EXPECT_TRUE(step().pixels == before.pixels) << "while it is shown";
    // Once hidden, its letters may lose their places and must be made again just as they were.
    still->setVisible(false);
    fillAllPages();
    still->setVisible(true);
    EXPECT_TRUE(step().pixels == before.pixels) << "after its page has gone";
    EXPECT_EQ(LetterStore::instance().pageCount(), LetterStore::kMostPages);
}

} // namespace
