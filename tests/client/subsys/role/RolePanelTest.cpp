/*
 * Checks the bar with the player's level, energy and currencies as it is drawn. The fixture feeds
 * in changes as if the server had sent them, lets time pass, and reads the texts back from the
 * display tree. Later tests follow the bar itself through changes of screen, where it has to keep
 * its identity and its place.
 */
#include "client/subsys/role/RolePanel.h"

#include "client/net/MessageBroadcaster.h"
#include "engine/base/Time.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/client/subsys/main/HomeScreen.h"

namespace client::role {

namespace {

class RoleBar : public main::HomeScreen {
protected:
    void serverSays(Value change) {
        // The change goes to the device alone, so its figures no longer match the server's; the
        // reason is noted to mark the difference as intended.
        player.whyBooksDiffer = "the server's word is made up";
        MessageBroadcaster::acceptNetMsg(Value::object({{"m", "U_CH"}, {"p", std::move(change)}}));
    }

    // The text of the topmost part of this kind.
    template <class Part>
    std::string shown() const {
        // Takes the first direct child that is a TextureTextField. A missing part and a part
        // without such a text both give "nothing", so a check fails with a readable word instead
        // of reading through null.
        Ref<Part> part = player.find<Part>();
        for (int i = 0; part && i < part->childCount(); ++i) {
            if (auto* text = dynamic_cast<TextureTextField*>(part->childAt(i)))
                return text->text();
        }
        return "nothing";
    }

    // Without its caption; empty when there is none.
    std::string shownCountDown() const {
        const std::string caption = LanguageHelper::T("ROLE_TO_GET_TIME");
        std::string time;
        // The predicate stores the time while it searches, so the object that findIf returns is
        // not needed.
        player.findIf([&](engine::DisplayObject& object) {
            auto* text = dynamic_cast<engine::TextField*>(&object);
            const bool isCountDown = text && text->text().starts_with(caption);
            if (isCountDown)
                time = text->text().substr(caption.size());
            return isCountDown;
        });
        return time;
    }
};

} // namespace

TEST_F(RoleBar, LetsEnergyGrowBetweenTwoWordsOfTheServer) {
    struct Case {
        std::string_view what;
        double energy;
        // Until the next point of energy.
        double secondsLeft;
        double passes;
        std::string_view badge;
        std::string_view time;
    };
    // In the first case 200.9 seconds less 0.1 leave 200.8, shown as 03:20 because the fraction is
    // dropped. In the third, one second completes a point and the other already counts towards the
    // next, so a wait of four minutes shows 03:59. At 150 or more nothing grows and the countdown
    // is gone.
    const Case cases[] = {
        {"on the way", 87, 200.9, 0.1, "87l150", "03:20"},
        {"a whole minute", 87, 61, 0.5, "87l150", "01:00"},
        {"a new point", 87, 1, 2, "88l150", "03:59"},
        {"the last point", 149, 1, 2, "150l150", ""},
        {"more than grows by itself", 180, 5, 300, "180l150", ""},
        {"less again", 120, 30.5, 0.3, "120l150", "00:30"},
    };
    // The order matters at the end: the last case leaves 120 energy and about 30.2 seconds, from
    // which the loop below goes on.
    for (const Case& c : cases) {
        serverSays(Value::object({{"energy", c.energy}, {"eaddtime", c.secondsLeft}}));
        player.pass(c.passes);
        EXPECT_EQ(shown<EnergyBlock>(), c.badge) << c.what;
        EXPECT_EQ(shownCountDown(), c.time) << c.what;
    }
    for (int point = 1; point <= 3; ++point) {
        // One whole gap brings exactly one point and leaves the rest of the wait as it was. The
        // three short passes take 0.06 seconds together, too little to move the countdown off
        // 00:30.
        engine::Time::instance().advance(EneryUpdater::TIME_GAP);
        player.pass(0.02);
        EXPECT_EQ(shown<EnergyBlock>(), std::to_string(120 + point) + "l150");
        EXPECT_EQ(shownCountDown(), "00:30") << "the time waited already counts, also after a sleep";
    }
}

TEST_F(RoleBar, FollowsTheServersWordAboutThePlayer) {
    serverSays(Value::object({{"point", 1234567}, {"exp", 1'000'000'000}}));
    EXPECT_EQ(shown<IconLabel>(), "1234567");
    EXPECT_EQ(shown<ExpBlock>(), "<lv.>" + std::to_string(UserInfoManager::s_user()->level()));
    // Makes sure that the experience really raised the level; otherwise the check above could pass
    // with an unchanged bar.
    EXPECT_NE(shown<ExpBlock>(), "<lv.>1");
}

TEST_F(RoleBar, GoesWithThePlayerAndStandsInItsPlace) {
    // Held on to so that the bar found at the end can be compared with it: it must be the same
    // object, not a new one.
    const Ref<RolePanel> bar = player.find<RolePanel>();
    ASSERT_TRUE(player.tap("recharge"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::SHOP));
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    EXPECT_FALSE(player.find<RolePanel>());
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(0.1); // It is still on its way down.
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(2);
    EXPECT_EQ(player.find<RolePanel>(), bar);
    // The way down was cut short by the second change of screen, and the bar must still end at the
    // origin, with no offset left over.
    EXPECT_EQ(bar->toStage({}), engine::Point());
    EXPECT_EQ(player.find("mainbtn_up")->parent()->toStage({}), (engine::Point{0, 850}));

    ASSERT_TRUE(player.tap("title"));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::TITLE));
}

TEST_F(RoleBar, ShowsCurrenciesInAJourneyOnlyIfTheScreenBeforeDid) {
    for (const bool isShown : {true, false}) {
        player.find<RolePanel>()->setHasPointBar(isShown);
        ASSERT_TRUE(copy::Adventurer(player).begin("60001"));
        EXPECT_EQ(player.find<IconLabel>() != nullptr, isShown);
        // The next round looks for a bar to switch, so it has to start from the home screen again.
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    }
}

} // namespace client::role
