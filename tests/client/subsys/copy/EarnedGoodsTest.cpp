// What a talk on the road brings reaches the stores once, whatever comes between the talk and the server.
#include "client/module/BattleModule.h"
#include "client/subsys/goodsPanels/type/GoodsItem.h"
#include "client/utils/LanguageHelper.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/support/Books.h"

namespace client::copy {

namespace {

// A monster whom he beats at the first roll, and whose talk after that brings three medicines.
const Adventurer::Place kBeforeGift{
    "60001", {10, 4}, kLeft, "1", "{'rewards': {'60001toll2_purse': {'other': {'healing': 3}}}}"};

// One interruption of the run and the moment at which it strikes. A null function means that
// nothing happens at that moment, so the test checks each pointer before it calls it.
struct Trouble {
    const char* what;
    void (*beforeFight)(PlayDriver& player);
    void (*whenTold)(PlayDriver& player); // While the list of what he has got is open.
};

// GoogleTest finds this by argument-dependent lookup and prints the readable name when a case
// fails, in place of the bytes of the struct.
void PrintTo(const Trouble& trouble, std::ostream* out) {
    *out << trouble.what;
}

// The process is asked for while requests are answered with 500. The error ends after 0.2 s, and
// the six seconds after that leave the client time to recover before the test goes on.
void compare(PlayDriver& player) {
    player.httpError = 500;
    BattleModule::instance().GetProcess({});
    player.pass(0.2);
    player.httpError.reset();
    player.pass(6);
}

const Trouble kTroubles[] = {
    {"a comparison", nullptr, compare},
    {"the step's reply is lost", nullptr, [](PlayDriver& player) { player.failAfterwards("BA_VAIL"); }},
    {"the step is refused", nullptr,
     [](PlayDriver& player) { Adventurer(player).runOnServer("60001").set("faces", "6"); }},
    {"the step is refused, but has been played", nullptr,
     [](PlayDriver& player) { player.replies["BA_VAIL"] = json("{'r': '7022'}"); }},
    {"he leaves", nullptr, [](PlayDriver& player) { ASSERT_TRUE(player.open(MenuBtnEnum::MAIN)); }},
    {"he closes the game", nullptr,
     [](PlayDriver& player) {
         // Closing the game here leaves client and server apart, so the reason is put down before
         // the restart.
         player.whyBooksDiffer = "the server hasn't heard of the roll";
         ASSERT_TRUE(player.startAtHome());
     }},
    {"he gives up", nullptr,
     [](PlayDriver& player) {
         // He closes the list of goods first, because the way out is tapped on the board behind
         // it. The second button with the label of leaving is looked up by its translated text.
         for (std::string_view button : {"close", "exit", "LABEL_OUT"})
             ASSERT_TRUE(player.tap(button));
         player.pass(0.2);
         ASSERT_TRUE(player.tap(LanguageHelper::T("LABEL_OUT")));
     }},
    {"the fight's reply is lost", [](PlayDriver& player) { player.failAfterwards("BA_FIGHTNPC"); }, nullptr},
};

class DungeonGoods : public testing::TestWithParam<Trouble> {};

// The trouble strikes either before the roll or while the goods are shown. Then the run is brought
// to rest, the faults are removed, and both sides are compared at home and once more after
// resuming, if a run is left.
TEST_P(DungeonGoods, ComeOnce) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kVeteran));
    Adventurer adventurer(player);
    const auto isTold = [&] { return player.find<goodsPanels::type::GoodsItem>() != nullptr; };
    const auto expectInStep = [&] {
        player.pass(1);
        EXPECT_EQ(lastingDifferences(player), (std::map<std::string, std::string>()));
    };
    if (GetParam().beforeFight)
        GetParam().beforeFight(player);
    ASSERT_TRUE(adventurer.rollFrom(kBeforeGift));
    if (GetParam().whenTold) {
        ASSERT_TRUE(adventurer.playByHand(isTold));
        GetParam().whenTold(player);
    }
    // Closes whatever still stands open until the fight panel is gone, for at most 50 looks of
    // half a second. The results of the taps are ignored, since at any look most of these buttons
    // may be absent.
    for (int look = 0; look < 50 && Game::instance().fightPanel(); ++look) {
        player.pass(0.5);
        for (std::string_view button : {"确定", "dialog", "close", "skip", "closeResult"})
            player.tap(button, 0);
    }
    // Faults that are still set would also spoil the requests made from here on, and the
    // comparison would then measure the fault and not the recovery from it.
    player.onCommand = {};
    player.replies.clear();
    player.httpError.reset();
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    expectInStep();
    // Some troubles end the run and others leave it on the server. One that is left must also
    // agree after it has been taken up again.
    if (!adventurer.runOnServer("60001").isNull()) {
        ASSERT_TRUE(adventurer.resume("60001"));
        expectInStep();
    }
    // The talk gives three, so goods that were lost would show as 2 here, and goods credited twice
    // as 8.
    EXPECT_EQ(player.onServer().store("other")["healing"], 5);
}

INSTANTIATE_TEST_SUITE_P(Troubles, DungeonGoods, testing::ValuesIn(kTroubles));

} // namespace

} // namespace client::copy
