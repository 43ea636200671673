/*
 * Checks the crowd of people who fill a server beside its accounts. The crowd is asked for at
 * different times and must keep its ids, obey the limits on names and leadership, and mix with
 * accounts in lookups and rankings. The clock is moved before start(), so each new crowd belongs
 * to the later day.
 */
#include "server/People.h"

#include <set>
#include <span>

#include "engine/base/Text.h"
#include "server/battle/Lineups.h"
#include "tests/support/ServerTest.h"

namespace server {

using ServerPeople = ServerTest;

TEST_F(ServerPeople, TheCrowdCouldBeRealPlayersAndStayWhoTheyAre) {
    play();
    const std::vector<Person> first = crowdOf(world(), kServer);
    now += 400 * kDay;
    start();
    const std::vector<Person> later = crowdOf(world(), kServer);
    ASSERT_EQ(later.size(), first.size());
    std::set<std::string> names;
    int grown = 0;
    for (std::size_t i = 0; i < first.size(); ++i) {
        EXPECT_EQ(later[i].id, first[i].id);
        EXPECT_GE(later[i].level, first[i].level);
        // Power need not rise for each person, so growth is only counted here and judged over the
        // whole crowd at the end.
        grown += later[i].power > first[i].power;
        EXPECT_TRUE(names.insert(first[i].name).second) << first[i].name;
        EXPECT_LE(engine::characterCount(first[i].name), 6u);
        for (Person person : {first[i], later[i]}) {
            const battle::Side side = battle::sideOf(world(), person.player);
            int cost = 0;
            // Adds up what each card costs at its own star; the sum has to fit the leadership of
            // that person's player.
            for (const battle::Fighter& fighter : side.fighters)
                cost += fighter.card.row(world().tables)["starleader"][fighter.card.star()].toInt();
            EXPECT_GE(side.standing(), 2);
            EXPECT_LE(cost, world().leadershipOf(person.player));
            EXPECT_TRUE(world().vipRow(person.player).isObject());
        }
    }
    EXPECT_GT(grown, 250);
}

TEST_F(ServerPeople, AccountsAndCrowdAreFoundAndRankedAlike) {
    play();
    const Person other = crowdOf(world(), kServer)[7];
    for (const auto& [id, name] : {std::pair{other.id, other.name}, {player().id(), player().name()}}) {
        EXPECT_EQ(findPerson(world(), kServer, id).value().name, name);
        EXPECT_EQ(findPersonNamed(world(), kServer, name).value().id, id);
        EXPECT_TRUE(world().isNameTaken(kServer, name));
    }
    // An id counts only on its own server.
    EXPECT_FALSE(findPerson(world(), "elsewhere", player().id()));
    // 300 others come before a new player; at level 99 the same player is first.
    EXPECT_EQ(rankOf(ranking(world(), kServer, &Person::level), player().id()), 301);
    become("{'level': 99}");
    EXPECT_EQ(rankOf(ranking(world(), kServer, &Person::level), player().id()), 1);
}

// They stand below each other on the list of the rich.
TEST_F(ServerPeople, TheRichestOfTheCrowdHaveDifferentCaptains) {
    play();
    // The steps add up, so the crowd is looked at on day 0, 30 and 395.
    for (int days : {0, 30, 365}) {
        now += days * kDay;
        start();
        std::vector<Person> crowd = crowdOf(world(), kServer);
        std::ranges::sort(crowd, std::greater(), &Person::coins);
        std::set<std::string> captains;
        for (const Person& person : std::span(crowd).first(5))
            EXPECT_TRUE(captains.insert(person.captain).second)
                << person.name << " after " << days << " days";
    }
}

} // namespace server
