/*
 * Draws whole frames of an offscreen app and compares single pixels of the result with colours
 * worked out by hand. Each test builds a small tree on the stage, calls step() to draw it, and
 * reads the picture through at(). The usual subject is a square whose four quarters differ in
 * colour, so that a flip, shift or wrong stretch shows at once. Other tests count draw calls, live
 * textures and calls of draw(), to see that unchanged parts are reused and old ones let go.
 */
#include <gmock/gmock.h>

#include <numbers>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Renderer.h"
#include "engine/display/SlicedImage.h"
#include "engine/display/StaticBatch.h"
#include "engine/display/Texture.h"
#include "engine/text/TextField.h"

namespace {

using namespace engine;

constexpr Color kRed = 0xFF0000;
constexpr Color kGreen = 0x00FF00;
constexpr Color kBlue = 0x0000FF;
constexpr Size kWindow{200, 200};

// Four squares: red, green; blue, white.
Bitmap fourColors(int side) {
    Bitmap bitmap{side, side};
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            const bool isRight = x >= side / 2, isLow = y >= side / 2;
            // Gives the four bytes of a pixel in the order red, green, blue, alpha. At the top
            // right isRight is true and isLow false, so the bytes are 0, 255, 0, 255: green. At
            // the bottom right all of them are lit, which makes white.
            for (bool isLit : {isRight == isLow, isRight, isLow, true})
                bitmap.pixels.push_back(isLit ? 255 : 0);
        }
    }
    return bitmap;
}

struct PictureTest : testing::Test {
    // Declared first and so destroyed last: the textures below are let go while the run still
    // exists.
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::Offscreen, .window = kWindow, .isTest = true});
    Stage& stage = app.gameStage();
    Ref<Texture> colors = Texture::fromBitmap(fourColors(40));

    Bitmap step() {
        app.step(1.0 / 60);
        return app.picture();
    }
    // Pixels lie row by row from the top, four bytes each, and alpha is left out of the answer.
    // The cast makes the index arithmetic wider than int. Nothing checks the range, so x and y
    // must lie within the bitmap.
    static Color at(const Bitmap& bitmap, int x, int y) {
        const std::uint8_t* pixel = &bitmap.pixels[4 * (static_cast<std::size_t>(y) * bitmap.width + x)];
        return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
    }
    // Draws a new frame at every call. Tests that count frames or need several pixels of the same
    // picture keep the bitmap of one step() instead.
    Color at(int x, int y) { return at(step(), x, y); }
};

TEST_F(PictureTest, ShowsAPictureTheRightWayRound) {
    stage.add<Quad>({0, 0}, kWindow.width, kWindow.height, 0x102030);
    stage.add<Image>({10, 20}, colors);
    const Bitmap bitmap = step();
    EXPECT_EQ(at(bitmap, 0, 0), 0x102030u);
    EXPECT_EQ(at(bitmap, 199, 199), 0x102030u);
    // The picture is 40 wide and starts at 10, 20, so its last column is 49 and its last row 59.
    // The pixels at 9 and 50 must already be ground.
    EXPECT_EQ(at(bitmap, 10, 20), kRed);
    EXPECT_EQ(at(bitmap, 49, 20), kGreen);
    EXPECT_EQ(at(bitmap, 10, 59), kBlue);
    EXPECT_EQ(at(bitmap, 49, 59), kWhite);
    EXPECT_EQ(at(bitmap, 9, 20), 0x102030u);
    EXPECT_EQ(at(bitmap, 50, 59), 0x102030u);
}

TEST_F(PictureTest, MixesAlphaAndColorsDownTheTree) {
    Ref<Container> box = stage.add<Container>({});
    Ref<Quad> quad = box->add<Quad>({0, 0}, 50, 50, 0xFF8000);
    box->setAlpha(0.5);
    quad->setAlpha(0.5);
    Ref<Image> tinted = box->add<Image>({100, 0}, colors);
    tinted->setTint(kRed);
    // Alphas multiply down the tree: 0.5 * 0.5 = 0.25. Over black, 0xFF becomes 0x40 and 0x80
    // becomes 0x20.
    EXPECT_EQ(at(10, 10), 0x402000u);
    EXPECT_EQ(at(135, 35), 0x800000u); // White, tinted red.
    EXPECT_EQ(at(135, 5), kBlack);     // Green has no red in it.

    // Only the red part is left, whatever the colours are: then a grey picture of it.
    constexpr ColorMatrix kOnlyRed{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0};
    // Each row of five makes one channel of the result. The first three rows all take the old red,
    // and the fourth keeps alpha, so the orange quad turns white and shows as 0x40 in each channel
    // at an alpha of 0.25.
    box->setColorMatrix(kOnlyRed);
    EXPECT_EQ(at(10, 10), 0x404040u);
    constexpr ColorMatrix kRedAsRed{1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0};
    // Tells the order of the two matrices. The child's comes first: orange to red, then red to
    // white by the parent. The other way round, the result would be 0x400000, as it is below once
    // the parent's matrix is gone.
    quad->setColorMatrix(kRedAsRed);
    EXPECT_EQ(at(10, 10), 0x404040u);
    box->setColorMatrix({});
    EXPECT_EQ(at(10, 10), 0x400000u);
}

