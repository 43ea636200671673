/*
 * Checks which object hears the second tap when the scene changes between two quick taps. A scene
 * without a display feeds touches into the app, steps its clock by hand and writes down each
 * object's name with the phase it heard. The tests tap once, alter what lies there, clear the
 * record and tap again. An empty record means that the second tap was swallowed.
 */
#include "engine/app/DoubleTap.h"

#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/controls/ScrollContainer.h"
#include "engine/display/Quad.h"

namespace {

using namespace engine;
using enum TouchPhase;

// A window in which everything that is touched tells its name.
struct Scene {
    explicit Scene(Size window)
        : app(run.create<App>(
              AppOptions{.display = AppOptions::Display::None, .window = window, .isTest = true})) {}

    Ref<Quad> add(std::string name, Rectangle place) {
        Ref<Quad> quad = app.gameStage().add<Quad>({place.x, place.y}, place.width, place.height);
        quad->setName(name);
        // The phase serves as an index into "bme", so this needs Began, Moved and Ended to be 0, 1
        // and 2. A tap on the button reads "buttonb buttone ", with a space after each entry.
        quad->on(event::kTouch, [this, name](Event& event) {
            heard += name + "bme"[static_cast<int>(event.data<Touch>()->phase)] + ' ';
        });
        return quad;
    }

    // Press and lift fall into frames of their own. A lift far from the press makes a drag of it.
    void tap(Point place, Point lift) {
        app.touch(Began, place);
        app.step(0.016);
        app.touch(Ended, lift);
        app.step(0.016);
    }

