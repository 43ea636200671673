/*
 * Checks how a TextField measures, grows, shrinks, draws and answers to taps. The numbers rest on
 * a line being 1.2 times as high as the size and a Chinese letter as wide as the size. Fields that
 * are drawn hang below a Stage of 640 by 960, and drawFrame() paints that stage into a list whose
 * quads are counted. LinkTest adds a field with two links and sends it touches through the stage.
 */
#include "engine/text/TextField.h"

#include <gmock/gmock.h>

#include "engine/base/Run.h"
#include "engine/display/Painter.h"
#include "engine/display/Stage.h"

namespace {

using namespace engine;
using AutoSize = TextField::AutoSize;
using testing::ElementsAre;

constexpr std::string_view kLong = "这段文字比它的框长得多，所以要换行，English words 也一样。";

struct TextFieldTest : testing::Test {
    engine::Run run;
    Ref<Stage> stage = make<Stage>(Size{640, 960}, Stage::Ground::Solid);
    Ref<Container> root = stage->add<Container>({0, 0});
    Ref<Container> list = root->add<Container>({0, 0});
    Painter painter;

    void drawFrame() {
        painter.begin({640, 960});
        painter.child(*stage);
    }
};

TEST_F(TextFieldTest, TakesTheSizeThatItsTextNeeds) {
    const TextStyle style{.size = 20};
    const Ref<TextField> field = make<TextField>(100, 30, std::string(kLong), style);
    EXPECT_EQ(field->width(), 100);
    EXPECT_EQ(field->height(), 30);
    // More than 3 lines of 24 do not fit into 30, yet the height stays until auto size is on.
    EXPECT_GT(field->lineCount(), 3);
    EXPECT_NEAR(field->firstLineHeight(), 24, 0.1);

    field->setAutoSize(AutoSize::Vertical);
    EXPECT_EQ(field->width(), 100);
    EXPECT_NEAR(field->height(), field->lineCount() * field->firstLineHeight(), 0.1);
    EXPECT_LE(field->textBounds().width, 100.01);

    field->setAutoSize(AutoSize::Both);
    EXPECT_EQ(field->lineCount(), 1);
    EXPECT_GT(field->width(), 500);
    // The text ends with a full-width stop, as wide as the size.
    const Rectangle last = field->lastCharacterBox();
    EXPECT_NEAR(last.right(), field->width(), 0.1);
    EXPECT_NEAR(last.width, 20, 0.1);

    field->setText("");
    EXPECT_EQ(field->width(), 0);
    EXPECT_NEAR(field->height(), 24, 0.1);
}

TEST_F(TextFieldTest, GrowsFromWhereItIsAligned) {
    for (const HAlign align : {HAlign::Left, HAlign::Center, HAlign::Right}) {
        const Ref<TextField> field =
            make<TextField>(100, 30, "一二三四五六七八九十", TextStyle{.align = align});
        field->setAutoSize(AutoSize::Horizontal);
        // The field grows by 100 and gives the aligned share of that to the left: a share of 0.5
        // moves it to -50.
        EXPECT_NEAR(field->ownBounds().x, -100 * alignmentShare(align), 0.1);
        EXPECT_NEAR(field->textBounds().x, field->ownBounds().x, 0.1);
    }
}

TEST_F(TextFieldTest, ShrinksUntilItFitsButNotBelowFive) {
    const Ref<TextField> field =
        make<TextField>(100, 20, std::string(kLong) + std::string(kLong), TextStyle{.size = 20});
    field->setShrinkToFit(true);
    EXPECT_NEAR(field->firstLineHeight(), 5 * 1.2, 0.1);
    field->setText("一二三四五六");
    // Six letters fit into 100 at size 16, being 96 wide; at 17 they would need 102. The line
    // height of 19.2 is within 20 too.
    EXPECT_NEAR(field->firstLineHeight(), 16 * 1.2, 0.1);
    EXPECT_LE(field->textBounds().height, 20);
    EXPECT_EQ(field->style().size, 20);
}

TEST_F(TextFieldTest, ShowsTheBeginningOfWhatDoesNotFit) {
    for (const VAlign vertical : {VAlign::Top, VAlign::Middle, VAlign::Bottom}) {
        const Ref<TextField> field =
            make<TextField>(100, 22, std::string(kLong), TextStyle{.size = 20, .vertical = vertical});
        // Several lines that do not fit begin at the top whatever the alignment. A single line of
        // 24 in a height of 22 keeps its alignment, so the excess of 2 moves it up by its share.
        EXPECT_NEAR(field->textBounds().y, 0, 0.1);
        field->setText("短");
        EXPECT_NEAR(field->textBounds().y, -2 * alignmentShare(vertical), 0.1);
    }
}

TEST_F(TextFieldTest, DrawsALetterOnceForAllTextsAndOnlyInView) {
    const Ref<TextField> field = list->add<TextField>({10, 10}, 200, 30, "你好");
    list->add<TextField>({10, 3000}, 200, 30, "看不见");
    drawFrame();
    // Only the two letters of the first field; the other lies at 3000, below the stage.
    ASSERT_EQ(painter.list().quadCount(), 2);
    const auto cellOf = [&](int quad) {
        // Four corners make a quad; the first one's place in the texture tells which stored letter
        // is used.
        const Vertex& corner = painter.list().vertices()[4 * quad];
        return std::pair(corner.u, corner.v);
    };
    const auto good = cellOf(1);
    // The changes add up, as none is taken back. 好 stays the second letter throughout, and the
    // last change raises the height so that its second line shows.
    for (const auto& change : std::initializer_list<std::function<void()>>{
             [&] { list->setY(7); }, [&] { list->setScale(0.5); }, [&] { field->setText("真好"); },
             [&] { field->setAlpha(0.5); }, [&] { field->setColor(kWhite); },
             [&] {
                 field->setText("真\n好");
                 field->setHeight(60);
             }}) {
        change();
        drawFrame();
        EXPECT_EQ(cellOf(1), good);
    }
}

TEST_F(TextFieldTest, DrawsOnlyTheLinesOfALongLogThatAreInView) {
    std::string log;
    for (int i = 0; i < 500; ++i)
        log += "一行\n";
    list->add<TextField>({0, -2400}, 300, 0, log, TextStyle{.size = 20})->setAutoSize(AutoSize::Vertical);
    drawFrame();
    EXPECT_EQ(painter.list().quadCount(), 2 * 960 / 24);
}

struct LinkTest : TextFieldTest {
    Ref<TextField> log = list->add<TextField>(
        {20, 30}, 300, 100, "世界<a href='event:A&amp;B'>小明明</a> : 好\n<a href='event:二'>第二行</a>",
        TextStyle{.size = 20});
    std::vector<std::string> heard;

