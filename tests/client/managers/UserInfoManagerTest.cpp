#include "client/managers/UserInfoManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/managers/NotificationManager.h"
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
    EXPECT_EQ(reports, 4) << "each on arrival, and again when it counts";
    change("{'energy': 4}");
    EXPECT_EQ(UserInfoManager::s_user()->energy, 4);
}

TEST_F(PlayerHolder, KeepsThePlayerWhenAMessageBringsNone) {
    game.push("U_SetUser", json("[{'uid': '7', 'energy': 1}]"));
    for (const char* message : {"[null, {}, 1]", "[]", "null"})
        game.push("U_SetUser", json(message));
    EXPECT_THAT(energies, ElementsAre(1));
    EXPECT_EQ(UserInfoManager::s_user()->id, "7");
}

TEST_F(PlayerHolder, GoesOnHoldingWhenAskedTo) {
    game.push("U_SetUser", json("[{'uid': '7', 'energy': 1}]"));
    manager().CacheUserChange();
    change("{'energy': 2}");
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
