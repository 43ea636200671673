/*
 * Adds tour stops that each hold a battle at one chosen moment. addStops turns the rows of
 * kMoments into stops; a stop has recordOf build its record, starts it through playBattle, waits
 * for a sight or for the attacker to grow or shrink, lets the row's seconds pass and halts the
 * game clock for the picture.
 */
#include "tests/tour/Stops.h"

#include "client/subsys/fight/BattleRoad.h"
#include "server/Goods.h"
#include "server/PracticeServer.h"
#include "tests/client/subsys/fight/Records.h"

namespace client::fight {

namespace {

using namespace sample;

constexpr double kPictureMilliseconds = 1600; // The tour takes its picture a little before.

// A moment of a battle: so many seconds after something has come in sight.
struct Moment {
    // Ends the stop's name: "spell" becomes MAIN-battle-spell.
    const char* name;
    const char* land;
    const char* skill;
    // What reach waits for before it counts the seconds: a name to be seen, or kFirstStep.
    const char* sight;
    double seconds;
    // This side both strikes and wins, so "u" gives a battle that the player loses.
    const char* side = "d";
};
// Stands for no name: the seconds then count from the moment the attacking card changes its scale.
constexpr const char* kFirstStep = "";
constexpr Moment kMoments[] = {
    {"closing", "bat01", "1", "battleEntrance", 0.3}, {"start", "bat01", "1", "battleEntrance", 1.2},
    {"round", "bat02", "1", "roundBanner", 0.6},      {"blow", "bat01", "1", kFirstStep, 0.72},
    {"skill", "bat03", "413", kFirstStep, 0.62},      {"spell", "bat04", "419", kFirstStep, 0.7},
    {"special", "bat06", "423", kFirstStep, 1.1},     {"enemySpecial", "bat08", "426", kFirstStep, 1.1, "u"},
    {"herald", "bat07", "427", kFirstStep, 0.8},      {"song", "bat05", "429", kFirstStep, 1.9},
    {"fall", "bat02", "424", kFirstStep, 4},          {"victory", "bat01", "1", "win", 1},
    {"defeat", "bat08", "1", "lose", 1, "u"},         {"level", "bat01", "1", "battleResult", 2.6},
    {"result", "bat01", "1", "closeResult", 1},       {"lost", "bat07", "1", "closeResult", 1, "u"},
};

Value recordOf(const Moment& moment) {
    const std::string_view skill = moment.skill;
    // Entry n of 'd' belongs to target n of 'b', so both lists need the same length. Slot 1 is
    // left out because it is empty on both sides: below by the team's ids, above by the set()
    // further down.
    std::string targets =
        "'b': [0, 2, 3, 4], 'd': [[9500, 0, 0, 2], [1320, 660, 0, 2], [9100, 0, 0, 2], [900, 0, -400, 2]]";
    if (skill == "1")
        targets = "'b': [2], 'd': [[1480, 740, 0, 1]]";
    if (skill == "429")
        targets = "'t': 4, 'c': [0, 2, 4], 'd': [[-698, 0, 0, 4], [-710, 0, 0, 4], [-655, 0, 0, 4]]";
    Value result = record("[{'a': [2], 'round': 0, " + targets + "}]", moment.land);
    Value(result["u"]["members"]).set(1, {}); // No team uses this slot: it is half covered by another.
    // A Value shares its contents when copied, so these changes reach the record itself.
    Value step = result["r"][0];
    step.set("w", moment.side);
    step.set("s", moment.skill);
    result.set("w", moment.side);
    return result;
}

PlayDriver::Result reach(PlayDriver& player, const Moment& moment) {
    const bool isWon = std::string_view(moment.side) == "d";
    const Value reward =
        read(isWon ? "{'user': {'exp': 160, 'gamepoint': 2400}, 'item': {'21000001': 2, '13000004': 1},"
                     " 'other': {'train': 30, 'gold': 1}}"
                   : "{'user': {'exp': 5, 'gamepoint': 120}}");
    Value goods = reward.copy();
    goods.remove("user");
    server::Player kept = player.onServer();
    // Goods only: "user" was removed from a copy, so that the reward shown at the end stays whole.
    server::giveKnown(player.server().world(), kept, goods); // The client counts them when the battle ends.
    const std::string_view sight = moment.sight;
    playBattle({.record = recordOf(moment),
                .entrance = Entrance{},
                .round = 2,
                .rounds = sight == "roundBanner" ? 3 : 0,
                .ending = {.result = PKResultInfo(isWon, "", reward), .stars = isWon ? 3 : 0}});
    auto isAttacking = [&] {
        const Sides sides = sidesOnField();
        const Ref<Team>& team = isWon ? sides.lower : sides.upper;
        // Slot 2 is the attacker in the records of recordOf. The team is empty until the sides are
        // on the field, hence the check before its cards.
        return team && team->cards[2]->hpimag->isVisible() && team->cards[2]->view->scaleX() != 1;
    };
    PlayDriver::Result result = sight == kFirstStep ? player.waitFor(isAttacking) : player.sees(sight);
    player.pass(moment.seconds);
    engine::FrameClock& clock = player.app().gameClock();
    clock.stop();
    // Without this timer the clock would stay stopped for whatever the tour does next.
    engine::Timers::instance().after(kPictureMilliseconds, [&clock] { clock.start(); });
    return result;
}

} // namespace

void addStops(Stops& stops) {
    // The stops run after this function has returned; they may keep a reference because kMoments
    // lives as long as the program.
    for (const Moment& moment : kMoments)
        stops.add(std::string("MAIN-battle-") + moment.name,
                  [&moment](PlayDriver& player) { return reach(player, moment); });
}

} // namespace client::fight
