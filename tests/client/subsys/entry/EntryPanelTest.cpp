/*
 * Drives the entry screen from the first tap to the login, with a PlayDriver as the player and a
 * server behind it that can be told to refuse or keep silent. A tap on enter asks for a name if
 * none is remembered, and the login then leads to CREATE_USER for a new player or to MAIN for a
 * known one. Calling start again plays a restart of the app: what was remembered about accounts
 * and servers has to outlive it. Several tests therefore clear the recorded commands at that
 * point, so that their counts cover the later login only.
 */
#include "client/subsys/entry/EntryPanel.h"

#include "client/Edition.h"
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/net/MessageBroadcaster.h"
#include "client/utils/LanguageHelper.h"
#include "server/Player.h"
#include "tests/support/PlayDriver.h"

namespace client {

namespace {

class Entry : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.start()); }

    // Joins the ids in their stored order, each followed by a space, so a single server gives "s2
    // " with the space at its end. The server chosen last stands first: picking s3 after s2 gives
    // "s3 s2 ".
    std::string lastServers() const {
        std::string ids;
        for (const Value& id :
             ConfigManager::instance().connectConfig["server"]["lastLoginGameServer"].items())
            ids += id.toText() + " ";
        return ids;
    }

    PlayDriver player;
};

TEST_F(Entry, RemembersWhoPlayedOnWhichServer) {
    EXPECT_TRUE(player.sees(LanguageHelper::T("ENTRY_REGISTER")));
    EXPECT_EQ(lastServers(), "s2 ");
    ASSERT_TRUE(player.tap("server"));
    ASSERT_TRUE(player.tap("二区 珊瑚群岛"));
    EXPECT_TRUE(player.sees("二区 珊瑚群岛"));
    EXPECT_EQ(lastServers(), "s3 s2 ");

    ASSERT_TRUE(player.arriveHome("mira"));
    EXPECT_EQ(player.commands.back().server, "s3");

    const std::string account = ConfigManager::instance().loginaccount;
    player.commands.clear();
    ASSERT_TRUE(player.start());
    EXPECT_TRUE(player.sees(account + LanguageHelper::T("ENTRY_CHANGE")));
    EXPECT_TRUE(player.sees("二区 珊瑚群岛"));
    ASSERT_TRUE(player.arriveHome("mira"));
    // The character was made on s3 before the restart. A NEW_CREATE now would mean that the login
    // went to another server or under another account.
    EXPECT_EQ(player.timesSent("NEW_CREATE"), 0);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST(EntryNames, KnowAPlayerAgainWhateverTheyAre) {
    // The second name holds a path, a percent sequence, a space and characters beyond the basic
    // plane, which would come back changed if they were escaped or cut wrongly on the way to the
    // store.
    for (const std::string name : {"小明", "../@%20 风😀😀😀😀😀😀"}) {
        SCOPED_TRACE(name);
        // A new driver for each name, so the second one does not find the account of the first.
        PlayDriver player;
        ASSERT_TRUE(player.start());
        ASSERT_TRUE(player.arriveHome(name));
        const std::string account = ConfigManager::instance().loginaccount;
        const std::string id = UserInfoManager::s_user()->id;
        ASSERT_TRUE(player.start()); // The server, too.
        EXPECT_TRUE(player.sees(account + LanguageHelper::T("ENTRY_CHANGE")));
        ASSERT_TRUE(player.tap("enter"));
        ASSERT_TRUE(player.tap("登录")); // The name still stands there.
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
        EXPECT_EQ(UserInfoManager::s_user()->id, id);
        EXPECT_EQ(player.errors, std::vector<std::string>());
    }
}

TEST_F(Entry, StandsBehindTheServersNoticeUntilThatIsClosed) {
    ASSERT_TRUE(player.start(PlayDriver::Notices::Keep));
    ASSERT_TRUE(player.sees("closeNotice"));
    // The short wait is enough, because this tap is meant to fail: the notice covers the button.
    EXPECT_FALSE(player.tap("enter", 1));
    ASSERT_TRUE(player.tap("closeNotice"));
    EXPECT_TRUE(player.tap("enter"));
}

TEST_F(Entry, ClosesTheServerPickerWithATapBesideItOnly) {
    ASSERT_TRUE(player.tap("changeServer"));
    player.pass(0.5);
    player.tapAt({320, 700}); // Its empty lower part.
    // Neither a tap nor a drag that stays within the picker may close it. Only the tap at 900,
    // below it, does.
    player.drag({320, 700}, {320, 800});
    EXPECT_TRUE(player.find("三区 月影港"));
    player.tapAt({320, 900});
    player.pass(0.5);
    EXPECT_FALSE(player.find("三区 月影港"));
    EXPECT_TRUE(player.tap("enter")); // Nothing covers the button any more.
}

TEST_F(Entry, TellsWhyALoginWasRefusedAndTriesAgain) {
    struct Case {
        std::string_view command;
        std::string_view code;
        std::string_view text;
    };
    const Case cases[] = {
        {"U_PFLOGIN", "777", "ERR_777"}, {"U_FLOGIN", "509", "LOGINMANGER_NOT_LOGIN"},
        {"U_FLOGIN", "-5", "ERR_-5"},    {"U_FLOGIN", "513", "ERR_513"},
        {"U_FLOGIN", "777", "ERR_777"},
    };
    // Tells whether the name dialog is skipped at the next tap on enter. The refused U_PFLOGIN and
    // the 509 leave no name, so the dialog comes again, while after -5 the name is kept and the
    // 513 case starts without it. That one forgets the name once more, and the last case, 777,
    // keeps it for the login after the loop.
    bool hasName = false;
    for (const Case& c : cases) {
        player.replies = {{std::string(c.command), Value::object({{"r", c.code}})}};
        ASSERT_TRUE(player.tap("enter"));
        if (!hasName) {
            ASSERT_TRUE(player.tap("登录"));
        }
        hasName = c.command == "U_FLOGIN" && c.code != "513" && c.code != "509"; // Those are forgotten.
        ASSERT_TRUE(player.sees(LanguageHelper::T(c.text))) << c.code;
        ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_YES")));
        EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::ENTRY);
    }
    player.replies.clear();
    ASSERT_TRUE(player.tap("enter"));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::CREATE_USER));
}

