#include "engine/text/TextField.h"

#include <gmock/gmock.h>

#include "engine/base/Run.h"
#include "engine/display/Painter.h"
#include "engine/display/Stage.h"
#include "engine/display/Texture.h"
#include "engine/text/PaintText.h"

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

// Where the picture is not clear, in pixels.
Rectangle inkOf(const Bitmap& bitmap) {
    int left = bitmap.width, top = bitmap.height, right = 0, bottom = 0;
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < bitmap.width; ++x) {
            if (bitmap.pixels[static_cast<std::size_t>(4 * (y * bitmap.width + x) + 3)] < 40)
                continue;
            left = std::min(left, x);
            top = std::min(top, y);
            right = std::max(right, x + 1);
            bottom = std::max(bottom, y + 1);
        }
    }
    return {left * 1.0, top * 1.0, right * 1.0 - left, bottom * 1.0 - top};
}

TEST_F(TextFieldTest, DrawsWhereItMeasures) {
    struct Case {
        std::string_view text;
        TextStyle style;
        double width;
    };
    const Case cases[] = {
        {"国国国", {.size = 20}, 200},
        {"国国国", {.size = 33, .bold = true, .align = HAlign::Center}, 200},
        {"国国国国国国国国国国国国国", {.size = 20, .align = HAlign::Right, .lineSpacing = 9}, 130},
        {"MMMMM", {.size = 24}, 300},
    };
    for (const Case& c : cases) {
        for (const double scale : {0.84375, 1.0, 2.25}) {
            SCOPED_TRACE(std::string(c.text) + " " + std::to_string(scale));
            const TextLayout layout(plainParagraphs(c.text), c.style, {c.width, true});
            const Rectangle part{-20, -20, c.width + 40, layout.size().height + 40};
            const Rectangle ink = inkOf(paintText(layout, c.style, {0, layout.lineCount()}, {}, part, scale));
            const double slack = c.style.size * 0.15 + 1.5 / scale;
            EXPECT_NEAR(ink.x / scale - 20, layout.left(), slack);
            EXPECT_NEAR(ink.right() / scale - 20, layout.left() + layout.size().width, slack);
            EXPECT_GE(ink.y / scale - 20, -0.5);
            EXPECT_LE(ink.bottom() / scale - 20, layout.size().height + 0.5);
        }
    }
}

TEST_F(TextFieldTest, TakesTheSizeThatItsTextNeeds) {
    const TextStyle style{.size = 20};
    const Ref<TextField> field = make<TextField>(100, 30, std::string(kLong), style);
    EXPECT_EQ(field->width(), 100);
    EXPECT_EQ(field->height(), 30);
    EXPECT_GT(field->lineCount(), 3);
    EXPECT_NEAR(field->firstLineHeight(), 24, 0.1);

    field->setAutoSize(AutoSize::Vertical);
    EXPECT_EQ(field->width(), 100);
    EXPECT_NEAR(field->height(), field->lineCount() * field->firstLineHeight(), 0.1);
    EXPECT_LE(field->textBounds().width, 100.01);

    field->setAutoSize(AutoSize::Both);
    EXPECT_EQ(field->lineCount(), 1);
    EXPECT_GT(field->width(), 500);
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
    EXPECT_NEAR(field->firstLineHeight(), 16 * 1.2, 0.1);
    EXPECT_LE(field->textBounds().height, 20);
    EXPECT_EQ(field->style().size, 20);
}

TEST_F(TextFieldTest, ShowsTheBeginningOfWhatDoesNotFit) {
    for (const VAlign vertical : {VAlign::Top, VAlign::Middle, VAlign::Bottom}) {
        const Ref<TextField> field =
            make<TextField>(100, 22, std::string(kLong), TextStyle{.size = 20, .vertical = vertical});
        EXPECT_NEAR(field->textBounds().y, 0, 0.1);
        field->setText("短");
        EXPECT_NEAR(field->textBounds().y, -2 * alignmentShare(vertical), 0.1);
    }
}

TEST_F(TextFieldTest, MakesItsPictureOnlyAfterAChangeAndOnlyInView) {
    const Ref<TextField> field = list->add<TextField>({10, 10}, 200, 30, "你好");
    const Ref<TextField> below = list->add<TextField>({10, 3000}, 200, 30, "看不见");
    const int before = Texture::liveCount();
    drawFrame();
    EXPECT_EQ(Texture::liveCount(), before + 1);
    const auto picture = [&] { return painter.list().runs().at(0).page; };
    const auto first = picture();
    for (const auto& change : std::initializer_list<std::function<void()>>{
             [&] { list->setY(-7); }, [&] { list->setScale(0.5); }, [&] { field->setText("你好"); },
             [&] { field->setAlpha(0.5); }}) {
        change();
        drawFrame();
        EXPECT_EQ(picture(), first);
    }
    field->setText("再见");
    field->setColor(kWhite);
    drawFrame();
    EXPECT_NE(picture(), first);
    EXPECT_EQ(Texture::liveCount(), before + 1 + 1); // `first` is still held here.
}

TEST_F(TextFieldTest, KeepsThePicturesAboveWhatIsAppended) {
    std::string log;
    for (int i = 0; i < 60; ++i)
        log += "第" + std::to_string(i) + "行\n";
    const Ref<TextField> field = list->add<TextField>({0, 0}, 300, 0, log, TextStyle{.size = 20});
    field->setAutoSize(AutoSize::Vertical);
    drawFrame();
    const auto first = painter.list().runs().at(0).page;
    field->setText(log + "新的");
    EXPECT_EQ(field->lineCount(), 61);
    field->setText(log + "新的一行");
    drawFrame();
    EXPECT_EQ(painter.list().runs().at(0).page, first);
    field->setText("变了\n" + log);
    drawFrame();
    EXPECT_NE(painter.list().runs().at(0).page, first);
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
    stage->touch(TouchPhase::Began, {70, 42});
    log->setVisible(false);
    stage->touch(TouchPhase::Ended, {70, 42});
    tap({70, 42}, {70, 42});
    EXPECT_THAT(heard, ElementsAre());
}

TEST_F(LinkTest, MayEndTheFieldFromItsListener) {
    log->on(event::kLink, [this] { log->dispose(); });
    tap({70, 42}, {70, 42});
    EXPECT_THAT(heard, ElementsAre("A&B"));
    log = nullptr;
}

} // namespace