TEST_F(PictureTest, ClipsUnderScaledAndTurnedParents) {
    Ref<Container> turned = stage.add<Container>({100, 100});
    turned->setRotation(std::numbers::pi / 4);
    turned->setScale(2);
    Ref<Container> window = turned->add<Container>({});
    window->setClip(Rectangle{-20, -20, 40, 40}); // In the window, a square of 80 standing on its corner.
    window->add<Quad>({-100, -100}, 200, 200, kRed);
    // Scaled by 5, the picture is 200 wide and its middle falls on the origin of the clip, which
    // is at 100, 100 on the stage.
    window->add<Image>({-100, -100}, colors)->setScale(5);
    // Half the diagonal of the turned square, 56.57 cut to 56. A point is inside while |x| + |y|
    // stays below that: 20, 20 gives 40 and is in, 35, 35 gives 70 and is out. An upright box
    // around the square would wrongly let 35, 35 through.
    const int half = static_cast<int>(40 * std::numbers::sqrt2);
    const Bitmap bitmap = step();
    for (auto [x, y, isInside] : {std::tuple{0, 1 - half, true},
                                  {0, -1 - half, false},
                                  {half - 2, 0, true},
                                  {half + 2, 0, false},
                                  {0, half - 2, true},
                                  {35, 35, false},
                                  {20, 20, true}})
        EXPECT_EQ(at(bitmap, 100 + x, 100 + y) != kBlack, isInside) << x << ", " << y;
    // The picture itself is not squeezed into the clip: its corner where all four meet stays in the middle.
    EXPECT_EQ(at(bitmap, 100, 60), kRed);
    // The turn by 45 degrees carries the top left quarter to the top, the top right one to the
    // right and the bottom right one to the bottom.
    EXPECT_EQ(at(bitmap, 100, 140), kWhite);
    EXPECT_EQ(at(bitmap, 140, 100), kGreen);
}

TEST_F(PictureTest, KeepsTheCornersOfASlicedPicture) {
    // The rectangle is the part that stretches, which leaves a border of 10 on each side. At a
    // width of 100 its 20 columns fill 80 pixels: pixel 30 shows column 15, still red, and pixel
    // 70 shows column 25, green.
    Ref<NineSlice> frame = make<NineSlice>(colors, Rectangle{10, 10, 20, 20});
    stage.addChild(frame);
    frame->resize(100, 60);
    const Bitmap large = step();
    EXPECT_EQ(at(large, 9, 9), kRed);
    EXPECT_EQ(at(large, 30, 5), kRed); // The middle of the texture is stretched: colours meet at 50.
    EXPECT_EQ(at(large, 70, 5), kGreen);
    EXPECT_EQ(at(large, 99, 59), kWhite);
    frame->resize(10, 60); // No room for both borders: each takes half of it.
    const Bitmap narrow = step();
    // The borders are 5 pixels wide here, so red ends and green begins at 5, and nothing may spill
    // past 10.
    EXPECT_EQ(at(narrow, 2, 5), kRed);
    EXPECT_EQ(at(narrow, 8, 5), kGreen);
    EXPECT_EQ(at(narrow, 11, 5), kBlack);
    frame->resize(0, 60);
    EXPECT_EQ(at(0, 5), kBlack);
}

