/*
 * Plays a new account by touch alone, through the lessons, three journeys, a draw, feeding and
 * equipping, and then checks that a restart brings all of it back. The order of the deeds matters,
 * because later ones use what earlier ones have earned. After each, `goHome` compares the client's
 * stores with the server's and returns to the main screen, where the next one starts. A failed
 * assertion ends only the helper it stands in, so callers wrap helpers in
 * `ASSERT_NO_FATAL_FAILURE`.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/equip/EquipHead.h"
#include "client/subsys/summon/CardItem.h"
#include "engine/base/Json.h"
#include "server/Goods.h"
#include "server/OwnedCard.h"
#include "server/PracticeServer.h"
#include "tests/client/subsys/tutorial/Classroom.h"
#include "tests/support/Books.h"

namespace client {

namespace {

// The lesson draws a random card, and the player can't choose one that needs too much leadership.
void expectRoomForAnyDraw(PlayDriver& player) {
    // The second entry of `starleader` is taken for the captain, who has one star at the end of
    // the lessons, and the first for a drawn card. Every id in the chances is tried, not just the
    // one that will be drawn: with 8 for the captain and 5 for a card, leadership must be at least
    // 13.
    server::World& world = player.server().world();
    server::Player pupil = player.onServer();
    const Value cards = world.tables["ci"];
    const int starredCaptain = cards[pupil.team()["master"].toText()]["starleader"][1].toInt();
    const Value chances = world.rules("summon")["cards"]["chances"];
    for (const Value& chance : chances.items()) {
        for (const Value& id : chance["ids"].items())
            EXPECT_LE(starredCaptain + cards[id.toText()]["starleader"][0].toInt(),
                      world.leadershipOf(pupil));
    }
}

// A new player who is given nothing, and only touches the screen.
class FirstHour : public testing::Test {
protected:
    void tap(std::initializer_list<std::string_view> words) {
        for (std::string_view word : words) {
            ASSERT_TRUE(player.tap(word));
            player.pass(1);
        }
    }
    // Reads the server's state anew at each call, so that values taken before and after a deed can
    // be compared.
    server::OwnedCard captain() {
        server::Player pupil = player.onServer();
        return server::cardOfSource(pupil, pupil.team()["master"].toText());
    }

    void learnAllLessons() {
        // Stops just before the draw, because the leadership must be checked on the team that the
        // drawn card will join. The pupil whose `skips` are checked is made after that and goes on
        // from there.
        ASSERT_TRUE(Pupil(player).follow([] { return Pupil::lesson() == "summonOperate"; }));
        expectRoomForAnyDraw(player);
        Pupil pupil(player);
        ASSERT_TRUE(pupil.finishLessons());
        EXPECT_EQ(pupil.skips, 0);
        player.pass(1);
        for (std::string_view step : tutorial::kRoad)
            EXPECT_EQ(player.onServer().steps()[step], "-1") << step;
        EXPECT_GT(captain().exp(), 0);
        EXPECT_EQ(captain().breaks(), std::vector{5});
        EXPECT_EQ(captain().star(), 1);
        const Value members = player.onServer().team()["members"];
        // Empty places count as false, so exactly two must be filled, however long the list is.
        EXPECT_EQ(std::ranges::count_if(members.items(), &Value::isTrue), 2);
    }

    void winJourney(std::string_view id, std::initializer_list<std::string_view> way) {
        // Earlier journeys have sent `BA_GET` too, so only a rise above this count shows that this
        // one was fought. Following ends when the panel is no longer the fight's, which alone
        // doesn't prove a win; the client's record of `id` must show it.
        const int fought = player.timesSent("BA_GET");
        ASSERT_NO_FATAL_FAILURE(tap({"fight_up", "journeysTab"}));
        ASSERT_NO_FATAL_FAILURE(tap(way));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::FIGHT));
        ASSERT_TRUE(Pupil(player).follow(
            [] { return Game::instance().getCurrentPanelType() != MenuBtnEnum::FIGHT; }));
        ASSERT_TRUE(CopyProgressManager::instance().isDone(id));
        EXPECT_GT(player.timesSent("BA_GET"), fought);
    }

    void drawForNothing() {
        ASSERT_NO_FATAL_FAILURE(tap({"summon_up", "pool1", "equipOne"}));
        ASSERT_TRUE(player.waitFor([&] { return player.find<summon::CardItem>() != nullptr; }));
        player.pass(0.5);
        player.tapAt({320, 100});
    }

    void feedCaptain() {
        // Taken from the server, not from the screen, so the comparison below also proves that the
        // feeding was accepted there.
        const auto before = captain().exp();
        ASSERT_NO_FATAL_FAILURE(
            tap({"train_up", "target", "pick:" + captainId(), "pickConfirm", "autoFeed", "start"}));
        player.pass(3);
        EXPECT_GT(captain().exp(), before);
    }

    void wearAPiece() {
        ASSERT_NO_FATAL_FAILURE(
            tap({"equip_up", "roleTable", "pick:" + captainId(), "pickConfirm", "slot0", "EQUIP_WEAR"}));
        // The cast is to a reference: if `slot0` were of another type, it would throw and the test
        // would fail.
        EXPECT_TRUE(dynamic_cast<equip::EquipHead&>(*player.find("slot0")).checkIsUse());
    }

    // Checks that nothing was credited twice or not at all, also where no result was shown.
    void goHome() {
        // Stores are compared by digest, so a failure names the section that differs but not the
        // item.
        for (const auto& [name, store] : storesBySection())
            EXPECT_EQ(store->digest(), server::digestOf(player.onServer().store(name))) << name;
        // Not every screen has a home button; where it is missing, the main tab is tapped instead.
        ASSERT_NO_FATAL_FAILURE(tap({player.find("home") ? "home" : "mainbtn_up"}));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
        ASSERT_TRUE(player.closeNotices());
    }

    std::string captainId() { return player.onServer().team()["master"].toText(); }

    // As the client sees them.
    static std::string belongings() {
        // Everything is joined into one text, so that a single comparison covers it. An empty
        // place in the team adds an empty value, so a member who has merely changed places makes a
        // difference too.
        const UserInfo& user = *UserInfoManager::s_user();
        Value all = Value::list({user.gamePoint, user.goldPoint, user.point, user.exp(),
                                 BagModule::instance().digest(), EquipInfoManager::instance().digest(),
                                 EquipFragInfoManager::instance().digest()});
        for (const Ref<CardInfo>& member : TeamInfoManager::instance().battleTeam()->mebers())
            all.append(member ? member->ToArray() : Value());
        return engine::writeJson(all);
    }

    PlayDriver player;
};

TEST_F(FirstHour, LeadsThroughAllLessonsAndThreeJourneysAndIsThereAfterANewStart) {
    player.hasTutorial = true;
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    // The fourth journey needs a level that the first elite one brings. Tapping the front tab leads there.
    const std::function<void()> deeds[] = {[&] { learnAllLessons(); },
                                           [&] {
                                               winJourney("60003", {"copy:60003", "challenge"});
                                           },
                                           [&] { drawForNothing(); },
                                           [&] { feedCaptain(); },
                                           [&] { wearAPiece(); },
                                           [&] {
                                               // Reached through the entry of 60001 but recorded
                                               // under 80001, so the id that is checked isn't the
                                               // one that is tapped.
                                               winJourney("80001", {"copy:60001", "normalSide", "challenge"});
                                           },
                                           [&] {
                                               winJourney("60004", {"copy:60004", "challenge"});
                                           }};
    for (const auto& deed : deeds) {
        ASSERT_NO_FATAL_FAILURE(deed());
        ASSERT_NO_FATAL_FAILURE(goHome());
    }

    // This holds what the client has gathered in play; after the restart the same call gives what
    // a new login has brought. The two must agree in every value.
    const std::string before = belongings();
    ASSERT_TRUE(player.start());
    ASSERT_TRUE(player.arriveHome());
    EXPECT_EQ(belongings(), before);
    EXPECT_EQ(Pupil::lesson(), "");
    ASSERT_NO_FATAL_FAILURE(tap({"fight_up"}));
    EXPECT_TRUE(CopyProgressManager::instance().isDone("60004"));
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

} // namespace

} // namespace client
