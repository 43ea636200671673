#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/subsys/sendMailPanel/SendMailPanel.h"
#include "client/utils/LanguageHelper.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"
#include "tests/client/subsys/trade/Guilds.h"
#include "tests/support/Sight.h"

namespace client {

namespace {

struct Sending {
    std::string_view screen;
    std::vector<std::string> way;
    std::string typed;
    std::string_view button;
    std::string_view complaint;
};

bool isTold(std::string_view key) {
    const LayerManager& layers = LayerManager::instance();
    return std::ranges::count(sight::words(*layers.messageParent), LanguageHelper::T(key)) +
               std::ranges::count(sight::words(*layers.tipsParent), LanguageHelper::T(key)) >
           0;
}

TEST(DoubleTap, AsksForNoWordsWhenTheFirstTapHasSentThem) {
    for (const Sending& c :
         {Sending{MenuBtnEnum::CHAT, {}, "大家好", "LABEL_SEND", "CHAT_PLEASE_INPUT"},
          Sending{"", {}, "交个朋友吧", "LABEL_SEND", "MAIL_NOT_LESS_3_WORD"},
          Sending{MenuBtnEnum::GIFT_BAG,
                  {"turn_right", "turn_right", "兑换码"},
                  "seagull",
                  "GIFT_REDEEM",
                  "GIFT_PLEASE_INSERT"},
          Sending{MenuBtnEnum::TRADE, {}, "星辰阁", "TRADE_SEARCH", "TRADE_INPUT_TRADENAME"}}) {
        SCOPED_TRACE(c.complaint);
        PlayDriver player;
        ASSERT_TRUE(player.startAtHome("{'level': 60}"));
        if (c.screen.empty())
            sendMailPanel::writeTo(neighbour(player).name);
        else
            ASSERT_TRUE(player.open(c.screen));
        player.pass(1);
        for (const std::string& word : c.way) {
            ASSERT_TRUE(player.tap(word));
            player.pass(1);
        }
        ASSERT_TRUE(player.fill(c.typed));
        for (int taps = 0; taps < 4; ++taps) {
            (void)player.tap(c.button, 0.1); // Something may lie over it by now.
            player.pass(0.1);
            EXPECT_FALSE(isTold(c.complaint)) << taps;
        }
        player.pass(2);
        if (player.tap(c.button, 0.1))
            EXPECT_TRUE(isTold(c.complaint)) << "later";
    }
}

TEST(DoubleTap, PaysNothingBeforeTheQuestionCanBeRead) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'goldpoint': 9000}}"));
    ASSERT_TRUE(trade::enterGuild(player));
    ASSERT_TRUE(trade::tapAll(player, {"technology"}));
    for (const auto& [gap, given] : {std::pair{0.0, 0}, {0.1, 0}, {0.2, 0}, {0.4, 1}}) {
        ASSERT_TRUE(trade::tapAll(player, {"TECH_DONATE", "all"}));
        const engine::Point place = *player.reach(*player.find("confirm")); // The yes opens there.
        player.tapAt(place);
        player.pass(gap);
        player.tapAt(place);
        player.pass(1);
        EXPECT_EQ(player.timesSent("UNIONS_DONATIONS"), given) << gap;
        if (given == 0)
            ASSERT_TRUE(trade::tapAll(player, {"取消"}));
    }
}

} // namespace

} // namespace client
