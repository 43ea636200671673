/*
 * Checks how text made of atlas pictures is split into glyphs and placed, and that a plain text
 * field draws its border inside its box. A small atlas with known glyph sizes is built in memory,
 * so each expected position can be worked out by hand. TextureTextField is read through the
 * positions of its children, TextureLabel through its inner text once it is on the stage, and
 * RewriteTextField through the pixels of the drawn picture.
 */
#include "client/components/RewriteTextField.h"
#include "client/components/TextureLabel.h"
#include "engine/display/Bitmap.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

using engine::HAlign;

// An atlas with glyphs of 10, 12 and 20 pixels; "t" has lost an empty column at either side.
Ref<engine::Atlas> glyphs() {
    // Four bytes for each of the 64 x 16 pixels. The content doesn't matter here, as only the
    // regions below are measured.
    auto picture = engine::Texture::fromBitmap(
        {.width = 64, .height = 16, .pixels = std::vector<std::uint8_t>(4 * 64 * 16, 255)});
    auto description = engine::parseXml(R"(<TextureAtlas>
        <SubTexture name="f/1" x="0" y="0" width="10" height="16"/>
        <SubTexture name="f/2" x="10" y="0" width="12" height="16"/>
        <SubTexture name="f/Lv" x="22" y="0" width="20" height="8"/>
        <SubTexture name="f/t" x="42" y="0" width="8" height="16" frameX="-1" frameY="0" frameWidth="10" frameHeight="16"/>
        <SubTexture name="f/&gt;" x="52" y="0" width="5" height="16"/>
    </TextureAtlas>)");
    return *engine::Atlas::read(*description, picture, "glyphs");
}

// Lists the children in order as "x,y " with a space after each, so an empty text gives an empty
// string.
std::string places(const engine::Container& text) {
    std::string places;
    for (const Ref<engine::DisplayObject>& glyph : text.children())
        places += Value(glyph->x()).toText() + "," + Value(glyph->y()).toText() + " ";
    return places;
}

TEST(GlyphText, PutsEachGlyphInItsPlace) {
    engine::Run run;
    struct Case {
        const char* text;
        double gap;
        const char* places;
    };
    for (const Case& c :
         {Case{"12", 0, "0,0 10,0 "}, Case{"12", -5, "0,0 5,0 "}, Case{"1 2", 1, "0,0 21,0 "},
          Case{"1?2", 0, "0,0 10,0 "}, Case{"t2", 0, "0,0 10,0 "}, Case{"<Lv>12", 0, "0,0 20,0 30,0 "},
          Case{"1<>2", 0, "0,0 10,0 15,0 "}, Case{"1<2", 0, "0,0 "},
          Case{"12<br>12", 3, "0,0 13,0 0,30 13,30 "}, Case{"", 0, ""}, Case{"岛1", 0, "0,0 "}}) {
        auto text = make<TextureTextField>(glyphs(), "f/", c.text, c.gap);
        EXPECT_EQ(places(*text), c.places) << c.text;
    }
}

TEST(GlyphText, AlignsItInItsBoxWithTheNextText) {
    engine::Run run;
    auto text = make<TextureTextField>(glyphs(), "f/", "1");
    text->setWidth(100);
    text->setHeight(20);
    text->hAlign = HAlign::Right;
    text->offsetX = 3;
    // Box, alignment and offset move nothing by themselves; they take effect with the next
    // setText.
    EXPECT_EQ(places(*text), "0,0 ");
    text->setText("<Lv>1");
    // The line is 20 + 10 = 30 wide, so it starts at 100 - 30 + 3 = 73. Each glyph is centred by
    // its own height: (20 - 8) / 2 = 6 and (20 - 16) / 2 = 2.
    EXPECT_EQ(places(*text), "73,6 93,2 ");
    EXPECT_EQ(text->width(), 100);
    EXPECT_EQ(text->textWidth(), 30);

    text->direction = TextureTextField::VERTICAL;
    text->vAlign = engine::VAlign::Top;
    text->setText("1<Lv>");
    // Downwards, each glyph is aligned right by its own width: 100 - 10 + 3 = 93 and 100 - 20 + 3
    // = 83. The second starts at 16, below the first.
    EXPECT_EQ(places(*text), "93,0 83,16 ");
}

struct TextureLabelTest : GameTest {};

TEST_F(TextureLabelTest, IsLaidOutOnceItIsSeen) {
    auto background = engine::Texture::fromBitmap(
        {.width = 100, .height = 40, .pixels = std::vector<std::uint8_t>(4 * 100 * 40, 255)});
    auto label = make<TextureLabel>(glyphs(), "f/");
    label->setBgTexture(background);
    label->setHorizontalAlign(HAlign::Center);
    label->setText("11");
    pass(0.1);
    // Time alone doesn't lay out a label that is not on the stage.
    EXPECT_EQ(label->textObject().position(), engine::Point{});
    app.gameStage().addChild(label);
    pass(0.1);
    // The text is centred on the background, which also gives the label its width: (100 - 20) / 2
    // = 40 and (40 - 16) / 2 = 12.
    EXPECT_EQ(label->textObject().position(), (engine::Point{40, 12}));
    EXPECT_EQ(label->value(), 11);
    EXPECT_EQ(label->width(), 100);
}

struct RewriteTextFieldTest : GameTest {};

TEST_F(RewriteTextFieldTest, HasALineRoundItsBox) {
    const RewriteTextField::Style white{.color = engine::kWhite};
    app.gameStage().add<RewriteTextField>({10, 10}, 40, 20, "", white)->setBorder(true);
    pass(kFrame);
    const engine::Bitmap picture = app.picture();
    // Looks at the first of the pixel's four bytes. Nothing checks the range, so x and y must lie
    // inside the picture.
    const auto isWhite = [&](int x, int y) { return picture.pixels[4 * (y * picture.width + x)] == 255; };
    // The box covers x 10 to 49 and y 10 to 29, so its outermost pixels are the line, while the
    // pixels beside it and its middle stay dark.
    EXPECT_TRUE(isWhite(10, 20) && isWhite(49, 20) && isWhite(30, 10) && isWhite(30, 29));
    EXPECT_FALSE(isWhite(9, 20) || isWhite(50, 20) || isWhite(30, 20));
}

} // namespace
} // namespace client
