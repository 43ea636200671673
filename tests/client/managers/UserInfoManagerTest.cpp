/*
 * Checks the holder of the player's record: login messages (U_SetUser) set it, change messages
 * (U_CH) alter it, and replies may count a cost before or after the server tells the new value.
 * Between CacheUserChange and FlushCache changes are held back and then applied in order of
 * arrival. The fixture notes the energy at each change event, so the tests see how often the views
 * were told as well as the final value.
 */
#include "client/managers/UserInfoManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/managers/NotificationManager.h"
#include "client/net/Connecter.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PlayerHolder : public testing::Test {
protected:
    PlayerHolder() {
        manager().init();
        manager().on(UserInfoManager::USER_INFO_CHANGE,
                     [this] { energies.push_back(UserInfoManager::s_user()->energy); });
        // Reports run apart from the change event: a held change is reported on arrival although
        // the record has not moved yet.
        manager().onUseChange = [this](const Value&) { ++reports; };
    }
    static UserInfoManager& manager() { return UserInfoManager::instance(); }
    void change(std::string text) { game.push("U_CH", json(std::move(text))); }

    ScriptedGame game;
    std::vector<double> energies;
    int reports = 0;
};

TEST_F(PlayerHolder, HoldsChangesBackDuringABattleAndAppliesThemInOrder) {
    game.push("U_SetUser", json("[{'uid': '7', 'energy': 1}, {}, 1]"));
    manager().CacheUserChange();
    change("{'energy': 2}");
    change("{'energy': 3}");
    EXPECT_THAT(energies, ElementsAre(1));
    manager().FlushCache();
    EXPECT_THAT(energies, ElementsAre(1, 2, 3));
    // Two changes, each reported once when it came and once at the flush.
    EXPECT_EQ(reports, 4) << "each on arrival, and again when it counts";
    // The flush has ended the holding, so this one applies directly.
    change("{'energy': 4}");
    EXPECT_EQ(UserInfoManager::s_user()->energy, 4);
}

TEST_F(PlayerHolder, CountsWhatAReplyCostsOnceHoweverTheServerTellsIt) {
    // When the server's new value arrives relative to the cost counted on the client. OneReplyLate
    // means that a reply brings the value left by the one before it.
    enum class Told { Before, After, OneReplyLate, DuringABattle, Never };
    for (const Told told :
         {Told::Before, Told::After, Told::OneReplyLate, Told::DuringABattle, Told::Never}) {
        SCOPED_TRACE(static_cast<int>(told));
        game.push("U_SetUser", json("[{'uid': '7', 'energy': 100}]"));
        if (told == Told::DuringABattle)
            manager().CacheUserChange();
        auto tell = [this](int energy) { game.push("U_CH", Value::object({{"energy", energy}})); };
        // Each reply costs 10, so 100 becomes 90 and then 80. Counting both the server's value and
        // the local cost would lead to 80 after the first reply already.
        for (const int left : {90, 80}) {
            auto onReply = [&](const Value&) {
                if (told == Told::Before || told == Told::DuringABattle)
                    tell(left);
                else if (told == Told::OneReplyLate)
                    tell(left + 10);
                // Forgets what tell() caused, so that only the event from count() is compared.
                // That event must come even where the server's value was there first and the
                // energy stays the same.
                energies.clear();
                UserInfoManager::s_user()->count(&UserInfo::energy, -10);
                EXPECT_THAT(energies, ElementsAre(left)) << "the views are told at once";
                if (told == Told::After)
                    tell(left);
            };
            Connecter::instance().Send("ACT_FIGHT", {}, onReply);
            game.exchange();
            EXPECT_EQ(UserInfoManager::s_user()->energy, left);
        }
        // Matters for the battle case: the held values 90 and 80 are applied now and must not be
        // charged on top of the local costs.
        manager().FlushCache();
        EXPECT_EQ(UserInfoManager::s_user()->energy, 80);
    }
}

