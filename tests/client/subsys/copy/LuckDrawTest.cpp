/*
 * Opens the card draw by rolling onto its tile, drags a finger off a card and then taps the same
 * card. The requests for a prize are counted after each: none after the drag, one after the tap.
 */
#include "tests/client/subsys/copy/Adventurer.h"

namespace client::copy {

namespace {

TEST(DungeonLuckDraw, APressThatIsTakenBackDrawsNothing) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kVeteran));
    ASSERT_TRUE(
        Adventurer(player).rollFrom({"60003", {25, 10}, kRight, "1", "{'used': {'25_10': [25, 10]}}"}));
    ASSERT_TRUE(player.sees("closeDraw"));
    player.pass(8); // The cards are shown, and shuffled.
    // The place is read after the wait, because shuffling moves the cards.
    const engine::Point card = *player.reach(*player.find("card0"));
    player.drag(card, card - engine::Point{0, 200});
    player.pass(1);
    EXPECT_EQ(player.timesSent("BA_BOX_REWARD"), 0);
    ASSERT_TRUE(player.tap("card0"));
    player.pass(1);
    EXPECT_EQ(player.timesSent("BA_BOX_REWARD"), 1);
}

} // namespace

} // namespace client::copy