TEST_F(Entry, LetsThePlayerInOnceTheServerAnswersAgain) {
    player.isServerSilent = true;
    ASSERT_TRUE(player.tap("enter"));
    ASSERT_TRUE(player.tap("登录"));
    constexpr double kLongWait = 300;
    // The driver's seconds have to cover all the waiting that the client does before it offers to
    // try again.
    ASSERT_TRUE(player.sees(LanguageHelper::T("RETRY"), kLongWait));
    player.isServerSilent = false;
    ASSERT_TRUE(player.tap(LanguageHelper::T("RETRY")));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::CREATE_USER));
}

TEST_F(Entry, LetsNobodyInBeforeTheServerHasToldWhoHeIs) {
    ASSERT_TRUE(player.arriveHome("mira"));
    // Both replies lack what tells the client who the player is, so the login is accepted but
    // cannot be completed and has to end in a timeout on the entry screen.
    player.replies = {{"U_SetUser", Value::list({{}, {}, 1})}, {"T_SetTeam", {}}};
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.tap("enter"));
    ASSERT_TRUE(player.tap("登录"));
    ASSERT_TRUE(player.sees(LanguageHelper::GetError(Codes::TIME_OUT), 60));
    EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::ENTRY);

    player.replies.erase("T_SetTeam");
    ASSERT_TRUE(player.tap("确定"));
    ASSERT_TRUE(player.tap("enter"));
    player.pass(3);
    player.httpError = 500; // Of the questions who he is.
    player.pass(2);
    // The login is still under way although its questions fail, so the button must not start
    // another one.
    EXPECT_FALSE(player.tap("enter", 1)) << "a second login";
    player.httpError.reset();
    server::Player mira = player.onServer();
    // Delivers by hand the message that the scripted U_SetUser still holds back. It carries the
    // player's real data from the server, and with it the waiting login can finish.
    MessageBroadcaster::acceptNetMsg(
        Value::object({{"m", "U_SetUser"}, {"p", Value::list({mira.user(), mira.steps(), true})}}));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST_F(Entry, LogsInOnceHoweverOftenHeTapsUntilTheFirstScreenComes) {
    for (const bool hasTutorial : {false, true}) {
        player.hasTutorial = hasTutorial;
        ASSERT_TRUE(player.start());
        // Makes the character first, under a name of its own for each round, so that the login
        // counted below leads past its creation.
        ASSERT_TRUE(player.arriveHome(hasTutorial ? "pupil" : "mira"));
        ASSERT_TRUE(player.start());
        player.commands.clear();
        ASSERT_TRUE(player.tap("enter"));
        ASSERT_TRUE(player.tap("登录"));
        player.slowLoads(20);
        // Taps again at each check for as long as the entry screen stands. The slow loads stretch
        // that time, in which a second login could slip out.
        ASSERT_TRUE(player.waitFor([&] {
            player.tapAt({320, 900});
            return Game::instance().getCurrentPanelType() != MenuBtnEnum::ENTRY;
        }));
        player.slowLoads(0);
        // Leaves time for a late second login to be sent before the count is taken.
        player.pass(3);
        EXPECT_EQ(player.timesSent("U_FLOGIN"), 1);
    }
}

