/*
 * Drives the small formation editor on the home screen by touches alone. Drags must change the
 * team here and on the server with one T_SAVE, while taps open the formation screen only if the
 * editor allows clicks. The steps build on each other: the later ones touch the card that the
 * first successful drag has brought to slot 4.
 */
#include "client/subsys/formation/FormationEditer.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/FormationManager.h"
#include "engine/base/Json.h"
#include "server/Player.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"
#include "tests/support/PlayDriver.h"

namespace client::formation {
namespace {

constexpr engine::Point kPlace{5, 300};

// Three slots to a row, 212 apart, with rows 150 apart. Slot 4 is column 1 of row 1: 5 + 90 + 212
// = 307 and 300 + 105 + 150 = 555.
engine::Point middleOf(int slot) {
    return kPlace + engine::Point{90.0 + slot % 3 * 212, 105.0 + slot / 3 * 150};
}

TEST(FormationEditer, ChangesPlacesByDraggingAndLeadsToTheScreenByATap) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(selectCardPanel::collector()));
    FormationManager& formation = FormationManager::instance();
    auto editer = Game::instance().findMenu(MenuBtnEnum::MAIN)->add<FormationEditer>(kPlace);
    editer->Show();
    player.pass(1);
    const auto members = [&] { return engine::writeJson(player.onServer().team()); };
    const std::string before = members();

    player.drag(middleOf(0), middleOf(TeamInfo::kUnusedSlot));
    player.pass(1);
    EXPECT_EQ(player.timesSent("T_SAVE"), 0) << "nobody can stand there";
    const Ref<CardInfo> first = formation.GetCurrentTeamInfo()->mebers()[0];
    player.drag(middleOf(0), middleOf(4));
    player.pass(1);
    EXPECT_EQ(formation.GetCurrentTeamInfo()->mebers()[4], first);
    EXPECT_EQ(player.timesSent("T_SAVE"), 1);
    EXPECT_NE(members(), before);

    editer->clickAbled = false;
    player.tapAt(middleOf(4));
    // Half a row is 75, so 74 above the middle of slot 5 is just short of the border with slot 2.
    player.tapAt(middleOf(5) - engine::Point{0, 74}); // Where two tiles meet.
    player.pass(1);
    EXPECT_EQ(player.timesSent("T_SAVE"), 1);
    EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::MAIN);
    editer->clickAbled = true;
    // The finger strays to slot 0 and ends where it began. Neither a tap nor a change of place may
    // come of it.
    for (const auto& [phase, at] : {std::pair{engine::TouchPhase::Began, middleOf(4)},
                                    {engine::TouchPhase::Moved, middleOf(0)},
                                    {engine::TouchPhase::Ended, middleOf(4)}}) {
        player.app().touch(phase, at);
        player.pass(0.1);
    }
    EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::MAIN) << "a card that was put back";
    player.tapAt(middleOf(4));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::FORMATION));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

} // namespace
} // namespace client::formation
