/*
 * Plays one long road through the real screens: a player draws ten cards, looks at the best, puts
 * it into his team, drags it to another place and finds it there after a new start. Taps go to
 * fixed points or to named buttons, with pauses for the screens to settle, so the steps depend on
 * their order and on the layout.
 */
#include "client/MenuBtnEnum.h"
#include "client/managers/TeamInfoManager.h"
#include "client/subsys/card/CardPanel.h"
#include "client/subsys/main/TeamPanelItem.h"
#include "client/subsys/summon/CardItem.h"
#include "tests/support/PlayDriver.h"

namespace client {
namespace {

TEST(NewCard, IsDrawnLookedAtAndPutIntoTheTeamForGood) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 40, 'user': {'goldpoint': 900}}"));
    player.pass(2);
    player.tapAt({476, 905}); // The menu bar.
    ASSERT_TRUE(player.sees("nextPage"));
    player.tapAt({606, 566});
    player.pass(1.5);
    ASSERT_TRUE(player.tap("drawTen"));
    ASSERT_TRUE(player.waitFor([&] { return player.find<summon::CardItem>() != nullptr; }));
    player.pass(1.5);

    player.tapAt({110, 334}); // The best one stands first.
    ASSERT_TRUE(player.sees("closeCard"));
    // Kept now, as the panel closes soon; the button "pick:" and the checks at the end need this
    // id.
    const std::string best = player.find<card::CardPanel>()->cardInfo()->sourceID;
    EXPECT_EQ(player.find<card::CardPanel>()->cardInfo()->statusConfig->color, 5);
    player.pass(0.5);
    player.tapAt({332, 834});
    player.pass(0.5);
    ASSERT_TRUE(player.find<summon::CardItem>()) << "closing the card leaves the result";
    player.tapAt({320, 850});
    ASSERT_TRUE(player.tap("home"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    player.pass(2);

    player.tapAt({161, 905});
    ASSERT_TRUE(player.tap("member1"));
    ASSERT_TRUE(player.tap("pick:" + best));
    ASSERT_TRUE(player.tap("pickConfirm"));
    player.pass(1);
    // Moves the card from one place of the team to another; the check below expects slot 2 empty
    // and slot 4 taken.
    player.drag({480, 480}, {322, 670});
    ASSERT_TRUE(player.tap("home"));

    // Asks both the team data and the home screen, and runs once before and once after the new
    // start.
    const auto standsInTheMiddleAndAtHome = [&] {
        EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
        const TeamInfo::Slots slots = TeamInfoManager::instance().battleTeam()->mebers();
        EXPECT_FALSE(slots[2]);
        EXPECT_TRUE(slots[4] && slots[4]->sourceID == best);
        EXPECT_TRUE(player.waitFor([&] {
            return player.findIf([&](engine::DisplayObject& object) {
                // The search meets objects of all kinds; the cast gives null for those that are no
                // team page.
                const auto* page = dynamic_cast<main::TeamPanelItem*>(&object);
                return page && page->cardInfo()->sourceID == best;
            }) != nullptr;
        }));
    };
    standsInTheMiddleAndAtHome();
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    standsInTheMiddleAndAtHome();
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

} // namespace
} // namespace client
