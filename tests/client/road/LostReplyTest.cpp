#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "tests/client/subsys/upgrade/Grower.h"
#include "tests/support/Books.h"
#include "tests/support/Sight.h"

// Whatever the player spends, claims or uses up: when the server has done it, its reply was lost, and the
// repetition has failed, the screen shows what the server has.
namespace client {

namespace {

struct Case {
    const char* command;
    std::string_view screen;
    std::vector<std::string> way; // Taps to where the command is offered.
    std::vector<std::string> act; // The last tap sends the command.
    std::string state = "{'level': 60, 'user': {'gamepoint': 900000, 'goldpoint': 90000}}";
};

// The name stands in a failure's text.
void PrintTo(const Case& c, std::ostream* out) {
    *out << c.command;
}

const Case kGrowth[] = {
    {"CS_LEVEL",
     MenuBtnEnum::UPGRADE,
     upgrade::choosing("tab0", "13000002"),
     {"autoFeed", "start"},
     upgrade::grower()},
    {"CS_STAR", MenuBtnEnum::UPGRADE, upgrade::choosing("tab1", "13000002"), {"start"}, upgrade::grower()},
    {"CS_TRAIN", MenuBtnEnum::UPGRADE, upgrade::choosing("tab3", "13000002"), {"start"}, upgrade::grower()},
};

} // namespace

class LostReply : public testing::TestWithParam<Case> {
protected:
    std::vector<std::string> seen() { return sight::words(*LayerManager::instance().gameParent); }
    PlayDriver::Result arrive() {
        const PlayDriver::Result result = player.open(GetParam().screen);
        player.pass(1);
        return result ? upgrade::tapAll(player, GetParam().way, 2) : result;
    }

    PlayDriver player;
};

TEST_P(LostReply, LeadsToAScreenThatShowsWhatTheServerHas) {
    ASSERT_TRUE(player.startAtHome(GetParam().state));
    ASSERT_TRUE(arrive());
    player.failAfterwards(GetParam().command);
    ASSERT_TRUE(upgrade::tapAll(player, GetParam().act));
    ASSERT_TRUE(player.tap("确定", 60)) << "the player is told";
    player.pass(2);
    EXPECT_EQ(differencesFromServer(player), (std::map<std::string, std::string>()));
    const std::vector<std::string> shown = seen();

    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    ASSERT_TRUE(arrive());
    EXPECT_EQ(shown, seen()) << "what it shows when it is opened anew";
}

INSTANTIATE_TEST_SUITE_P(Growth, LostReply, testing::ValuesIn(kGrowth));

} // namespace client