    Run run;
    App& app;
    std::string heard;
};

TEST(DoubleTap, IsMeantForWhatLayThereAtFirst) {
    const auto nothing = [](Scene&, Quad&) {};
    // Large enough to cover the largest window in the table, 3840 by 2160.
    const auto opens = [](Scene& scene, Quad&) { scene.add("box", {0, 0, 4000, 4000}); };
    const auto leaves = [](Scene&, Quad& button) { button.dispose(); };
    const auto hides = [](Scene&, Quad& button) { button.setVisible(false); };
    const auto isMadeAnew = [](Scene& scene, Quad& button) {
        button.dispose();
        scene.add("button", {100, 100, 50, 50});
    };
    // The drag comes between the first tap and the opening of the box, so the tap that follows is
    // no longer the second half of the first one.
    const auto opensAfterDrag = [&](Scene& scene, Quad& button) {
        scene.tap({145, 120}, {145, 420});
        opens(scene, button);
    };
    struct Case {
        std::string_view what;
        std::function<void(Scene&, Quad&)> happens; // After the first tap at (145, 120).
        std::string heard;                          // Of the second.
        Point place{145, 120};
        // Follows the place unless a case names its own lift, so that a case with only a place is
        // a plain tap there.
        Point lift = place;
        double seconds = 0.2;
        Size window{640, 960};
    };
    // The cases mark out what counts as a double tap. After 0.2 seconds the second tap is
    // swallowed, after 0.5 it is heard. A lift 5 points off is a tremble, one 100 points off is a
    // drag. The reach depends on the window: 55 points away still belongs to the first tap at 3840
    // by 2160, while 20 points away is a tap of its own at 320 by 480.
    for (const Case& c :
         {Case{"nothing has changed", nothing, "buttonb buttone "}, Case{"a box has opened", opens, ""},
          Case{"what lay below has come to light", leaves, ""}, Case{"it has hidden itself", hides, ""},
          Case{"the same was made anew", isMadeAnew, "buttonb buttone "},
          Case{"a neighbour was there all the time", nothing, "besideb besidee ", {155, 120}},
          Case{"a finger drags what has opened", opens, "boxb boxm boxe ", {145, 120}, {145, 220}},
          Case{"a finger has dragged something before", opensAfterDrag, "boxb boxe "},
          Case{"a finger trembles", opens, "", {145, 120}, {150, 125}},
          Case{"it is a tap of its own, later", opens, "boxb boxe ", {145, 120}, {145, 120}, 0.5},
          Case{"it is a tap of its own, elsewhere", opens, "boxb boxe ", {145, 200}},
          Case{"a finger strays on a large screen", opens, "", {200, 120}, {200, 120}, 0.2, {3840, 2160}},
          Case{"a small window", opens, "boxb boxe ", {145, 140}, {145, 140}, 0.2, {320, 480}}}) {
        Scene scene(c.window);
        scene.add("ground", {0, 0, 4000, 4000});
        const Ref<Quad> button = scene.add("button", {100, 100, 50, 50});
        scene.add("beside", {150, 100, 50, 50});
        scene.tap({145, 120}, {145, 120});
        c.happens(scene, *button);
        // Drops what the first tap, and a drag in between, have left in the record.
        scene.heard.clear();
        scene.app.step(c.seconds);
        scene.tap(c.place, c.lift);
        EXPECT_EQ(scene.heard, c.heard) << c.what;
    }
}

TEST(DoubleTap, IsAsSlowAfterASlowFrame) {
    Scene scene({640, 960});
    scene.add("button", {100, 100, 50, 50});
    scene.app.touch(Began, {120, 120});
    scene.app.touch(Ended, {120, 120});
    scene.app.step(0.25); // Hears the taps first, and then how long the last frame took.
    scene.add("box", {0, 0, 640, 960});
    scene.heard.clear();
    // Together with the slow frame this makes 0.55 seconds, more than the 0.5 that set a tap apart
    // in the table above. The tap is swallowed all the same, so the slow frame must not use up the
    // player's time.
    scene.app.step(0.3);
    scene.tap({120, 120}, {120, 120});
    EXPECT_EQ(scene.heard, "");
}

TEST(DoubleTap, OnOpenGroundIsNotMeantForWhatComesThere) {
    // Whether the stage itself listens must make no difference: the first tap met no object, and
    // the box that came since stays silent.
    for (const bool hearsStage : {false, true}) {
        Scene scene({640, 960});
        if (hearsStage)
            scene.app.gameStage().on(event::kTouch, [] {});
        scene.tap({120, 120}, {120, 120});
        scene.add("box", {0, 0, 640, 960});
        scene.tap({120, 120}, {120, 120});
        EXPECT_EQ(scene.heard, "") << hearsStage;
    }
}

// A list that moves takes the finger itself, and stops.
TEST(DoubleTap, ThatStopsAListPressesItsRow) {
    Scene scene({640, 960});
    const Ref<Quad> row = scene.add("row", {0, 0, 640, 5000});
    const Ref<ScrollContainer> list = scene.app.gameStage().add<ScrollContainer>({0, 0}, 640, 960);
    list->addItem(row);
    list->scrollTo({0, 1000}, 1);
    // A tenth of the way into the scroll, so the list is still moving when the finger comes down.
    scene.app.step(0.1);
    scene.tap({300, 300}, {300, 300});
    EXPECT_EQ(scene.heard, "");
    EXPECT_FALSE(list->isScrolling());
    // Same place and soon after, yet the row hears it, as it lay under the finger at the first tap
    // too.
    scene.tap({300, 300}, {300, 300});
    EXPECT_EQ(scene.heard, "rowb rowe ");
}

// While the game waits for the server, nobody hears the taps. The first afterwards is meant for what the
// player has seen all the time, and not for what the answer has opened.
TEST(DoubleTap, KnowsWhatWasSeenWhileTheGameTookNoTouches) {
    for (const bool opensBox : {false, true}) {
        Scene scene({640, 960});
        scene.add("button", {100, 100, 50, 50});
        scene.app.gameStage().setTouchable(false);
        scene.tap({120, 120}, {120, 120});
        scene.app.gameStage().setTouchable(true);
        if (opensBox)
            scene.add("box", {0, 0, 640, 960});
        scene.tap({120, 120}, {120, 120});
        EXPECT_EQ(scene.heard, opensBox ? "" : "buttonb buttone ");
    }
}

} // namespace