    void SetUp() override {
        log->setFormat(TextField::Format::Markup);
        log->on(event::kLink, [this](Event& event) { heard.push_back(*event.data<std::string>()); });
    }
    void tap(Point from, Point to) {
        stage->touch(TouchPhase::Began, from);
        stage->touch(TouchPhase::Moved, to);
        stage->touch(TouchPhase::Ended, to);
    }
};

TEST_F(LinkTest, SignalsTheLinkThatIsTapped) {
    struct Case {
        const char* name;
        Point from;
        Point to;
        std::vector<std::string> links;
    };
    // The field starts at 20, 30. The first link covers x from 60 to 120 on the line from 30 to
    // 54, the second x from 20 to 80 on the line below. The drag stays on one link but goes 40
    // far; the last case moves only 7 yet crosses from one link to the other at y 54.
    const Case cases[] = {
        {"on the name", {70, 42}, {72, 44}, {"A&B"}},
        {"beside it", {30, 42}, {30, 42}, {}},
        {"behind the line", {300, 42}, {300, 42}, {}},
        {"second line", {30, 66}, {30, 66}, {"二"}},
        {"a drag that ends on it", {70, 42}, {110, 42}, {}},
        {"from one link to the other", {62, 50}, {62, 57}, {}},
    };
    for (const Case& c : cases) {
        heard.clear();
        tap(c.from, c.to);
        EXPECT_EQ(heard, c.links) << c.name;
    }
}

TEST_F(LinkTest, IsSilentWhileHidden) {
    // A touch begun while visible must not count when it ends hidden, nor a tap made wholly while
    // hidden.
    stage->touch(TouchPhase::Began, {70, 42});
    log->setVisible(false);
    stage->touch(TouchPhase::Ended, {70, 42});
    tap({70, 42}, {70, 42});
    EXPECT_THAT(heard, ElementsAre());
}

TEST_F(LinkTest, MayEndTheFieldFromItsListener) {
    // The field is disposed while it is still raising its own event.
    log->on(event::kLink, [this] { log->dispose(); });
    tap({70, 42}, {70, 42});
    EXPECT_THAT(heard, ElementsAre("A&B"));
    log = nullptr;
}

} // namespace
