/*
 * Checks where a splash picture stands for each scale, and that it ends on time even if its file
 * is missing. Both tests put a Splash on the overlay stage and let time pass.
 */
#include "client/Splash.h"

#include <fstream>

#include "tests/support/GameTest.h"

namespace client {

namespace {

struct SplashTest : GameTest {
    SplashTest() : GameTest({600, 900}) {
        // A white picture, 100 by 50, with four bytes to a pixel; the stage is 600 by 900.
        std::ofstream(file, std::ios::binary)
            << engine::encodePng({100, 50, 0, std::vector<std::uint8_t>(4 * 100 * 50, 255)});
    }
    std::string file = folder / "picture.png";
};

TEST_F(SplashTest, StandsAsItsScaleSays) {
    struct Case {
        Splash::Scale scale;
        engine::Rectangle place;
    };
    // Zoom takes the larger ratio, 900 / 50 = 18, which makes the picture 1800 wide and starts it
    // at (600 - 1800) / 2 = -600. Letterbox takes the smaller, 600 / 100 = 6, and leaves (900 -
    // 300) / 2 = 300 above.
    for (const Case& c :
         {Case{Splash::Scale::None, {250, 425, 100, 50}}, Case{Splash::Scale::Zoom, {-600, 0, 1800, 900}},
          Case{Splash::Scale::Letterbox, {0, 300, 600, 300}}, Case{Splash::Scale::Stretch, {0, 0, 600, 900}},
          Case{Splash::Scale::TopLeft, {0, 0, 100, 50}}}) {
        auto splash = make<Splash>(
            file, [] {}, 1000, c.scale);
        app.overlayStage().addChild(splash);
        pass(0.1);
        EXPECT_EQ(splash->bounds(&app.overlayStage()), c.place) << static_cast<int>(c.scale);
        splash->dispose();
    }
}

TEST_F(SplashTest, EndsInTimeWithOrWithoutItsPicture) {
    for (const std::string& path : {file, folder / "missing.png"}) {
        bool hasEnded = false;
        auto splash = make<Splash>(
            path,
            [&] {
                hasEnded = true;
                EXPECT_EQ(app.overlayStage().childCount(), 1)
                    << "the next picture comes before this one goes";
            },
            1000);
        app.overlayStage().addChild(splash);
        // 0.95 and 0.1 seconds lie on either side of the 1000 milliseconds.
        pass(0.95);
        EXPECT_FALSE(hasEnded);
        pass(0.1);
        EXPECT_TRUE(hasEnded);
        EXPECT_FALSE(splash->parent());
    }
}

} // namespace

} // namespace client
