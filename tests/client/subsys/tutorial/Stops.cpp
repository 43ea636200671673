#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "client/managers/guide/core/Steps.h"
#include "tests/client/subsys/trade/Wars.h"
#include "tests/client/subsys/tutorial/Classroom.h"
#include "tests/support/Pupil.h"

namespace client::tutorial {

namespace {

constexpr double kSettleSeconds = 0.6;

// One walk through all lessons, with a picture of everything that the player is shown on the way.
PlayDriver::Result walkTheRoad(PlayDriver& player) {
    player.hasTutorial = true;
    if (PlayDriver::Result result = player.startAtHome(); !result)
        return result;
    Pupil pupil(player);
    int count = 0;
    pupil.beforeTap = [&](std::string_view what) {
        constexpr int kMostPictures = 250; // A pupil who is stuck taps on for long.
        player.pass(kSettleSeconds);
        const std::string number = std::to_string(1000 + ++count).substr(1);
        if (count <= kMostPictures)
            player.savePicture("build/tour/tutorial-" + number + "-" + Pupil::lesson() + "-" +
                               std::string(what) + ".png");
    };
    return pupil.finishLessons();
}

// The hints of the screens that levels open, as if those had just been reached.
PlayDriver::Result seeHints(PlayDriver& player) {
    using namespace guide::GuideType;
    if (PlayDriver::Result result = beginAt(player, kAfterLessons, "'level': 20, 'vip': 1"); !result)
        return result;
    trade::jumpToHour(player, 12); // The boss is out by day.
    for (std::string_view step :
         {WEKA_GUIDE_COPY, PRISONESCAPE_OPERATE, SKYARENA_OPERATE, BOSS_FIGHT_OPERATE})
        guide::steps().stepsStateHash.set(step, "1");
    using namespace MenuBtnEnum;
    for (std::string_view screen :
         {MAIN, PRISON_ESCAPE, UPGRADE, SKY_ARENA, TITLE, BOSS_FIGHT, ACTIVITY, MYSTERY_SHOP, SHOP}) {
        if (PlayDriver::Result result = player.open(screen); !result)
            return result;
        if (screen == SHOP)
            player.tap("tab2");
        player.pass(3 * kSettleSeconds);
        player.savePicture("build/tour/tutorial-hint-" + std::string(screen) + ".png");
    }
    return testing::AssertionSuccess();
}

} // namespace

void addStops(Stops& stops) {
    stops.addAtStart("tutorial-road", walkTheRoad);
    stops.addAtStart("tutorial-hints", seeHints);
}

} // namespace client::tutorial
