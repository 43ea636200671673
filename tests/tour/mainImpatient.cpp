// See tools/impatient.
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <random>

#include "tests/support/ImpatientPlayer.h"
#include "tests/tour/Stops.h"

namespace client {
namespace {

const std::string kFolder = "build/impatient/";
constexpr double kUsualSeconds = 60;
constexpr unsigned kSeeds = 100'000; // Short enough to be typed.

bool letLoose(const Stops::Stop& stop, double seconds, unsigned seed) {
    // Said first: he may bring the program down.
    std::printf("tools/impatient %s %g %u\n", stop.name.c_str(), seconds, seed);
    std::fflush(stdout);
    PlayDriver player;
    PlayDriver::Result result = stop.isAtStart ? player.start() : player.startAtHome(ImpatientPlayer::kRich);
    if (result)
        result = stop.visit(player);
    if (result)
        result = ImpatientPlayer(player, seed).play(seconds);
    if (result)
        return true;
    std::filesystem::create_directories(kFolder);
    const std::string file = kFolder + stop.name + ".png";
    player.savePicture(file);
    std::printf("FAILED (%s) %s\n", file.c_str(), result.message());
    return false;
}

} // namespace
} // namespace client

int main(int count, char** words) {
    using namespace client;
    const std::string name = count > 1 ? words[1] : "all";
    const double seconds = count > 2 ? std::atof(words[2]) : kUsualSeconds;
    const unsigned seed = count > 3 ? std::atoi(words[3]) : std::random_device()() % kSeeds;
    int visits = 0;
    int failures = 0;
    const Stops stops = Stops::gather();
    for (const Stops::Stop& stop : stops.all()) {
        if (name == "all" || name == stop.name || name == stop.key()) {
            ++visits;
            failures += !letLoose(stop, seconds, seed);
        }
    }
    if (visits == 0)
        std::printf("No screen and no stop is called %s.\n", name.c_str());
    return visits > 0 && failures == 0 ? 0 : 1;
}