TEST_F(PlayerHolder, CountsAPriceOnceAlsoWhenItsCurrenciesAreToldOneByOne) {
    game.push("U_SetUser", json("[{'uid': '7', 'point': 10, 'goldpoint': 90}]"));
    // The price of 50 takes all 10 of point and 40 of goldpoint. The server tells one part before
    // the client counts the price and the other after it, and 50 must remain in either view.
    Connecter::instance().Send("ACT_REVIVE", {}, [this](const Value&) {
        change("{'goldpoint': 50}");
        UserInfoManager::s_user()->needPayGold(50);
        change("{'point': 0}");
    });
    game.exchange();
    EXPECT_EQ(UserInfoManager::s_user()->paygold(), 50);
}

TEST_F(PlayerHolder, TakesTheRecordAgainAndKeepsWhatItDoesNotTell) {
    game.push("U_SetUser", json("[{'uid': '7', 'nick': 'tom', 'energy': 1}]"));
    // Set on the client and absent from the login message, so a new record of the same player has
    // to carry these over.
    UserInfoManager::s_user()->maxNumCard = 90;
    UserInfoManager::s_user()->refineId = "13000001";
    manager().CacheUserChange();
    change("{'energy': 2}");
    game.push("U_SetUser", json("[{'uid': '7', 'nick': 'ann', 'energy': 3}]"));
    // The held energy of 2 came before the second login, so the flush must not put it over the
    // newer 3.
    manager().FlushCache();
    const UserInfo& user = *UserInfoManager::s_user();
    EXPECT_EQ(user.energy, 3) << "the held change is older";
    EXPECT_EQ(user.name, "ann");
    EXPECT_EQ(user.maxNumCard, 90);
    EXPECT_EQ(user.refineId, "13000001");
    game.push("U_SetUser", json("[{'uid': '8'}]"));
    EXPECT_EQ(UserInfoManager::s_user()->refineId, "") << "another player";
}

TEST_F(PlayerHolder, KeepsThePlayerWhenAMessageBringsNone) {
    game.push("U_SetUser", json("[{'uid': '7', 'energy': 1}]"));
    // Messages without a player's record leave the old one in place and raise no change event.
    for (const char* message : {"[null, {}, 1]", "[]", "null"})
        game.push("U_SetUser", json(message));
    EXPECT_THAT(energies, ElementsAre(1));
    EXPECT_EQ(UserInfoManager::s_user()->id, "7");
}

TEST_F(PlayerHolder, GoesOnHoldingWhenAskedTo) {
    game.push("U_SetUser", json("[{'uid': '7', 'energy': 1}]"));
    manager().CacheUserChange();
    change("{'energy': 2}");
    // Applies what is held but keeps holding, so the 3 that follows is not seen.
    manager().FlushCache(UserInfoManager::Then::Hold);
    change("{'energy': 3}");
    EXPECT_THAT(energies, ElementsAre(1, 2));
}

TEST_F(PlayerHolder, SurvivesAChangeBeforeThePlayer) {
    change("{'energy': 2}");
    EXPECT_THAT(energies, IsEmpty());
    EXPECT_FALSE(UserInfoManager::s_user());
}

TEST_F(PlayerHolder, TellsOfNewExperienceButNotOfTheFirst) {
    std::vector<std::string> told;
    NotificationManager::instance().on(NotificationEvent::USER_INFO_EXP, [&](engine::Event& event) {
        told.push_back(event.value()["oldValue"].toText() + " " + event.value()["newValue"].toText());
    });
    // The first value has no older one to compare with, so nothing is told. The change of energy
    // after it is silent too, as exp stays 10.
    game.push("U_SetUser", json("[{'uid': '7', 'exp': 10}]"));
    change("{'energy': 2}");
    change("{'exp': 25}");
    EXPECT_THAT(told, ElementsAre("10 25"));
}

TEST(RoleId, IsANumberMadeOfTheCharacters) {
    EXPECT_EQ(UserInfoManager::getIntRoleID(""), 0);
    EXPECT_EQ(UserInfoManager::getIntRoleID("1"), 16);
    EXPECT_EQ(UserInfoManager::getIntRoleID("12"), 1650);
}

} // namespace

} // namespace client
