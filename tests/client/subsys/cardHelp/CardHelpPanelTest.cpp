/*
 * Walks through the album of a collector and checks that a card opens only if it was met, that it
 * shows the kind at its first level, and that turning pages back and forth asks the server no more
 * than needed.
 */
#include "client/MenuBtnEnum.h"
#include "client/subsys/card/CardPanel.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"
#include "tests/support/PlayDriver.h"

namespace client::cardHelp {
namespace {

TEST(Album, FetchesEachPageOnceAndOpensOnlyCardsThatWereMet) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(selectCardPanel::collector()));
    ASSERT_TRUE(player.open(MenuBtnEnum::CARD_HELP));
    const auto text = [&](std::string_view name) {
        return dynamic_cast<TextureLabel&>(*player.find(name)).text();
    };
    ASSERT_TRUE(player.tap("album:13000002"));
    ASSERT_TRUE(player.sees("closeCard"));
    EXPECT_EQ(text("cardLevel"), "<Lv>1l30") << "the kind, not the player's own card";
    ASSERT_TRUE(player.tap("closeCard"));
    EXPECT_EQ(text("met"), "25l46");

    ASSERT_TRUE(player.tap("nextPage"));
    // A second press during the flight must not turn another page: the label below still says page
    // 2 of 3.
    player.find("nextPage")->raise(engine::event::kTriggered); // While the cells fly.
    player.pass(1);
    EXPECT_EQ(text("page"), "2l3");
    EXPECT_EQ(player.timesSent("V_CARDMEET"), 3);
    EXPECT_EQ(player.find("album:13000022")->position(), engine::Point({190, 224}));
    // From page 2 this leads to 3, 2 and 3 again. The count stays at three, so the last page had
    // been fetched before it was first shown.
    for (const char* arrow : {"nextPage", "previousPage", "nextPage"}) {
        ASSERT_TRUE(player.tap(arrow));
        player.pass(1);
    }
    EXPECT_EQ(player.timesSent("V_CARDMEET"), 3);
    ASSERT_TRUE(player.tap("album:"));
    EXPECT_FALSE(player.sees("closeCard", 1));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

} // namespace
} // namespace client::cardHelp
