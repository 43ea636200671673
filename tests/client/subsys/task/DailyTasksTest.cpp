/*
 * Compares two answers to the same question at a row of levels: which daily tasks the server
 * lists, and which deeds the client already lets the player do. The test gives both sides the same
 * experience, opens the activity hub, and then asks the server's Goals and isOpen() about each
 * step of the day's rules. The two must agree in both directions, so a task listed too early fails
 * just as one that is missing.
 */
#include <map>
#include <set>

#include "client/MenuBtnEnum.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/subsys/activity/ActivityList.h"
#include "server/PracticeServer.h"
#include "server/gifts/Goals.h"
#include "tests/client/subsys/tutorial/Classroom.h"

namespace client::task {
namespace {

// Where each task's deed is done.
const std::map<std::string_view, std::string_view> kScreens = {
    {"dayPlayed", MenuBtnEnum::MAIN},
    {"journeyCleared", MenuBtnEnum::WORLD_MAP},
    {"summoned", MenuBtnEnum::SUMMON},
    {"cardFed", MenuBtnEnum::UPGRADE},
    {"arenaFought", MenuBtnEnum::SKY_ARENA},
    {"arenaWon", MenuBtnEnum::SKY_ARENA},
    {"eliteCleared", MenuBtnEnum::WORLD_MAP},
    {"darkLandCleared", MenuBtnEnum::DARK_WORLD_MAP},
    {"cardTrained", MenuBtnEnum::UPGRADE},
    {"spentEnergy", MenuBtnEnum::WORLD_MAP},
    {"energyBought", MenuBtnEnum::SHOP},
    {"bought", MenuBtnEnum::SHOP},
    {"bossFought", MenuBtnEnum::BOSS_FIGHT},
    {"towerFloorCleared", MenuBtnEnum::PRISON_ESCAPE},
    {"fingersGuessed", MenuBtnEnum::FINGER_GUESS},
    {"smelted", MenuBtnEnum::SMELTING},
    {"energySent", MenuBtnEnum::FRIEND},
    {"donated", MenuBtnEnum::TRADE},
};
// These screens need the consent of the hub as well as that of their own guide gate.
const std::set<std::string_view> kInTheHub = {MenuBtnEnum::BOSS_FIGHT, MenuBtnEnum::PRISON_ESCAPE,
                                              MenuBtnEnum::FINGER_GUESS, MenuBtnEnum::SMELTING};

// A deed without an entry in kScreens makes at() throw, so a new deed in the rules needs its
// screen added there. A screen without a gate counts as open unless the hub keeps it shut.
bool isOpen(const activity::ActivityList& hub, std::string_view deed) {
    const std::string_view screen = kScreens.at(deed);
    IPanelChangeControl* gate = GuideManager::instance().getPanelChange(screen);
    if ((gate && !gate->checkStart()) || (kInTheHub.contains(screen) && !hub.isOpen(screen)))
        return false;
    if (deed == "cardTrained") // A tab, which opens later than its screen.
        return guide::steps().getIsLineStepOpen(guide::GuideType::TRAIN_OPERATE);
    // Elite battles share the world map with the ordinary ones, so the gate of the screen says too
    // little; the level needed by the first of them decides.
    return deed != "eliteCleared" ||
           CopyConfigManager::instance().GetFirstProBattle()->needlv <= UserInfoManager::s_user()->level();
}

TEST(DailyTasks, AskForWhatTheLevelHasOpened) {
    PlayDriver player;
    ASSERT_TRUE(tutorial::beginAt(player, tutorial::kAfterLessons));
    server::World& world = player.server().world();
    // The jump is the distance from the present second of the day to its middle: at 9:00 it is
    // three hours.
    player.jump(server::kDay / 2 - server::secondOfDay(world.now())); // At noon all is open.
    const Value steps = world.sharedRules("goals")["day"]["steps"];
    // Neighbouring levels such as 14 and 15 catch a task that one side opens a level before the
    // other.
    for (int level : {4, 5, 7, 8, 9, 10, 14, 15, 17, 18, 24, 25}) {
        SCOPED_TRACE(level);
        // Rows start at 0, so level 4 reads row 3. The figure is set on the server and in the
        // client separately, because a change on one side alone would compare two different
        // levels.
        const int exp = world.tables["ue"][level - 1]["needexp"].toInt();
        player.onServer().set("exp", exp);
        UserInfoManager::s_user()->setExp(exp);
        ASSERT_TRUE(player.open(MenuBtnEnum::ACTIVITY));
        const auto hub = player.find<activity::ActivityList>();
        // Smelting serves as the sign that the hub knows its state, which requires it to be open
        // from the lowest level in the list.
        ASSERT_TRUE(player.waitFor([&] { return hub->isOpen(MenuBtnEnum::SMELTING); }));

        server::Player onServer = player.onServer();
        std::set<std::string> listed;
        const Value tasks = server::gifts::Goals(world, onServer, "day").entries();
        for (const Value& task : tasks.items())
            listed.insert(task["id"].toText());
        for (int i = 0; i < std::ssize(steps.items()); ++i) {
            const std::string_view deed = steps[i]["deeds"][0].text();
            // The id is built from the place of the step in the rules: step 3 is "day:3". The
            // first deed of a step stands for the whole step.
            EXPECT_EQ(listed.contains("day:" + std::to_string(i)), isOpen(*hub, deed)) << deed;
        }
        ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    }
}

} // namespace
} // namespace client::task
