// What a full screen of the game costs.

#include "bench/Report.h"
#include "client/Edition.h"
#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/components/TextureLabel.h"
#include "client/managers/TextureManager.h"
#include "client/utils/Frame.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/display/Painter.h"
#include "engine/text/TextField.h"
#include "tests/support/Paths.h"

namespace {

using namespace engine;

// Builds a whole game screen without a display and uses it twice: to time frames while its list
// scrolls, and to count the frames until all heads have their pictures. The FullScreen constructor
// steps the app until the textures are installed, and only then adds the background, the list and
// the buttons. The benchmarks go on stepping the same app, which lets the heads finish loading.
constexpr Size kWindow{640, 960};
constexpr double kFrame = 1.0 / 60;
constexpr int kRows = 40;
constexpr double kRowHeight = 130;

// The background, a framed list of heads with their figures, and a row of buttons.
struct FullScreen {
    // Must stay the first member: the app is created through it, and it has to outlive the list
    // and the heads.
    Run run;
    App& app = run.create<App>(AppOptions{.display = AppOptions::Display::None,
                                          .window = kWindow,
                                          .shippedFolder = buildPath("shipped"),
                                          .isTest = true});
    Ref<client::OptimizeScrollContainer> list;
    std::vector<Ref<client::CardHeadPortrait>> heads;

    FullScreen() {
        // Set before the install, which begins the loading of textures.
        client::Edition::instance().textureFolder = "textureAndroid";
        // The callback writes to this local variable, which is sound because the constructor does
        // not go on until it has been called.
        bool isReady = false;
        client::TextureManager::install([&] { isReady = true; });
        while (!isReady)
            app.step(kFrame);
        app.gameStage().add<Image>({}, client::TextureManager::GetGlobalTexture("bg1"));
        app.gameStage().addChild(client::Frame::frame3());
        list = app.gameStage().add<client::OptimizeScrollContainer>({30, 30}, 580.0, 760.0);
        list->setLayout(make<VerticalLayout>());
        for (int i = 0; i < kRows; ++i)
            list->addItem(makeRow(i));
        for (int i = 0; i < 6; ++i)
            app.gameStage().add<client::GameButton>(
                {i * 105.0, 860}, client::TextureManager::GetCommonTexture("bagType_up"), "出发");
    }

    Ref<Container> makeRow(int index) {
        auto row = make<Container>();
        // The row reports 130 for a frame 120 high, which leaves a gap of 10 between rows.
        row->setReportedSize(580, kRowHeight);
        row->addChild(client::Frame::frameBg(580, 120));
        heads.push_back(row->add<client::CardHeadPortrait>({65, 60}));
        heads.back()->setHead(std::to_string(13000001 + index));
        heads.back()->setQuality(index % 7);
        row->add<TextField>({140, 20}, 300, 40, "岛民", TextStyle{.size = 24, .color = kWhite});
        row->add<client::TextureLabel>({140, 70}, client::TextureManager::GetGlobalTextureAtlas("common"),
                                       "card_head_portrait/font1/", std::to_string(index) + "l40");
        return row;
    }
    // A head counts as shown once its picture is no longer the DefaultCardHead texture. This
    // relies on the first child of a portrait being the Image with the head; the cast does not
    // check it, so a change in the order of a portrait's children has to be followed here.
    bool hasAllHeads() const {
        Ref<Texture> standIn = client::TextureManager::GetGlobalTexture("DefaultCardHead");
        return std::ranges::none_of(heads, [&](const Ref<client::CardHeadPortrait>& head) {
            return static_cast<Image*>(head->childAt(0))->texture() == standIn;
        });
    }
};

void scrollFullScreen(benchmark::State& state) {
    FullScreen screen;
    // One second of game time, so that the work of the first frames stays out of the measurement.
    for (int i = 0; i < 60; ++i)
        screen.app.step(kFrame);
    Painter painter;
    int frame = 0;
    for (auto _ : state) {
        // Moves 7 pixels a frame, up to 4,193, and then jumps back to the top. 40 rows of 130 less
        // the visible 760 leave 4,440 to scroll, so the list never rests at its end.
        screen.list->setScrollPosition({0, 7.0 * (++frame % 600)});
        screen.app.step(kFrame);
        painter.begin(kWindow);
        painter.child(screen.app.gameStage());
    }
}

void countFramesUntilHeadsShow(benchmark::State& state) {
    // Declared outside the loop because the figure is read after it; it holds the count of the
    // last round.
    int frames = 0;
    for (auto _ : state) {
        FullScreen screen;
        // Stops at 1,000 frames, so a picture that never comes shows as a figure of 1,000 and not
        // as an endless run. The steps inside the constructor are not counted.
        for (frames = 0; !screen.hasAllHeads() && frames < 1000; ++frames)
            screen.app.step(kFrame);
    }
    state.counters["figure"] = frames;
}

const bench::Figure kFullScreen = bench::milliseconds("frame.fullScreen.ms", scrollFullScreen);
const bench::Figure kHeads = bench::counted("frame.until40HeadsShow.frames", countFramesUntilHeadsShow);

} // namespace
