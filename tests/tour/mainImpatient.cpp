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
// Also the distance between the seeds of successive legs in letWander().
constexpr unsigned kSeeds = 100'000; // Short enough to be typed.

// A player who has won the first journeys, and may open everything.
constexpr std::string_view kVeteran =
    R"({'level': 40, 'vip': 4, 'user': {'gamepoint': 900000, 'goldpoint': 20000},
    'team': ['13000001', '', '13000002', '13000008', '13000037'],
    'data': {'campaign': {'cleared': {'10000': true, '60001': true, '60002': true, '60003': true}}}})";
constexpr double kLegSeconds = 100; // After this he must get home, and his goods are compared.

// Passes the outcome on, and says something only about a failure. The player must still be alive
// then, as the picture comes from him.
bool tell(PlayDriver& player, const std::string& name, const PlayDriver::Result& result) {
    if (result)
        return true;
    std::filesystem::create_directories(kFolder);
    const std::string file = kFolder + name + ".png";
    player.savePicture(file);
    std::printf("FAILED (%s) %s\n", file.c_str(), result.message());
    return false;
}

// Printed before he starts, since he may crash the program.
void announce(const std::string& name, double seconds, unsigned seed) {
    // The values stand in the order in which main() reads them, so the printed line can be used to
    // repeat the run.
    std::printf("tools/impatient %s %g %u\n", name.c_str(), seconds, seed);
    std::fflush(stdout);
}

bool letWander(const std::string& who, double seconds, unsigned seed) {
    announce(who, seconds, seed);
    PlayDriver player;
    player.hasTutorial = who == "newcomer";
    PlayDriver::Result result = player.startAtHome(player.hasTutorial ? "{}" : kVeteran);
    // Only whole legs are run: 250 seconds make three legs, which is 300 seconds of wandering. It
    // ends early at the first leg that fails.
    for (unsigned leg = 0; result && leg * kLegSeconds < seconds; ++leg)
        result = ImpatientPlayer(player, std::uint64_t{leg} * kSeeds + seed).wander(kLegSeconds);
    return tell(player, who, result);
}

// Every stop gets a new player, so nothing carries over from one to the next. Each step runs only
// if the one before succeeded, and tell() reports the first that failed.
bool letLoose(const Stops::Stop& stop, double seconds, unsigned seed) {
    announce(stop.name, seconds, seed);
    PlayDriver player;
    PlayDriver::Result result = stop.isAtStart ? player.start() : player.startAtHome(ImpatientPlayer::kRich);
    if (result)
        result = stop.visit(player);
    if (result)
        result = ImpatientPlayer(player, seed).play(seconds);
    return tell(player, stop.name, result);
}

} // namespace
} // namespace client

int main(int count, char** words) {
    using namespace client;
    const std::string name = count > 1 ? words[1] : "all";
    const double seconds = count > 2 ? std::atof(words[2]) : kUsualSeconds;
    // Drawn once, so all stops of a run share the seed, and any of them can be repeated alone with
    // it. A typed seed isn't reduced to the range.
    const unsigned seed = count > 3 ? std::atoi(words[3]) : std::random_device()() % kSeeds;
    if (name == "veteran" || name == "newcomer")
        return letWander(name, seconds, seed) ? 0 : 1;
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
    // A name that matches nothing counts as a failure too.
    return visits > 0 && failures == 0 ? 0 : 1;
}