TEST_F(PictureTest, PutsATrimmedPictureBackIntoItsFrame) {
    // The red quarter with 10 empty pixels left of and above it.
    Ref<Texture> trimmed = colors->region({0, 0, 20, 20}, Rectangle{-10, -10, 40, 40});
    // The frame is 40 wide with the red part from 10 to 29, so the pixels at 9 and 30 stay empty.
    stage.add<Image>({0, 0}, trimmed);
    Ref<CornerImage> half = make<CornerImage>(trimmed);
    half->setPosition({100, 0});
    half->setCorner(Corner::TopRight, {20, 0});
    half->setCorner(Corner::BottomRight, {20, 40});
    // Texture corners are fractions of the whole frame, not of the trimmed part. The left half of
    // the frame is 20 wide and holds red in its columns 10 to 19, which lie at 110 to 119 on the
    // stage.
    half->setTextureCorner(Corner::TopRight, {0.5, 0});
    half->setTextureCorner(Corner::BottomRight, {0.5, 1});
    stage.addChild(half);
    StaticBatch& batch = *stage.add<StaticBatch>({0, 100});
    // Mirrored about x = 40, the red columns 10 to 29 land between 10 and 30 again, so the trimmed
    // margin has to be mirrored along with the picture.
    batch.add({.texture = trimmed, .position = {40, 0}, .scale = {-1, 1}});
    const Bitmap bitmap = step();
    for (auto [x, y, color] : {std::tuple{9, 15, kBlack},
                               {10, 10, kRed},
                               {29, 29, kRed},
                               {30, 15, kBlack},
                               {109, 15, kBlack},
                               {111, 11, kRed},
                               {118, 28, kRed},
                               {121, 15, kBlack},
                               {9, 115, kBlack},
                               {11, 111, kRed},
                               {28, 128, kRed},
                               {31, 115, kBlack}})
        EXPECT_EQ(at(bitmap, x, y), color) << x << ", " << y;
}

TEST_F(PictureTest, DrawsIntoATextureAndLeavesTheTreeAsItIs) {
    Ref<Container> box = stage.add<Container>({100, 100});
    box->add<Image>({0, 0}, colors);
    box->setScale(0.5);
    Ref<Texture> shot = Texture::forDrawing(40, 40);
    // By default the box's own position and scale are left out: although it stands at 100, 100 at
    // half size, its picture fills the texture from corner to corner.
    shot->draw(*box);
    const Bitmap bitmap = shot->readPixels();
    EXPECT_EQ(at(bitmap, 39, 0), kGreen);
    EXPECT_EQ(at(bitmap, 0, 39), kBlue);
    // Drawing must not take the box away from its parent.
    EXPECT_EQ(box->parent(), &stage);
    box->removeFromParent();
    stage.add<Image>({0, 0}, shot);
    EXPECT_EQ(at(39, 0), kGreen);
    shot->clear();
    shot->draw(*box, Texture::Placement::OwnTransform); // Beyond the texture.
    EXPECT_EQ(at(39, 0), kBlack);
    shot->clear();
    // Unlike position and scale, a colour matrix on the drawn object itself does go into the
    // texture.
    box->setColorMatrix(kGrey);
    shot->draw(*box);
    EXPECT_EQ(at(shot->readPixels(), 39, 0), 0x9B9B9Bu) << "green, as it is seen";
}

TEST_F(PictureTest, ComesBackAfterALostGraphicsContext) {
    int made = 0;
    // Given a function that makes the bitmap anew, which counts its calls. The other texture has
    // none and must come back as well.
    Ref<Texture> again = Texture::fromBitmap(fourColors(20), [&] {
        ++made;
        return fourColors(20);
    });
    Ref<Image> whole = stage.add<Image>({0, 0}, colors);
    stage.add<Image>({100, 0}, again);
    stage.add<TextField>({0, 50}, 100, 40, "龙", TextStyle{.size = 30, .color = kWhite});
    Ref<Texture> shot = Texture::forDrawing(40, 40);
    shot->draw(*whole);
    stage.add<Image>({0, 100}, shot);
    const Bitmap before = step();
    app.loseGraphicsContext();
    // Losing the context calls nothing yet; the bitmap is made again by the next frame, and only
    // once.
    EXPECT_EQ(made, 0);
    EXPECT_EQ(at(35, 135), kBlack); // Only what was drawn into is lost.
    EXPECT_EQ(made, 1);
    // A drawn texture has no bitmap to come back from, so its owner draws it again. After that the
    // picture must match the old one byte for byte.
    shot->draw(*whole);
    EXPECT_EQ(step().pixels, before.pixels);
}

