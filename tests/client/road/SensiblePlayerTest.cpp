/*
 * Lets a simulated player live day after day until he has ten journeys behind him, and holds each
 * day against limits for progress, standstill and lost fights. playDay() does the playing and
 * returns a Day; the test compares it with the day before, which is why the previous one is kept.
 * After the loop the commands he has used are held against kDeeds, so that a part of the game he
 * had no use for is reported by name.
 */
#include "tests/support/sensible/SensiblePlayer.h"

#include <gtest/gtest.h>

namespace client {

namespace {

using sensible::Day;

// One command for each thing that a player who never pays should have had a use for by then.
constexpr const char* kDeeds[] = {"BA_RAIDS",
                                  "DARK_RAIDS",
                                  "CS_LEVEL",
                                  "CS_BREAK",
                                  "CS_STAR",
                                  "CS_TRAIN",
                                  "DECOMPOSE_START",
                                  "EQUIP_COMPOSE",
                                  "EQUIP_UPDATE",
                                  "S_SUMMON",
                                  "TT_TITLE",
                                  "P_FIGHT",
                                  "ACT_RAVIKREWARD",
                                  "ACT_REWARD",
                                  "ACT_GUESSREWARD",
                                  "ACT_BOSSFIGHT",
                                  "ACT_BUY",
                                  "SS_BUYITEM",
                                  "GS_BUY_LOTTO",
                                  "GS_BUY_SHIFT_WHEET",
                                  "FS_GET_ENERGY",
                                  "UNIONS_ADD_PERSON_KILL",
                                  "UNIONS_SHOP_EXCHANGE_ITEM",
                                  "RAVIK_FIGHT",
                                  "UN_ATTACK",
                                  "CITY_JOIN"};

// When this fails after a change of numbers, tools/sensible shows the whole month.
TEST(SensiblePlayer, ReachesTheTenthJourneyWithinAMonthOverAFewWallsAndIsNeverRefused) {
    sensible::SensiblePlayer player;
    const auto firstWins = [](const Day& day) { return day.journeys + day.eliteJourneys + day.darkBattles; };
    Day last;
    int daysStill = 0;
    int daysAtAWall = 0;
    while (last.journeys < 10) {
        const Day day = player.playDay(); // Throws at a refusal, and when client and server differ.
        SCOPED_TRACE(day.line());
        // Three journeys are due from the first day, five from day 7 and ten from day 30. As ten
        // also end the loop, it cannot run past day 30: by then he is through, or ASSERT leaves
        // the test.
        ASSERT_GE(day.journeys, day.number >= 30 ? 10 : day.number >= 7 ? 5 : 3);
        // Sums of 8, 9, 9, 9, 10 on five days give 0, 1, 2, 0 from the second day on. A fourth day
        // in a row without a new first win is one too many.
        daysStill = firstWins(day) > firstWins(last) ? 0 : daysStill + 1;
        EXPECT_LE(daysStill, 3);
        EXPECT_GT(day.fightsWon, day.fightsLost);
        daysAtAWall += day.obstacle == "the monsters";
        // Must come after the comparison above, which needs the day before.
        last = day;
    }
    EXPECT_GT(daysAtAWall, 0) << "no journey ever made him grow first";
    EXPECT_GT(last.number, 14) << "the whole chart in two weeks";
    for (const char* command : kDeeds)
        EXPECT_TRUE(player.timesDone().contains(command)) << command;
}

} // namespace

} // namespace client
