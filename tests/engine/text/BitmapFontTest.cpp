/*
 * Checks that a bitmap font is read from its text and xml descriptions and that text fields lay
 * out and draw with it. Both descriptions hold the same four letters over one evenly filled
 * picture, so one set of numbers serves for both. BitmapFont::read gives a font or a reason; the
 * font is then added to BitmapFonts under the name by which a TextStyle asks for it.
 */
#include "engine/text/BitmapFont.h"

#include <gtest/gtest.h>

#include <random>

#include "engine/base/Run.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Painter.h"
#include "engine/display/Stage.h"
#include "engine/text/TextField.h"

namespace {

using namespace engine;

// The three drawn letters lie side by side in the picture: A from 0 to 10, B from 10 to 20, and
// 22269, which is 国, from 20 to 40. The space has an advance but no area.
constexpr std::string_view kText = R"(info face="tip font" size=20 bold=0
common lineHeight=24 base=18 scaleW=64 scaleH=32 pages=1
page id=0 file="tip.png"
chars count=4
char id=65 x=0 y=0 width=10 height=16 xoffset=1 yoffset=2 xadvance=12 page=0 chnl=0 letter="A"
char id=66 x=10 y=0 width=10 height=16 xoffset=0 yoffset=2 xadvance=10 page=0
char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=6 page=0 letter="space"
char id=22269 x=20 y=0 width=20 height=20 xoffset=0 yoffset=0 xadvance=20 page=0
kernings count=1
kerning first=65 second=66 amount=-2
)";

constexpr std::string_view kXml = R"(<?xml version="1.0"?><font><info face="tip font" size="20"/>
<common lineHeight="24" base="18"/><pages><page id="0" file="tip.png"/></pages><chars count="4">
<char id="65" x="0" y="0" width="10" height="16" xoffset="1" yoffset="2" xadvance="12"/>
<char id="66" x="10" y="0" width="10" height="16" xoffset="0" yoffset="2" xadvance="10"/>
<char id="32" x="0" y="0" width="0" height="0" xoffset="0" yoffset="0" xadvance="6"/>
<char id="22269" x="20" y="0" width="20" height="20" xoffset="0" yoffset="0" xadvance="20"/></chars>
<kernings><kerning first="65" second="66" amount="-2"/></kernings></font>)";

// The run is declared first, so it is there before the texture is made and goes after it.
struct BitmapFontTest : testing::Test {
    engine::Run run;
    Ref<Texture> picture = Texture::fromBitmap({64, 32, 0, std::vector<std::uint8_t>(64 * 32 * 4, 255)});
};

TEST_F(BitmapFontTest, ReadsBothForms) {
    for (const std::string_view description : {kText, kXml}) {
        const Result<Ref<BitmapFont>> font = BitmapFont::read(description, picture, "tip.fnt");
        ASSERT_TRUE(font) << font.reason();
        const BitmapFont& tip = **font;
        EXPECT_EQ(tip.size(), 20);
        EXPECT_EQ(tip.lineHeight(), 24);
        EXPECT_EQ(tip.kerning('A', 'B'), -2);
        EXPECT_EQ(tip.kerning('B', 'A'), 0);
        ASSERT_TRUE(tip.letter('A') && tip.letter(U'国'));
        EXPECT_EQ(tip.letter('A')->offset, (Point{1, 2}));
        EXPECT_EQ(tip.letter(U'国')->texture->regionRect(), (Rectangle{20, 0, 20, 20}));
        // The space is a known letter without a texture, while C is no letter at all.
        EXPECT_FALSE(tip.letter(' ')->texture);
        EXPECT_FALSE(tip.letter('C'));
    }
}

TEST_F(BitmapFontTest, NamesTheDamagedFile) {
    // In turn: nothing, a tag that never closes, no letters, no line height, a letter that reaches
    // to 70 in a picture 64 wide, and an absurd advance.
    const std::string_view damaged[] = {
        "",
        "<font",
        "info size=20\ncommon lineHeight=24",
        "char id=65 x=0 y=0 width=10 height=10 xadvance=10",
        "common lineHeight=24\nchar id=65 x=60 y=0 width=10 height=10 xadvance=10",
        "common lineHeight=24\nchar id=65 x=0 y=0 width=10 height=10 xadvance=1e300"};
    for (const std::string_view description : damaged) {
        const Result<Ref<BitmapFont>> font = BitmapFont::read(description, picture, "texture/tip.fnt");
        ASSERT_FALSE(font) << description;
        EXPECT_NE(font.reason().find("texture/tip.fnt"), std::string::npos) << font.reason();
    }
    EXPECT_FALSE(BitmapFont::read(kText, nullptr, "tip.fnt"));
}

TEST_F(BitmapFontTest, GetsOverAnyDamage) {
    std::mt19937 random(3);
    for (int round = 0; round < 3000; ++round) {
        std::string description(round % 2 ? kText : kXml);
        for (int i = 0; i < 4; ++i)
            description[random() % description.size()] = static_cast<char>(random());
        // Cuts off up to 199 bytes; both descriptions are longer than that.
        description.resize(description.size() - random() % 200);
        const Result<Ref<BitmapFont>> font = BitmapFont::read(description, picture, "tip.fnt");
        if (!font)
            continue;
        // A refusal is a fair answer, but a font that was accepted must bear being laid out.
        BitmapFonts::instance().add("tip", *font);
        const Ref<TextField> field =
            make<TextField>(50, 50, "AB 国国AB", TextStyle{.size = 20, .font = "tip"});
        EXPECT_GE(field->lineCount(), 1);
    }
}

TEST_F(BitmapFontTest, DrawsTheTextsThatNameIt) {
    BitmapFonts::instance().add("tip", *BitmapFont::read(kText, picture, "tip.fnt"));
    const Ref<Stage> stage = make<Stage>(Size{640, 960}, Stage::Ground::Solid);
    const TextStyle style{.size = 40, .color = kWhite, .font = "tip"};
    // A's advance of 12, the kerning of -2 and B's 10 make 20; with the space of 6 the whole is
    // 46, or 92 at twice the size. That is too wide for 80, so it breaks at the space.
    const Ref<TextField> field = stage->add<TextField>({0, 0}, 80, 200, "AB AB", style);
    // At twice its size "AB" is 40 wide, and "AB AB" 92.
    EXPECT_EQ(field->lineCount(), 2);
    EXPECT_EQ(field->firstLineHeight(), 48);
    // The last B follows an A that takes (12 - 2) * 2 = 20, on the second line of 48.
    EXPECT_EQ(field->lastCharacterBox(), (Rectangle{20, 48, 20, 48}));
    Painter painter;
    painter.begin({640, 960});
    painter.child(*stage);
    // Four letters, as the space draws nothing, in one run since they share a texture. The first
    // corner lies at A's xoffset, 1 * 2.
    EXPECT_EQ(painter.list().quadCount(), 4);
    EXPECT_EQ(painter.list().runCount(), 1);
    EXPECT_EQ(painter.list().vertices()[0].x, 2);

    field->setShrinkToFit(true);
    // One line of 30 means a size of 25, at which the text is 46 * 1.25 = 57.5 wide and needs no
    // break.
    field->setHeight(30);
    EXPECT_EQ(field->lineCount(), 1);
    EXPECT_EQ(field->firstLineHeight(), 30);

    BitmapFonts::instance().remove("tip");
    EXPECT_EQ(field->firstLineHeight(), 30); // What is shown stays as it is.
    EXPECT_NEAR(make<TextField>(100, 50, "AB", style)->firstLineHeight(), 48, 0.1);
}

} // namespace
