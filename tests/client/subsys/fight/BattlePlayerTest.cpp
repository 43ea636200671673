/*
 * Plays battle records in the client's battle scene and checks the field on the way and at the
 * end. In BattleReplay, begin plays a record and hands back the two sides once the start handler
 * has filled them in, while ends waits for the close handler to raise closings. The records are
 * written by hand, broken on purpose or resolved by the server, and the tests compare armies,
 * places and pictures with them. One scene, reached through battle(), serves all the battles of a
 * test.
 */
#include <cstdlib>

#include "client/Game.h"
#include "client/components/TextureLabel.h"
#include "client/components/TextureTextField.h"
#include "client/configs/SkillConfigManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/subsys/fight/EffectTools.h"
#include "client/subsys/fight/FightAssets.h"
#include "engine/base/Random.h"
#include "server/PracticeServer.h"
#include "server/battle/Battle.h"
#include "tests/client/subsys/fight/Records.h"
#include "tests/support/PlayDriver.h"

namespace client::fight {

namespace {

using namespace sample;

class BattleReplay : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.startAtHome()); }

    // Plays until both sides are on the field. The scene stays open after the end.
    Sides begin(const Value& data, BattlePlayer::PlayOptions options = {.isShowWinLoseAni = false}) {
        // Reset for each battle, so that ends and the checks on closings speak of the latest one
        // only.
        closings = 0;
        Sides sides;
        battle().Play(data, options);
        battle().SetMovieHandle(
            {.onClose = [this] { return ++closings > 0; }, .onStart = [&] { sides = sidesOnField(); }});
        // The start handler writes into the local sides, so begin has to wait here until it has
        // run or the battle has closed.
        EXPECT_TRUE(player.waitFor([&] { return sides.lower || closings > 0; }));
        return sides;
    }
    PlayDriver::Result ends() {
        return player.waitFor([&] { return closings > 0; }, 40);
    }
    // What must hold when no battle is left: the scene is gone, the game's own layer can be seen
    // and touched again, and nothing keeps the device awake.
    void expectFree() {
        const LayerManager& layers = LayerManager::instance();
        EXPECT_FALSE(battle().isShown());
        EXPECT_TRUE(layers.gameParent->isVisible() && layers.gameParent->isTouchable());
        EXPECT_EQ(AwakeHold::count(), 0);
    }

    PlayDriver player;
    int closings = 0;
};

