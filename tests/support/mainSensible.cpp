// See tools/sensible.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>

#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/module/BagModule.h"
#include "engine/base/Json.h"
#include "tests/support/sensible/SensiblePlayer.h"

namespace {

using namespace client;
using sensible::Habits;

// Each word is tied to the member it flips, so a new quirk needs only a row here.
constexpr std::pair<std::string_view, bool Habits::*> kQuirks[] = {{"no-levels", &Habits::feeds},
                                                                   {"no-stars", &Habits::addsStars},
                                                                   {"no-equipment", &Habits::equips},
                                                                   {"no-title", &Habits::takesTitles},
                                                                   {"no-team", &Habits::changesTeam},
                                                                   {"no-guild", &Habits::joinsGuild},
                                                                   {"pays", &Habits::pays}};

// The first word is the number of days and the second the seed, so quirks can be named only after
// both. Without a seed it is 1.
Habits habitsOf(int count, char** words) {
    Habits habits{.seed = count > 2 ? std::strtoull(words[2], nullptr, 10) : 1};
    for (int i = 3; i < count; ++i) {
        const auto quirk = std::ranges::find(kQuirks, words[i], [](const auto& row) { return row.first; });
        if (quirk == std::end(kQuirks))
            throw std::invalid_argument(std::string("no such habit: ") + words[i]);
        // Takes the opposite of the default and not of the present value, so a word given twice
        // works like one given once.
        habits.*quirk->second = !(Habits().*quirk->second);
    }
    return habits;
}

void printTotals(const sensible::SensiblePlayer& player) {
    std::printf("\ndone:");
    for (const auto& [command, times] : player.timesDone())
        std::printf(" %s %d", command.c_str(), times);
    std::printf("\n\nleft over:\n");
    // Each store is written as one line of JSON.
    for (const ItemStore* store : std::initializer_list<ItemStore*>{
             &BagModule::instance(), &FragInfoManager::instance(), &SuitInfoManager::instance(),
             &EquipFragInfoManager::instance(), &GoodsExpandInfoManager::instance(),
             &TradeInfoManager::instance()})
        std::puts(engine::writeJson(store->GetInfo()).c_str());
}

} // namespace

// The player is made inside the try block, so an unknown habit ends in a message and exit code 1,
// as does a failure during play.
int main(int count, char** words) {
    try {
        sensible::SensiblePlayer player(habitsOf(count, words));
        // Thirty days unless told otherwise. A word that is no number counts as 0, and then only
        // the totals are printed.
        for (int days = count > 1 ? std::atoi(words[1]) : 30; days > 0; --days) {
            std::puts(player.playDay().line().c_str());
            // Shows each day as soon as it is played, even when the output goes to a pipe or a
            // file.
            std::fflush(stdout);
        }
        printTotals(player);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
