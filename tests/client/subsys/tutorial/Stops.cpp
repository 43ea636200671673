#include "tests/tour/Stops.h"

#include "client/managers/guide/core/Steps.h"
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

} // namespace

void addStops(Stops& stops) {
    stops.addAtStart("tutorial-road", walkTheRoad);
}

} // namespace client::tutorial
