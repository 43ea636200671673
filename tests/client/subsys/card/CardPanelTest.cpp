/*
 * Tests the card pop-up in two roles. First it is shown for single cards, to check the conditions
 * of the final skill and the order in which its buttons report. Then its way to a copy is followed
 * with made-up progress replies, through each obstacle and at last to the world map.
 */
#include "client/subsys/card/CardPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/CardExpConfig.h"
#include "client/managers/CopyProgressManager.h"
#include "client/utils/LanguageHelper.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ServerTest.h"

namespace client::card {
namespace {

bool reads(PlayDriver& player, std::string_view key) {
    return player.find(LanguageHelper::T(key)) != nullptr;
}

TEST(CardPopUp, TellsWhatUnlocksTheFinalSkillAndHandsOnItsButtons) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    struct Case {
        std::string_view id;
        int level, stars;
        std::string_view condition;
    };
    // At level 65 the first card lacks only the third star. The next has five stars but stands at
    // level 64, one case short of its level. The last has no such skill at all, so neither
    // condition may appear.
    for (const Case& c : {Case{"13000001", 65, 2, "CARD_UNLOCK_1"}, Case{"13000001", 65, 3, ""},
                          Case{"13000044", 64, 5, "CARD_UNLOCK_0"}, Case{"13000003", 1, 0, ""}}) {
        const Ref<CardInfo> card = freshCard(c.id);
        // A card holds experience, not a level, and the amount for a level depends on its colour.
        card->exp = CardExpConfig::instance().GetExpByLv(c.level, card->statusConfig->color);
        card->starLv = c.stars;
        showCard(card);
        ASSERT_TRUE(player.sees("closeCard"));
        for (std::string_view key : {"CARD_UNLOCK_0", "CARD_UNLOCK_1"})
            EXPECT_EQ(reads(player, key), key == c.condition) << c.id << " " << c.level << " " << c.stars;
        EXPECT_EQ(reads(player, "CARD_NO_SKILL"), c.id == "13000003") << c.id; // It says that there is none.
    }

    const Ref<CardPanel> panel = player.find<CardPanel>();
    std::vector<std::string> heard;
    panel->onBtnClick = [&](const std::string& entry) { heard.push_back(entry); };
    panel->onClose = [&] { heard.push_back("closed"); };
    panel->updateData(freshCard("13000001"), {"buy", "", "关闭"});
    ASSERT_TRUE(player.tap("cardButton0"));
    ASSERT_TRUE(player.tap("closeCard"));
    player.pass(0.5);
    // Closing reports its own label as a click first and calls onClose after that.
    EXPECT_EQ(heard, std::vector<std::string>({"buy", "关闭", "closed"}));
    EXPECT_FALSE(panel->stage());
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(CardPopUp, LeadsToTheCopyThatDropsTheCardUnlessSomethingIsInTheWay) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60}"));
    // Shows a card with the given progress and taps the way to its copy. The reply is set before
    // the card is shown, and the tip of the last case must be gone, or it could pass for the new
    // one.
    const auto jump = [&](std::string_view progress, std::string_view card = "13000003",
                          std::string_view copy = "60008") {
        CopyProgressManager::instance().HasWin();
        player.replies["BA_PRO"] = Value::object({{"r", "0"}, {"d", server::json(progress)}});
        showCard(freshCard(card));
        EXPECT_TRUE(player.sees("getWay:" + std::string(copy)));
        player.pass(3); // The last tip has gone.
        player.tapAt({280, 490});
    };
    // The three objects hold the copies won, an elite fight under way and a running sweep with its
    // seconds. 600 seconds outlast the waiting here.
    for (const auto& [progress, words] : {std::pair{"[{}, {}, {}]", "CARD_PANEL_COPY_LOCK"},
                                          {"[{'60008': 'done'}, {'80008': 40}, {}]", "CARD_JYCOPY_FIGHTING"},
                                          {"[{'60008': 'done'}, {}, {'80008': 600}]", "CARD_COPY_WIPING"}}) {
        jump(progress);
        EXPECT_TRUE(player.sees(LanguageHelper::T(words), 2)) << progress;
        EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::MAIN);
    }
    // Copy 60008 itself is not won, but 60007 before it is, which opens it. Its sweep of four
    // seconds outlasts the three that jump waits, so the first tap is still refused.
    jump("[{'60007': 'done'}, {}, {'60008': 4}]");
    EXPECT_TRUE(player.sees(LanguageHelper::T("CARD_COPY_WIPING"), 2));
    player.pass(5); // The sweep ends, although nobody asks the server again.
    player.tapAt({280, 490});
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
    EXPECT_FALSE(player.find<CardPanel>());

    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    jump("[{'60001': 'done', '60002': 'done'}, {}, {}]", "13000020", "80002");
    EXPECT_TRUE(player.sees("该精英副本未开启！", 2)) << "the elite copy before it is not won";
    jump("[{'60001': 'done', '60002': 'done', '80001': 'done'}, {}, {}]", "13000020", "80002");
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
    ASSERT_TRUE(player.tap("eliteSide"));
    EXPECT_TRUE(player.sees("sweep")) << "from an elite copy that is open, there is a way to the normal one";
}

} // namespace
} // namespace client::card
