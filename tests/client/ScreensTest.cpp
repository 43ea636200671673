/*
 * Takes the client through its screens and checks that they leave nothing behind, cope with a
 * server that fails, stay quiet in the background and let the player go home. Stops knows how to
 * reach the screens that others open; the rest are opened with ChangeMenu. PlayDriver records
 * commands, errors and live objects, which the tests compare before and after. The two
 * parametrised suites split the screens into shares by counting them, so each parameter has to be
 * one remainder of that count.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/module/Command.h"
#include "engine/base/Time.h"
#include "tests/support/ImpatientPlayer.h"
#include "tests/support/PatientPlayer.h"
#include "tests/tour/Stops.h"

namespace client {

namespace {

constexpr double kSettleSeconds = 3; // Replies, effects and tips.
constexpr int kMinutesAlone = 30;
constexpr double kSecondsWithoutAnAnswer = 30;
// Has to match the instantiations below: with a larger number, the screens of the added remainders
// would not be tried at all.
constexpr int kShares = 4; // Side by side.
constexpr double kImpatientSeconds = 5;
// Fixed, so that a failure can be repeated.
constexpr int kSeed = 1;

// Opens an empty screen: whatever is still alive there was left over by others.
void goNowhere(PlayDriver& player) {
    // Puts a bare panel in the place of the entry screen, so that it adds next to nothing of its
    // own to the count of live objects.
    Game::instance().registry().panel<PanelBase_SL>(MenuBtnEnum::ENTRY);
    Game::instance().ChangeMenu(MenuBtnEnum::ENTRY);
    player.pass(kSettleSeconds);
}

TEST(Screens, OpenAndCloseAndLeaveNothingBehind) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());
    const Stops stops = Stops::gather();
    // A registry of its own, since goNowhere alters the game's while the loop runs.
    PanelRegistry registry;
    registerAllScreens(registry);
    for (const auto& [key, info] : registry.all()) {
        SCOPED_TRACE(key);
        ASSERT_TRUE(info.panelClass);
        // A screen that others open can be reached only through its stop; without one it is passed
        // over.
        const Stops::Stop* stop = stops.find(key);
        if (Stops::isOpenedByOthers(key) && !stop)
            continue;
        int objects[2] = {}; // The first visit may make what is kept for the whole run.
        for (int& count : objects) {
            if (Stops::isOpenedByOthers(key))
                ASSERT_TRUE(stop->visit(player));
            else
                Game::instance().ChangeMenu(key); // It may send the player elsewhere, or refuse him.
            player.pass(kSettleSeconds);
            ASSERT_TRUE(player.closeNotices());
            // Closing one box may bring up the next, so it goes on until none is left.
            while (Ref<MessageBox> box = MessageBoxManager::instance().topBox())
                box->autoClick();
            goNowhere(player);
            EXPECT_TRUE(LayerManager::instance().gameParent->isTouchable());
            EXPECT_TRUE(player.app().gameStage().isTouchable());
            EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0) << "a pop-up has stayed";
            // Clears away what was just reported, so that it is not counted among the live objects
            // or blamed on the next screen.
            LayerManager::instance().messageParent->disposeChildren();
            count = player.liveObjects();
        }
        // Compares the two visits: 500 objects and then 500 is fine, 500 and then 501 means that
        // each visit may leave one more.
        EXPECT_LE(objects[1], objects[0]);
        // Empties the list as it checks it, so that an error is reported under its own screen.
        EXPECT_EQ(std::exchange(player.errors, {}), std::vector<std::string>());
    }
}

// Every batch with this command fails.
void failAlways(PlayDriver& player, const std::string& command) {
    // Commands sent in the same millisecond count as one batch. If the command comes at 5000,
    // whatever else comes at 5000 fails with it, and a command at 6000 lifts the error again. The
    // -1 matches no time, so nothing fails before the command is first seen.
    player.onCommand = [&player, command,
                        failedAt = std::int64_t(-1)](const PlayDriver::Command& sent) mutable {
        const std::int64_t now = engine::Time::instance().milliseconds();
        if (sent.name == command)
            failedAt = now;
        player.httpError = failedAt == now ? std::optional(500) : std::nullopt;
    };
}

using ScreensWithoutAnAnswer = testing::TestWithParam<int>;

TEST_P(ScreensWithoutAnAnswer, AskTwiceAtMostAndLetThePlayerGoHome) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(ImpatientPlayer::kRich));
    const Stops stops = Stops::gather();
    engine::Random random(kSeed);
    int number = 0;
    for (const Stops::Stop& stop : stops.all()) {
        // The counter comes last in the condition, so only screens that qualify are counted. The
        // fifth of them gives 5 % 4 = 1 and belongs to share 1.
        if (stop.name != stop.key() || stop.isAtStart || ++number % kShares != GetParam())
            continue;
        // Opens the screen, waits, and counts by name the commands sent since.
        const auto sentWhileOpening = [&] {
            const std::size_t before = player.commands.size();
            Stops::isOpenedByOthers(stop.name) ? (void)stop.visit(player)
                                               : Game::instance().ChangeMenu(stop.name);
            player.pass(kSecondsWithoutAnAnswer);
            std::map<std::string, int> sent;
            for (std::size_t i = before; i < player.commands.size(); ++i)
                ++sent[player.commands[i].name];
            return sent;
        };
        // A first visit with a willing server shows which questions the screen asks at all.
        const std::map<std::string, int> usual = sentWhileOpening();
        for (const CommandRow& row : kCommands) {
            const std::string question(row.name);
            if (!usual.contains(question) || row.doubt == Doubt::Nothing)
                continue;
            SCOPED_TRACE(stop.name + " without an answer to " + question);
            // Has to come before failAlways, or the way home might meet the failure too.
            ASSERT_TRUE(PatientPlayer(player, random).goHome());
            failAlways(player, question);
            // One question and one repetition are allowed. A command that was not sent counts as
            // 0.
            EXPECT_LE(sentWhileOpening()[question], 2)
                << "The screen asks anew when it fails. If it changes nothing, say so by Doubt::Goods in its "
                   "row of client/module/Command.h.";
            // The command still fails here; the player must get home all the same.
            EXPECT_TRUE(PatientPlayer(player, random).goHome());
            player.onCommand = nullptr;
            // Removing the callback is not enough: the error it set last would stay.
            player.httpError.reset();
        }
        ASSERT_TRUE(PatientPlayer(player, random).goHome());
    }
}

// Tries every screen for a short time; tools/impatient tries them for longer, and also what they open. The
// screens are split into shares that run side by side.
using ScreensUnderImpatience = testing::TestWithParam<int>;
INSTANTIATE_TEST_SUITE_P(First, ScreensUnderImpatience, testing::Values(0));
INSTANTIATE_TEST_SUITE_P(Second, ScreensUnderImpatience, testing::Values(1));
INSTANTIATE_TEST_SUITE_P(Third, ScreensUnderImpatience, testing::Values(2));
INSTANTIATE_TEST_SUITE_P(Fourth, ScreensUnderImpatience, testing::Values(3));
INSTANTIATE_TEST_SUITE_P(First, ScreensWithoutAnAnswer, testing::Values(0));
INSTANTIATE_TEST_SUITE_P(Second, ScreensWithoutAnAnswer, testing::Values(1));
INSTANTIATE_TEST_SUITE_P(Third, ScreensWithoutAnAnswer, testing::Values(2));
INSTANTIATE_TEST_SUITE_P(Fourth, ScreensWithoutAnAnswer, testing::Values(3));

// Whatever ticks on a screen must not pile anything up while nobody looks.
void leaveAlone(PlayDriver& player) {
    player.app().setActive(false);
    player.pass(kSettleSeconds); // What was on its way still arrives.
    // Counted only after the settling time, so that late replies are not taken for activity.
    const std::size_t asked = player.commands.size();
    const std::size_t moving = player.app().gameClock().count();
    const int objects = player.liveObjects();
    // Thirty steps of 60 seconds each, half an hour in all.
    for (int minute = 0; minute < kMinutesAlone; ++minute)
        player.app().step(60);
    EXPECT_EQ(player.commands.size(), asked);
    EXPECT_EQ(player.app().gameClock().count(), moving);
    EXPECT_EQ(player.liveObjects(), objects);
    player.app().setActive(true);
}

TEST_P(ScreensUnderImpatience, LeadHomeWithNothingLockedOrDoneTwice) {
    std::optional<PlayDriver> player;
    const Stops stops = Stops::gather();
    int seed = kSeed;
    for (const Stops::Stop& stop : stops.all()) {
        // The running count serves both as the share's number and as the seed, so the screens
        // within a share are played with different seeds.
        if (stop.name != stop.key() || ++seed % kShares != GetParam())
            continue;
        SCOPED_TRACE(stop.name);
        // Uses one client for all screens, unless the player has left it where the next is out of reach.
        PlayDriver::Result result =
            player && !stop.isAtStart ? stop.visit(*player) : testing::AssertionFailure();
        if (!result) {
            // Replaces the old client, if there is one, before the visit is tried afresh.
            player.emplace();
            // Stops at the start are visited before the login, the others from home with a rich
            // player.
            ASSERT_TRUE(stop.isAtStart ? player->start() : player->startAtHome(ImpatientPlayer::kRich));
            result = stop.visit(*player);
        }
        if (result)
            leaveAlone(*player);
        if (result)
            result = ImpatientPlayer(*player, seed).play(kImpatientSeconds);
        EXPECT_TRUE(result);
        if (!result)
            player.reset(); // So that the next screen starts afresh.
    }
}

} // namespace

} // namespace client
