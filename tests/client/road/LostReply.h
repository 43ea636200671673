#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/utils/LanguageHelper.h"
#include "tests/client/subsys/upgrade/Grower.h"
#include "tests/support/Books.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/Sight.h"

// Whatever the player spends, claims or uses up: when the server has done it, its reply was lost, and the
// repetition has failed, the screen shows what the server has. The same holds when he does it once more, and
// the reply comes. The test is in `LostReplyTest.cpp`; cases may stand in any file, with an
// `INSTANTIATE_TEST_SUITE_P` of their own.
namespace client {

struct LostCommand {
    const char* command;
    std::string_view screen;
    std::vector<std::string> way; // Taps to where the command is offered; "?word" only if it is there.
    std::vector<std::string> act; // The last tap sends the command.
    std::string state = "{'level': 60, 'user': {'gamepoint': 900000, 'goldpoint': 90000}}";
    void (*prepare)(PlayDriver& player) = nullptr; // At home.
    std::string typed = {};                        // Before the first tap of `act`.
    std::string firstParam = {};                   // Tells the command from others of its name.
    bool isTold = true;                            // By a box; else by a tip, or not at all.
    std::vector<std::string> back = {};            // Taps that lead back to where the way ends.
};

// The name stands in a failure's text.
inline void PrintTo(const LostCommand& c, std::ostream* out) {
    *out << c.command;
}

class LostReply : public testing::TestWithParam<LostCommand> {
protected:
    enum class Order { OfPlaces, OfWords };
    // As lines, of which a failure tells those that differ.
    static std::string seen(Order order = Order::OfPlaces) {
        std::vector<std::string> words = sight::words(*LayerManager::instance().gameParent);
        std::ranges::copy(sight::words(*LayerManager::instance().messageParent), std::back_inserter(words));
        if (order == Order::OfWords)
            std::ranges::sort(words);
        std::string lines;
        for (const std::string& word : words)
            lines += word + '\n';
        return lines;
    }
    PlayDriver::Result arrive() {
        PlayDriver::Result result = player.open(GetParam().screen);
        player.pass(1);
        for (std::string_view word : GetParam().way) {
            const bool isOptional = word.starts_with('?');
            word.remove_prefix(isOptional ? 1 : 0);
            if (result && (!isOptional || player.find(word)))
                result = player.tap(word);
            player.pass(1);
        }
        player.pass(1);
        return result;
    }

    void begin() {
        ASSERT_TRUE(player.startAtHome(GetParam().state));
        if (GetParam().prepare)
            GetParam().prepare(player);
        ASSERT_TRUE(arrive());
        m_screen = Game::instance().getCurrentPanelType();
    }
    // The same for one who has logged in since, so that he knows of all that waits for him.
    void beginTold() {
        ASSERT_TRUE(player.startAtHome(GetParam().state));
        if (GetParam().prepare) {
            GetParam().prepare(player);
            player.jump(0); // The server keeps what it holds when it answers.
            ASSERT_TRUE(player.become("{}"));
        }
        ASSERT_TRUE(arrive());
    }
    void act() {
        if (!GetParam().typed.empty())
            ASSERT_TRUE(player.fill(GetParam().typed));
        ASSERT_TRUE(upgrade::tapAll(player, GetParam().act));
    }
    void loseReply() {
        const LostCommand& lost = GetParam();
        player.failAfterwards(lost.command, lost.firstParam.empty() ? Value() : Value(lost.firstParam));
        ASSERT_NO_FATAL_FAILURE(act());
        if (lost.isTold) {
            ASSERT_TRUE(player.sees(LanguageHelper::T("ERR_-1"), 60)) << "he isn't told that it has failed";
            EXPECT_TRUE(player.find(LanguageHelper::T("TIPS"))) << "nor by the title";
            ASSERT_TRUE(player.tap("确定"));
        } else {
            ASSERT_TRUE(player.waitFor([&] { return player.httpError.has_value(); }, 60));
        }
        player.pass(lost.isTold ? 2 : 5); // Where nobody waits, the client catches up after some seconds.
    }
    // The server does what the command asks, and then fails on everything.
    void beginOutage() {
        player.onCommand = [this](const PlayDriver::Command& sent) {
            player.httpError = player.losesReplies ? std::optional(500) : std::nullopt;
            player.losesReplies |= sent.name == GetParam().command &&
                                   (GetParam().firstParam.empty() || sent.params[0] == GetParam().firstParam);
        };
    }
    void endOutage() {
        player.onCommand = {};
        player.losesReplies = false;
        player.httpError.reset();
        player.pass(7);
    }
    // False if he was led to another screen, which has just opened.
    bool isStillThere() const { return Game::instance().getCurrentPanelType() == m_screen; }
    void expectWhatTheServerHas() {
        ASSERT_TRUE(upgrade::tapAll(player, GetParam().back, 2));
        EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
        if (!isStillThere())
            return;
        const std::string shown = seen();
        ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
        ASSERT_TRUE(arrive());
        EXPECT_EQ(shown, seen()) << "what it shows when it is opened anew";
    }

    // Does it once more, now with its reply. What is shown must again be what a newly opened screen shows.
    void expectTheSameAfterSuccess() {
        const auto covers = [] { return LayerManager::instance().messageParent->childCount(); };
        const int before = covers();
        player.onCommand = {};
        ASSERT_TRUE(upgrade::tapAll(player, GetParam().act, 8));
        for (int taps = 0; taps < 30 && covers() > before; ++taps, player.pass(0.4)) {
            const Ref<engine::DisplayObject> close = player.find("close"); // Else a touch ends a celebration.
            if (!close || !player.reach(*close) || !player.tap("close"))
                player.tapAt({320, 60});
        }
        const std::string shown = seen(Order::OfWords); // What has shone lies in front.
        ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
        ASSERT_TRUE(arrive());
        EXPECT_EQ(shown, seen(Order::OfWords)) << "after a second time, with its reply";
    }

    PlayDriver player;

private:
    std::string m_screen;
};

// The same when the server then fails for a minute. Take cases of screens that show the player's goods.
class LongOutage : public LostReply {};

} // namespace client
