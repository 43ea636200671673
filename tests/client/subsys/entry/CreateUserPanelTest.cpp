/*
 * Plays the making of a new character through a PlayDriver, which taps what is on the screen and
 * records the commands that are sent. SetUp leaves each test at the start of the opening, so a
 * test either skips that or lets it run before it uses the cards. Scripted replies, keyed by
 * command, take the place of the server's answers to NEW_CREATE and to the U_FLOGIN that follows
 * it. The tests then check which box or screen comes and, where a retry is possible, how often
 * NEW_CREATE went out.
 */
#include "client/subsys/entry/CreateUserPanel.h"

#include "client/Edition.h"
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/IPlayMovie.h"
#include "client/managers/MessageService.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/LanguageHelper.h"
#include "tests/support/PlayDriver.h"

namespace client {

namespace {

class Creation : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(player.start());
        ASSERT_TRUE(player.tap("enter"));
        ASSERT_TRUE(player.tap("登录"));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::CREATE_USER));
    }
    void skipOpening() { ASSERT_TRUE(player.tap(LanguageHelper::T("CLICK_TO_JUMP"))); }
    // Gives the parameters of the first NEW_CREATE, even if more were sent, and an empty Value if
    // there was none.
    Value created() const {
        for (const PlayDriver::Command& command : player.commands) {
            if (command.name == "NEW_CREATE")
                return command.params;
        }
        return {};
    }
    // Needs the box's text to be on the screen before it taps yes. The half second afterwards
    // gives the box time to go, so that the next tap is not meant for it.
    void confirmBox(std::string_view text) {
        ASSERT_TRUE(player.sees(LanguageHelper::T(text))) << text;
        ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_YES")));
        player.pass(0.5);
    }

    PlayDriver player;
};

TEST_F(Creation, MakesTheCardInFrontWithTheTypedName) {
    skipOpening();
    ASSERT_TRUE(player.tap("right"));
    ASSERT_TRUE(player.sees(LanguageHelper::T("CREATE_ROLE_13000002")));
    ASSERT_TRUE(player.fill("海风"));
    ASSERT_TRUE(player.tap("ok"));
    // Two characters are one too few, so this box must come before anything is sent: created()
    // takes the first NEW_CREATE, and that has to carry the longer name.
    confirmBox("ENTRY_LESS_THREE");
    ASSERT_TRUE(player.fill("海风儿"));
    ASSERT_TRUE(player.tap("ok"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));

    EXPECT_EQ(created()[2], "13000002");
    EXPECT_EQ(created()[3], "海风儿");
    EXPECT_EQ(created()[4], "rollOperate");
    EXPECT_EQ(created()[5], "-1");
    EXPECT_EQ(created()[6], "ZN");
    EXPECT_EQ(UserInfoManager::s_user()->name, "海风儿");
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST_F(Creation, TurnsTheCardsWithAFinger) {
    skipOpening();
    struct Case {
        double way;
        std::string_view role;
    };
    ASSERT_TRUE(player.sees("ok"));
    // The cases build on each other, as each drag starts from the card that the last one left in
    // front. A way of 100 still shows 13000001, while 110 turns to 13000043 and -110 turns back.
    // From there -320 passes 13000002 and ends at 13000043 again.
    for (const Case& c : {Case{100, "CREATE_ROLE_13000001"},
                          {110, "CREATE_ROLE_13000043"},
                          {-110, "CREATE_ROLE_13000001"},
                          {-320, "CREATE_ROLE_13000043"}}) {
        player.drag({320, 400}, {320 + c.way, 400});
        EXPECT_TRUE(player.find(LanguageHelper::T(c.role))) << c.way;
        player.pass(0.4);
    }
}

TEST_F(Creation, AsksForAnotherNameWhenItIsTaken) {
    skipOpening();
    // A -5 alone does not settle whose character has the name, so the login after it decides. Here
    // that is refused with 503 and another name is asked for; in
    // GoesInWhenTheNameWasTakenByItsOwnFirstTry it succeeds and leads to the home screen.
    player.replies = {{"NEW_CREATE", Value::object({{"r", "-5"}})},
                      {"U_FLOGIN", Value::object({{"r", "503"}})}};
    ASSERT_TRUE(player.tap("ok"));
    confirmBox("ENTRY_NAME_USED");
    // Replaces the whole table, so the 503 for U_FLOGIN is gone as well and the next box can only
    // stem from the 777.
    player.replies = {{"NEW_CREATE", Value::object({{"r", "777"}})}};
    ASSERT_TRUE(player.tap("dice"));
    ASSERT_TRUE(player.tap("ok"));
    confirmBox("ERR_777");
    EXPECT_EQ(player.timesSent("NEW_CREATE"), 2);
}

TEST_F(Creation, FindsTheCharacterThatNobodyHeardOf) {
    skipOpening();
    player.replies = {{"NEW_CREATE", Value::object({{"r", "-1"}})}}; // The server's reply gets lost.
    ASSERT_TRUE(player.tap("ok"));
    confirmBox("ERR_-1");
    // From here on the server answers for itself. It made the character at the first try, as only
    // the reply was replaced, so the second try must end on the home screen in spite of its other
    // name.
    player.replies.clear();
    ASSERT_TRUE(player.fill("海风儿")); // The player tries another name.
    ASSERT_TRUE(player.tap("ok"));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
}

TEST_F(Creation, GoesInWhenTheNameWasTakenByItsOwnFirstTry) {
    skipOpening();
    player.replies = {{"NEW_CREATE", Value::object({{"r", "-5"}})}}; // As for a batch that came twice.
    ASSERT_TRUE(player.tap("ok"));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
}

TEST_F(Creation, LeadsBackToTheEntryWhenTheLoginHasRunOut) {
    skipOpening();
    player.replies = {{"NEW_CREATE", Value::object({{"r", "513"}})}};
    ASSERT_TRUE(player.tap("ok"));
    confirmBox("ERR_513");
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::ENTRY));
    ASSERT_TRUE(player.closeNotices());
    ASSERT_TRUE(player.tap("enter"));
    ASSERT_TRUE(player.tap("登录"));                      // Gets a new token.
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN)); // The server had made the character before.
}