TEST_F(BattleReplay, PlaysGroupsTogetherAndEndsThoseWithoutAnAttack) {
    const Sides sides =
        begin(record("[{'w': 'd', 'a': [0], 'army': [4000], 'r': 5, 'round': 0},"
                     " {'w': 'd', 'a': [], 'b': [0], 'r': 6, 'round': 2},"
                     " {'w': 'd', 'a': [0], 'b': [0], 'd': [[100, 0, 0, 1]], 's': '425', 'r': 6},"
                     " {'w': 'd', 'a': [0], 'b': [1], 'd': [[200, 0, 0, 1]], 's': '1', 'r': 6},"
                     " {'w': 'd', 'a': [2], 'army': [7], 'r': 6},"
                     " {'w': 'd', 'a': [3], 't': 4, 'c': [0, 0], 'd': [[-6000, 0, 0, 4], [50, 0, 0, 0]], "
                     "'r': 5, 'round': 3}]"));
    const Team::Cards& own = sides.lower->cards;
    // The blow of 200 shares 'r' 6 with the entry that sets card 2 to 7. When it has landed, that
    // group is still running, so the next checks see the field halfway.
    ASSERT_TRUE(player.waitFor([&] { return sides.upper->cards[1]->fight_army == kArmy - 200; }));
    EXPECT_EQ(own[0]->fight_army, 4000);
    EXPECT_EQ(own[2]->fight_army, kArmy); // Set only after its group has ended.
    // 'round' counts from 0 and the label from 1: the running group began with 'round' 2, which is
    // shown as 3.
    EXPECT_EQ(player.find<TextureLabel>()->text(), "3a10");
    ASSERT_TRUE(ends());
    EXPECT_EQ(sides.upper->cards[0]->fight_army, kArmy - 100);
    // The entry's 7 replaces the army alone; the greatest army stays at kArmy.
    EXPECT_EQ(std::pair(own[2]->fight_army, own[2]->fight_max_army), std::pair(7.0, double{kArmy}));
    // The first entry set this card to 4000. The last one, whose first change is -6000, is a gain
    // and brings it back to kArmy.
    EXPECT_EQ(own[0]->fight_army, kArmy);
    EXPECT_EQ(own[0]->view->position(), (engine::Point{202, 680})); // Back after two blows at once.
    EXPECT_EQ(own[0]->view->scaleX(), 1);
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

TEST_F(BattleReplay, ShowsWhatABlowTakesAndCoversTheSideThatASkillIsFor) {
    // Two changes to the same card: the first takes 100 + 50, which must appear as the single
    // number 150, and the second has -1 as its third part, which must appear as the "miss"
    // picture.
    const std::string blow =
        "'a': [0], 'b': [0, 0], 'd': [[100, 50, 0, 1], [0, 0, -1, 0]], 's': '412', 'r': 1}]";
    // 'd' is the lower side, so its skill is drawn over the upper half, at y 200, and that of 'u'
    // over the lower half, at y 700. Both are centred on the 640 wide screen.
    for (const auto& [side, covered] : {std::pair{"d", engine::Point{320, 200}}, {"u", {320, 700}}}) {
        begin(record("[{'w': '" + std::string(side) + "', " + blow));
        EXPECT_TRUE(player.waitFor([&, place = covered] {
            return player.findIf([&](engine::DisplayObject& object) {
                return dynamic_cast<AnimationSprite*>(&object) && object.position() == place;
            }) != nullptr;
        })) << side;
        EXPECT_TRUE(player.waitFor([&] {
            return player.findIf([](engine::DisplayObject& object) {
                const auto* number = dynamic_cast<TextureTextField*>(&object);
                return number && number->text() == "150";
            }) != nullptr;
        })) << side;
        const Ref<engine::Texture> miss = TextureManager::GetLocalTextureAtlas(kBattleAtlas)->texture("miss");
        EXPECT_TRUE(player.waitFor([&] {
            return player.findIf([&](engine::DisplayObject& object) {
                const auto* image = dynamic_cast<engine::Image*>(&object);
                return image && image->texture() == miss;
            }) != nullptr;
        })) << "what is resisted has no number";
        ASSERT_TRUE(ends());
    }
}

TEST_F(BattleReplay, ShowsFewMonstersLarger) {
    struct Case {
        std::vector<std::string> slots;
        int npc;
        int slot;
        engine::Point place;
        double scale;
    };
    const std::string x = "15000001";
    // With npc 1 a lone foe has scale 1, each of two has 0.6 and each of three 0.5. The second
    // case is the first with npc 0: the lone foe then stays at 0.5 and stands higher up.
    for (const Case& c :
         {Case{{"", x}, 1, 1, {330, 534}, 1}, Case{{"", x}, 0, 1, {330, 384}, 0.5},
          Case{{x, "", x}, 1, 2, {170, 370}, 0.6}, Case{{"", "", "", x, "", x}, 1, 3, {490, 280}, 0.6},
          Case{{x, x, "", x}, 1, 0, {490, 420}, 0.5}}) {
        Value data = record("[{'a': []}]");
        data.set("u", team(c.slots, c.npc));
        const Ref<FightCard> card = begin(data).upper->cards[c.slot];
        // The health bar shows once a card has landed; before that its place and scale are not yet
        // the final ones.
        ASSERT_TRUE(player.waitFor([&] { return card->hpimag->isVisible(); }));
        EXPECT_EQ(card->view->position(), c.place);
        EXPECT_EQ(card->cardimg->scaleX(), c.scale);
    }
}

TEST_F(BattleReplay, KeepsEveryNumberOnTheScreenInEveryFrame) {
    // Long, negative and short numbers, and one entry without a value, so that both the widest and
    // the narrowest texts are tried.
    const EffectTools::Number numbers[] = {
        {97531, "d_", "double"}, {-97531, "r_"}, {1234567890, "d_", "double", 0.1}, {{}, "d_", "miss"}, {7}};
    constexpr engine::Rectangle kScreen{0, 0, 640, 960};
    constexpr engine::Point kStrongestShake{15, 15};
    for (const std::vector<std::string>& foes :
         {std::vector<std::string>{"15000001", "15000002", "15000003", "15000009", "15000010", "15000011"},
          {"15000001", "", "15000003"},
          {"15000001"}}) {
        Value data = record(kOneBlow);
        data.set("u", team(foes, 1));
        const Sides sides = begin(data);
        const auto haveLanded = [](const Ref<Team>& side) {
            return std::ranges::all_of(side->cards,
                                       [](const auto& card) { return !card || card->hpimag->isVisible(); });
        };
        // A number is placed by its card, so both sides must stand in their final places before
        // the numbers are shown. Empty slots count as landed.
        ASSERT_TRUE(player.waitFor([&] { return haveLanded(sides.lower) && haveLanded(sides.upper); }));
        int shown = 0;
        for (const Ref<Team>& side : {sides.lower, sides.upper}) {
            for (const Ref<FightCard>& card : side->cards) {
                for (const EffectTools::Number& number : numbers) {
                    if (card)
                        EffectTools::ShowBloodNumChange(*battle().field(), *card, number);
                }
            }
        }
        for (int frame = 0; frame < 60; ++frame) {
            player.pass(1 / 60.0);
            // Every other frame moves the layer by the strongest shake. The bounds below are taken
            // relative to the whole game, so a number close to the right or lower edge would be
            // caught leaving the screen.
            LayerManager::instance().movieParent->setPosition(frame % 2 == 0 ? engine::Point{}
                                                                             : kStrongestShake);
            for (const Ref<engine::DisplayObject>& child : battle().field()->children()) {
                const auto* number = dynamic_cast<TextureTextField*>(child.get());
                if (!number || !number->isVisible())
                    continue;
                ++shown;
                const engine::Rectangle place = number->bounds(&Game::instance());
                EXPECT_TRUE(kScreen.contains({place.x, place.y}) &&
                            kScreen.contains({place.x + place.width, place.y + place.height}))
                    << number->text() << " at " << place.x << ", " << place.y << " in frame " << frame;
            }
        }
        // Without this the loop would also pass if it never met a number.
        EXPECT_GT(shown, 100);
        ASSERT_TRUE(ends());
    }
}

TEST_F(BattleReplay, ExplainsABadRecordAndGoesOn) {
    // Changes one key of a good record, so that this key alone can be the cause of the complaint.
    auto with = [](std::string_view key, Value value) {
        Value data = record(kOneBlow);
        data.set(key, std::move(value));
        return data;
    };
    for (const Value& bad : {Value(), Value("text"), record("[]"), with("r", 5), record("[7]"),
                             with("d", "x"), with("u", team({"99"})),
                             record("[{'w': 'u', 'a': [0], 'b': [1]}]"), record("[{'a': [0], 'b': [-1]}]"),
                             record("[{'a': 'x'}]"), record("[{'a': [0], 'b': [0], 'd': [3]}]")}) {
        SCOPED_TRACE(engine::writeJson(bad["r"]));
        // The entrance is already running when the bad record comes, and has to vanish along with
        // the battle.
        battle().PlayEnterEffect("", "15000001");
        begin(bad);
        EXPECT_EQ(closings, 1);
        EXPECT_FALSE(player.find("battleEntrance"));
        ASSERT_TRUE(MessageBoxManager::instance().topBox());
        ASSERT_TRUE(player.tap("确定"));
        player.pass(0.5);
        expectFree();
    }
}

TEST_F(BattleReplay, LeavesOutWhatItCannotShow) {
    // Skill 7 is known, but its style names pictures that cannot be loaded. Skill 999, used below,
    // is not in this table at all.
    SkillConfigManager::instance().initConfig(read(
        "{'ALL_SKILL': {'7': {'id': '7', 'attStyle': 'lost'}}, 'ALL_STYLE': {'lost': {'self': '../../x/y',"
        " 'flyHoldTarget': 'start/', 'flyTarget': 'nowhere/fly', 'hitTarget': 'skill_fire/nothing'}}}"));
    battle().PlayEnterEffect("", "15000001", "texture/ui_animations/nowhere");
    const Sides sides =
        begin(record("[{'a': [1, 9], 'b': [0], 'd': [[1, 0, 0, 1]], 'r': 1},"
                     " {'a': [0], 'b': [0], 'd': [[20, 0, 0, 1]], 's': '999', 'r': 2},"
                     " {'a': [2], 'b': [0], 'd': [null], 'r': 2},"
                     " {'a': [0], 'b': [0], 'd': [[300, 0, 0, 1]], 's': '7', 'r': 3}]",
                     "../fight_panel/bat02"));
    EXPECT_TRUE(player.sees("录像中有无法显示的招式，已略过"));
    ASSERT_TRUE(ends());
    // Of the 1, 20 and 300 in the record only the 300 counts. The first blow names card 9 as an
    // attacker, the second uses skill 999, and the null change takes nothing. Skill 7 lacks only
    // its pictures, so its blow still lands.
    EXPECT_EQ(sides.upper->cards[0]->fight_army, kArmy - 300);
    EXPECT_EQ(sides.lower->cards[0]->view->position(),
              sides.lower->cards[0]->home); // Though its hold never ends.
    // A name that leads out of its folder gives the default background.
    EXPECT_EQ(backgroundFile("../fight_panel/bat02").name, kDefaultBackground);
    EXPECT_GT(battle().field()->childAt(0)->width(), 640) << "a blow that shakes it would bare its edge";
    battle().Hide();
    // Hiding twice must do no more than hiding once; expectFree would notice an awake hold given
    // back a second time, as the count must be exactly 0.
    battle().Hide();
    expectFree();
}

// Lists the lower side first and leaves out empty slots. The expected values taken from the
// server's outcome follow the same order, so the two lists can be compared as they are.
std::vector<double> armiesOf(const Sides& sides) {
    std::vector<double> armies;
    for (const Ref<Team>& team : {sides.lower, sides.upper}) {
        for (const Ref<FightCard>& card : team->cards) {
            if (card)
                armies.push_back(card->fight_army);
        }
    }
    return armies;
}

// QEL_BATTLES=1000 makes it a long run.
TEST_F(BattleReplay, EndsEveryBattleOfTheServerAsItsRecordDoes) {
    constexpr double kFrame = 0.05;
    // Ends the loop for a battle that never closes: 12000 frames of 0.05 are 600 seconds of play.
    constexpr int kMostFrames = 12000;
    const char* asked = std::getenv("QEL_BATTLES");
    server::World& world = player.server().world();
    // The fixed seed makes a failing battle number come up again in the next run.
    engine::Random random(11);
    auto anySide = [&] {
        return server::battle::sideOf(world,
                                      {.level = random.integer(20, 30),
                                       .count = random.integer(1, 7),
                                       .seed = static_cast<std::uint64_t>(random.integer(0, 1'000'000))});
    };
    int objects = 0;
    for (int number = 0; number < (asked ? std::atoi(asked) : 30); ++number) {
        SCOPED_TRACE(number);
        const server::battle::Outcome outcome = server::battle::resolve(world, anySide(), anySide(), number);
        const Sides sides = begin(outcome.record, {.canSkip = true});
        ASSERT_TRUE(sides.lower);
        // Battles 0, 3, 6 and so on are skipped at a frame from 25 to 300. The others get -1,
        // which no frame equals.
        const int skipAt = number % 3 == 0 ? random.integer(25, 300) : -1;
        std::vector<double> expected;
        for (const server::battle::Side& side : {outcome.lower, outcome.upper}) {
            for (const server::battle::Fighter& fighter : side.fighters)
                expected.push_back(fighter.health);
        }
        for (int frame = 0; frame < kMostFrames && closings == 0; ++frame) {
            if (const auto skip = frame == skipAt ? player.find("skip") : nullptr) {
                // Skipping ends the battle with the armies as they stand, not as the server's
                // record would end. They must therefore be noted before the button is triggered.
                expected = armiesOf(sides);
                skip->raise(engine::event::kTriggered);
            }
            player.app().step(kFrame);
        }
        ASSERT_EQ(closings, 1);
        ASSERT_EQ(armiesOf(sides), expected);
        // Only the winners are looked at: the living must be fully visible and the fallen fully
        // faded.
        for (const Ref<FightCard>& card : (outcome.isWon ? sides.lower : sides.upper)->cards) {
            if (card)
                ASSERT_EQ(card->view->alpha(), card->isAlive() ? 1 : 0);
        }
        battle().Hide();
        battle().Clean();
        // Counted after the first battle has been cleaned up, so that what stays loaded from then
        // on is not taken for growth.
        if (number == 0)
            objects = player.liveObjects();
    }
    expectFree();
    // The allowance is the same for 30 battles as for 1000, so a few objects left behind by each
    // battle show up in a long run.
    EXPECT_LT(player.liveObjects(), objects + 400); // The cards of one battle.
    EXPECT_EQ(player.errors, std::vector<std::string>());
}

} // namespace

} // namespace client::fight