TEST_F(PictureTest, WorksOutOnlyWhatHasChanged) {
    // Counts how often the renderer asks the quad to draw itself, which is what the reuse of
    // unchanged parts is measured by.
    struct Counted : Quad {
        using Quad::Quad;
        void draw(Painter& painter) override {
            ++draws;
            Quad::draw(painter);
        }
        int draws = 0;
    };
    Ref<Container> still = stage.add<Container>({});
    Ref<Counted> counted = still->add<Counted>({0, 0}, 10, 10, kRed);
    Ref<Container> busy = stage.add<Container>({});
    Ref<Quad> mover = busy->add<Quad>({50, 0}, 10, 10, kGreen);
    step();
    for (int x = 60; x < 100; x += 10) {
        mover->setX(x);
        EXPECT_EQ(at(x, 5), kGreen);
        EXPECT_EQ(at(x - 10, 5), kBlack);
        EXPECT_EQ(at(5, 5), kRed);
    }
    // Thirteen frames so far, one before the loop and three in each of its four rounds, but only
    // the neighbour has moved.
    EXPECT_EQ(counted->draws, 1);
    still->setAlpha(0.5);
    EXPECT_EQ(at(5, 5), 0x800000u);
    still->setAlpha(1);
    counted->setColor(kBlue);
    EXPECT_EQ(at(5, 5), kBlue);
    still->setVisible(false);
    EXPECT_EQ(at(5, 5), kBlack);
    // Changed while its parent is hidden: the new colour must not be missed when the parent shows
    // again.
    counted->setColor(kGreen);
    still->setVisible(true);
    EXPECT_EQ(at(5, 5), kGreen);
    stage.setChildIndex(*busy, 0);
    mover->setX(0);
    EXPECT_EQ(at(5, 5), kGreen);
    // The five frames since the loop have added three draws, so hiding, showing and reordering do
    // not each cost one.
    EXPECT_EQ(counted->draws, 4);
}

TEST_F(PictureTest, LeavesOutOnlyWhatCannotBeDrawn) {
    struct Broken : Quad {
        using Quad::Quad;
        void draw(Painter&) override { throw std::runtime_error("no ink"); }
    };
    std::vector<std::string> traces;
    setTraceSink([&](std::string_view line, bool) { traces.emplace_back(line); });
    stage.add<Container>({})->add<Broken>({0, 0}, 10, 10);
    stage.add<Quad>({20, 0}, 10, 10, kRed);
    EXPECT_EQ(at(25, 5), kRed);
    // A second frame with the same broken object must not trace its error again.
    app.step(1.0 / 60);
    // The sink writes into a local vector, so it has to be taken off before the test returns.
    setTraceSink({});
    EXPECT_EQ(traces.size(), 1u);
}

TEST_F(PictureTest, JoinsTextsAndPicturesOfOneAtlasIntoOneDrawCall) {
    for (int i = 0; i < 50; ++i) {
        Ref<Container> row = stage.add<Container>({0, 4.0 * i});
        row->setClip(Rectangle{0, 0, 90, 10});
        row->add<Quad>({0, 0}, 100, 10, kBlue);
        // A region shares the texture of the whole picture, so it can join the call of its
        // neighbours. Turns, clips, text sizes from 10 to 59 and outlines of 0, 1 and 2 must not
        // split the call either.
        row->add<Image>({0, 0}, colors->region({0, 0, 20, 20}))->setRotation(i);
        row->add<TextField>({20, 0}, 100, 30, "第" + std::to_string(i),
                            TextStyle{.size = 10.0 + i, .outline = {.width = 1.0 * (i % 3)}});
    }
    step();
    EXPECT_EQ(run.service<Renderer>().list().runCount(), 1);
}

TEST_F(PictureTest, KeepsNothingOfANeighboursOldPictures) {
    Ref<Image> clock = stage.add<Image>({0, 0}, colors);
    stage.add<Container>({50, 0})->add<Image>({0, 0}, colors);
    Ref<Image> other = stage.add<Image>({100, 0}, colors);
    stage.add<Container>({150, 0})->add<Quad>({0, 0}, 10, 10, kRed); // Shares the call of its neighbour.
    const int before = Texture::liveCount();
    for (int tick = 0; tick < 20; ++tick) {
        // Each tick drops two textures. If the kept parts of the tree between them held on to old
        // ones, the count below would grow by up to 40 instead of 4.
        clock->setTexture(Texture::fromBitmap(fourColors(40)));
        other->setTexture(Texture::fromBitmap(fourColors(40)));
        step();
    }
    EXPECT_EQ(run.service<Renderer>().list().runCount(), 3);
    EXPECT_EQ(Texture::liveCount(), before + 2 + 2); // Those of the last picture are still held.
    EXPECT_EQ(at(55, 5), kRed);
    EXPECT_EQ(at(155, 5), kRed);
}

} // namespace