TEST_F(Creation, GivesTheViewBackWhenTheLoginAfterItIsRefused) {
    skipOpening();
    ASSERT_TRUE(player.sees("ok"));
    // Only the login is refused, so NEW_CREATE succeeds at the first tap on ok. The later taps
    // must repeat the login alone, which the count of 1 at the end proves.
    player.replies = {{"U_FLOGIN", Value::object({{"r", "777"}})}};
    ASSERT_TRUE(player.tap("ok"));
    confirmBox("ERR_777");
    ASSERT_TRUE(player.tap("ok"));
    confirmBox("ERR_777");
    player.tapAt({120, 455}); // Where an arrow was: the card is chosen for good.
    player.pass(1);
    EXPECT_TRUE(player.sees("岩生"));
    player.replies.clear();
    ASSERT_TRUE(player.tap("ok"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    EXPECT_EQ(player.timesSent("NEW_CREATE"), 1);
}

// Does not skip the opening, because it checks that the game's clock stands still and its stage is
// hidden while the pictures run, and that both are back afterwards.
TEST_F(Creation, WaitsForTheOpeningAndWakesTheGameAfterIt) {
    player.pass(3);
    EXPECT_FALSE(player.app().gameClock().isRunning());
    EXPECT_FALSE(player.app().gameStage().isVisible());
    ASSERT_TRUE(player.tap("ok")); // Once the pictures have ended by themselves.
    EXPECT_TRUE(player.app().gameClock().isRunning());
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
}

TEST_F(Creation, EndsTheOpeningForTheBackKeyAndForABox) {
    for (double seconds : {0.5, 3.0}) { // During the story's line, and during the pictures.
        player.pass(seconds);
        player.app().keyDown(engine::App::kBackKey);
        player.pass(1);
        EXPECT_TRUE(player.app().gameStage().isVisible() && player.app().overlayStage().isVisible())
            << seconds;
        // The key must be used up by the opening and not also bring up the question whether to
        // leave the game.
        EXPECT_FALSE(player.find(LanguageHelper::T("BASE_PLA_IS_OUT")));
        EXPECT_TRUE(player.find("ok")->isTouchable());
        // Starts the opening anew for the next round. The one started in the last round is still
        // running when the alert below comes up, which is what that check needs.
        dynamic_cast<IPlayMovie&>(*Game::instance().findMenu(MenuBtnEnum::CREATE_USER)).playMovie();
    }
    player.pass(3);
    MessageService::instance().Alert("", LanguageHelper::T("SESSION_TIMEOUT"));
    confirmBox("SESSION_TIMEOUT");
}

TEST_F(Creation, ComesByItselfWhenTheOpeningHasNoPictures) {
    Edition::instance().textureFolder = "nowhere";
    player.pass(3);
    ASSERT_FALSE(player.app().gameStage().isVisible());
    // The missing pictures have to be reported as errors, yet the stage must still appear within
    // the six seconds that follow.
    ASSERT_FALSE(player.errors.empty());
    player.pass(6);
    EXPECT_TRUE(player.app().gameStage().isVisible());
    EXPECT_TRUE(player.sees("ok"));
}

TEST_F(Creation, CelebratesTheLoginsGoodsWhenTheHomeScreenStands) {
    // The reward arrives while the opening still runs, so it has to be kept until the home screen
    // can show it.
    NotificationManager::instance().onReward(Value::object({{"user", Value::object({{"gamepoint", 5}})}}));
    skipOpening();
    ASSERT_TRUE(player.tap("ok"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    EXPECT_TRUE(player.sees(LanguageHelper::T("gamepoint") + "*5", 2));
}

TEST_F(Creation, LeavesNothingBehindWhenItIsLeftInTheMiddleOfTheOpening) {
    player.pass(3);
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    player.pass(1);
    // Counted after a first visit was left in the same way, so objects that remain from that visit
    // are in the number already. Only what the second visit adds would make the counts differ.
    const int before = engine::DisplayObject::liveCount();
    Game::instance().ChangeMenu(MenuBtnEnum::CREATE_USER);
    dynamic_cast<IPlayMovie&>(*Game::instance().findMenu(MenuBtnEnum::CREATE_USER)).playMovie();
    player.pass(3);
    ASSERT_TRUE(player.open(MenuBtnEnum::HELP));
    EXPECT_TRUE(player.app().gameClock().isRunning());
    EXPECT_TRUE(player.app().gameStage().isVisible());
    // Gives the change of screens the same second as before the first count, or objects on their
    // way out could be counted as left over.
    player.pass(1);
    EXPECT_EQ(engine::DisplayObject::liveCount(), before);
}

} // namespace

} // namespace client
