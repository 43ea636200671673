/*
 * Checks the small badge that shows how much there is to attend to, first with counts set by hand
 * and then with counts added up from notices. The notices go through the shared
 * NotificationManager, which keeps their latest values, so a badge can pick up one that was set
 * before it began to listen.
 */
#include "client/components/TipSprite.h"

#include "client/managers/NotificationManager.h"
#include "tests/support/GameTest.h"

namespace client {

namespace {

class Badge : public GameTest {
protected:
    // What the player reads on it; empty while it is hidden.
    std::string shown() const {
        // The bubble is the badge's first child and the text the bubble's second. Without a
        // bubble, or with a hidden one, the count reads as empty.
        const engine::Container* bubble = dynamic_cast<engine::Container*>(badge->childAt(0));
        if (!bubble || !bubble->isVisible())
            return "";
        return dynamic_cast<TextureTextField&>(*bubble->childAt(1)).text();
    }
    void notice(std::string_view key, Value value) {
        NotificationManager::instance().setNoticeObject(key, std::move(value));
    }

    Ref<TipSprite> badge = make<TipSprite>();
};

TEST_F(Badge, CountsToNine) {
    struct Case {
        int count;
        std::string_view text;
    };
    // One badge goes through all cases in this order. Zero after 10 must hide it again, and 2
    // after zero must bring it back. From 10 on it shows "n".
    for (const Case& c :
         {Case{-1, ""}, Case{1, "1"}, Case{9, "9"}, Case{10, "n"}, Case{0, ""}, Case{2, "2"}}) {
        badge->setTipCount(c.count);
        EXPECT_EQ(shown(), c.text) << c.count;
    }
    badge->showsEveryCount = true; // As on tabs.
    badge->setTipCount(120);
    EXPECT_EQ(shown(), "120");
}

TEST_F(Badge, AddsUpWhatItsNoticesSay) {
    // Set before the badge listens, so the first sum comes from the value already there: canUpdate
    // brings 2 and isReward, being 0, nothing.
    notice("NO_TITLE", Value::object({{"canUpdate", 1}, {"isReward", 0}}));
    badge->setListenedMessages({{"NO_TITLE", "canUpdate", 2}, {"NO_TITLE", "isReward", 3}, {"NO_MSG"}});
    EXPECT_EQ(shown(), "2");
    // A notice named without a field counts with its own number, also when that is text: 2 + 3 =
    // 5.
    notice("NO_MSG", "3");
    EXPECT_EQ(shown(), "5");
    // Now canUpdate brings nothing and isReward, true instead of a number, brings 3: with the 3 of
    // NO_MSG that makes 6. Emptying NO_TITLE leaves those last 3.
    notice("NO_TITLE", Value::object({{"canUpdate", 0}, {"isReward", true}}));
    EXPECT_EQ(shown(), "6");
    notice("NO_TITLE", {});
    EXPECT_EQ(shown(), "3");

    // A new list replaces the old one. NO_TITLE is empty by now, so the badge hides.
    badge->setListenedMessages({{"NO_TITLE", "", 1}});
    EXPECT_EQ(shown(), "");
    notice("NO_MSG", 7); // The badge no longer listens to this.
    EXPECT_EQ(shown(), "");
}

} // namespace

} // namespace client