TEST_F(Entry, LeadsFromASilentServerToAnother) {
    player.isServerSilent = true;
    ASSERT_TRUE(player.tap("enter"));
    ASSERT_TRUE(player.tap("登录"));
    ASSERT_TRUE(player.tap(LanguageHelper::T("ENTRY_OTHER_SERVER"), 40));
    player.isServerSilent = false;
    // Drops what was sent to the silent server, so that the loop below sees only commands from
    // after the choice, and these must go to s3 without exception.
    player.commands.clear();
    ASSERT_TRUE(player.tap("二区 珊瑚群岛")) << "no other box is in the way";
    ASSERT_TRUE(player.arriveHome("mira"));
    for (const PlayDriver::Command& command : player.commands)
        EXPECT_EQ(command.server, "s3") << command.name;
}

TEST_F(Entry, GoesOnWithAnAccountOfTheGameOnceThereIsOne) {
    constexpr engine::Point kNewAccount{470, 573}; // In the dialog's first form…
    constexpr engine::Point kPassword{380, 468};   // …and in its second.
    constexpr engine::Point kRegister{320, 631};
    // Takes effect with the next start, which is why the app is started again although SetUp has
    // done so. Without a platform, enter opens the game's own account dialog.
    player.platform = "";
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.tap("enter"));
    player.pass(1);
    player.tapAt(kNewAccount);
    player.pass(1);
    // The tap puts the cursor into the field, and without it the typed text would have nowhere to
    // go.
    player.tapAt(kPassword);
    player.app().typeText("secret");
    player.tapAt(kRegister);
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::CREATE_USER));
    // Registering has to log the player in by itself: one U_REG and one U_FLOGIN, with no further
    // tap.
    EXPECT_EQ(player.timesSent("U_REG"), 1);
    EXPECT_EQ(player.timesSent("U_FLOGIN"), 1);
}

TEST_F(Entry, TurnsTheLoginServersWithATap) {
    Value servers = ConfigManager::instance().connectConfig["server"]["login"];
    servers.append("second:1");
    ASSERT_TRUE(player.tap("loginServer"));
    EXPECT_TRUE(player.find("second:1"));
    // The chosen login server must still be shown after a restart.
    ASSERT_TRUE(player.start());
    EXPECT_TRUE(player.find("second:1"));
}

} // namespace

} // namespace client
