#include <gmock/gmock.h>

#include <fstream>
#include <numbers>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Renderer.h"
#include "engine/display/SlicedImage.h"
#include "engine/display/StaticBatch.h"
#include "engine/display/Texture.h"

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
            for (bool isLit : {isRight == isLow, isRight, isLow, true})
                bitmap.pixels.push_back(isLit ? 255 : 0);
        }
    }
    return bitmap;
}

struct PictureTest : testing::Test {
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::Offscreen, .window = kWindow, .isTest = true});
    Stage& stage = app.gameStage();
    Ref<Texture> colors = Texture::fromBitmap(fourColors(40));

    Bitmap step() {
        app.step(1.0 / 60);
        return app.picture();
    }
    static Color at(const Bitmap& bitmap, int x, int y) {
        const std::uint8_t* pixel = &bitmap.pixels[4 * (static_cast<std::size_t>(y) * bitmap.width + x)];
        return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
    }
    Color at(int x, int y) { return at(step(), x, y); }
};

TEST_F(PictureTest, ShowsAPictureTheRightWayRound) {
    stage.add<Image>({10, 20}, colors);
    const Bitmap bitmap = step();
    EXPECT_EQ(at(bitmap, 10, 20), kRed);
    EXPECT_EQ(at(bitmap, 49, 20), kGreen);
    EXPECT_EQ(at(bitmap, 10, 59), kBlue);
    EXPECT_EQ(at(bitmap, 49, 59), kWhite);
    EXPECT_EQ(at(bitmap, 9, 20), kBlack);
    EXPECT_EQ(at(bitmap, 50, 59), kBlack);
}

} // namespace
