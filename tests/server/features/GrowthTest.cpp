/*
 * Sends the commands that raise cards by food, stars, breaks, training and evolution, and checks
 * their prices, limits and refusals. The fixture prepares one rich player, and become merges
 * further state into his, so a test adds just what it needs. ask translates the id of the growing
 * card before it sends a command; card, held and belongings then read the stored state back.
 */
#include <set>

#include "engine/base/Json.h"
#include "server/OwnedCard.h"
#include "tests/support/ServerTest.h"

namespace server {
namespace {

class ServerGrowth : public ServerTest {
protected:
    ServerGrowth() {
        play();
        become(
            "{'level': 60, 'user': {'gamepoint': 5000000, 'goldpoint': 50000, 'point': 0}, 'team': "
            "['13000001'],"
            "'cards': {'13000002': {}, '13000004': {'star': 3, 'exp': 57}, '13000011': {'level': 30, 'star': "
            "5}},"
            "'goods': {'other': {'train': 900}}}");
    }

    // The card that grows goes by its own id, all others by their source ids.
    Value ask(std::string_view command, std::string_view params) {
        Value values = json(params);
        if (command != "DECOMPOSE_START")
            values.set(0, ownId(values[0].text()));
        return ServerTest::ask(command, values);
    }
    // What this returns stays tied to the player's data after owner is gone: setStar, setExp and
    // growTo through it take effect on the next command.
    OwnedCard card(std::string_view id) {
        Player owner = player();
        return cardOfSource(owner, id);
    }
    std::int64_t held(std::string_view store, std::string_view id) {
        return player().store(store)[id].toInt64();
    }
    // One text of money, cards and goods, to be compared before and after a command. What is not
    // listed here, such as point, can change unnoticed.
    std::string belongings() {
        Player owner = player();
        return engine::writeJson(Value::list({owner.figure("gamepoint"), owner.figure("goldpoint"),
                                              owner.cards(), owner.store("item"), owner.store("suit"),
                                              owner.store("frag"), owner.store("other")}));
    }
};

TEST_F(ServerGrowth, EvolutionWaitsForTheLevelAtWhichTheHubOpensIt) {
    become("{'level': 2, 'cards': {'13000043': {'level': 65, 'star': 5}}}");
    EXPECT_EQ(ask("ELV_EVOLVET", "['13000043']")["r"], "7005");
    // Merges into the state above: the card with its 5 stars stays, and just the player's level
    // changes.
    become("{'level': 60}");
    EXPECT_EQ(ask("ELV_EVOLVET", "['13000043']")["r"], "7014") << "only the stones are lacking now";
}

TEST_F(ServerGrowth, AnEvolvedCardKeepsAllItsExperience) {
    become(
        "{'level': 60, 'cards': {'13000043': {'level': 66, 'exp': 718000, 'star': 5}}, 'goods': {'suit': "
        "{'30000016': 5, '30000017': 5, '30000018': 5, '30000019': 5, '30000020': 5}}}");
    ASSERT_EQ(ask("ELV_EVOLVET", "['13000043']")["r"], "0");
    EXPECT_EQ(card("13000046").exp(), 718000);
}

TEST_F(ServerGrowth, ARefusalTakesNothing) {
    // 13000043 is one level short of the 65 that evolution asks for. 13000001 is in the team,
    // which bars it both as food and from evolving (5012).
    become(
        "{'cards': {'13000043': {'level': 64, 'star': 5}, '13000001': {'level': 65, 'star': 5}},"
        "'goods': {'frag': {'93000005': 9}, 'item': {'23000009': 1, '21000005': 1}}}");
    struct Case {
        std::string_view command, params, code;
    };
    // The cases share one player, so whatever one of them took would be missing in the next.
    // Naming 13000004 twice asks for two where one is held.
    for (const Case& c : {
             Case{"CS_LEVEL", "['13000002', {'21000001': 4}]", "9003"},
             {"CS_LEVEL", "['13000002', {'21000001': -1}]", "9004"},
             {"CS_LEVEL", "['13000002', {'13000002': 1}]", "9004"},
             {"CS_LEVEL", "['13000002', {'13000001': 1}]", "5012"},
             {"CS_LEVEL", "['13000011', {'21000001': 1}]", "7008"},
             {"CS_STAR", "['13000002', 0]", "9003"},
             {"CS_STAR", "['13000011', 0]", "5010"},
             {"CS_UNBREAK", "['13000002', 'point']", "7022"},
             {"CS_TRAIN", "['13000002', 'extreme', 'goldpoint']", "603"},
             {"CS_TRAIN", "['13000002', 'free', 'goldpoint']", "9004"},
             {"ELV_INIT", "['13000011']", "-2"},
             {"ELV_EVOLVET", "['13000002']", "7025"},
             {"ELV_EVOLVET", "['13000043']", "7005"},
             {"ELV_EVOLVET", "['13000001']", "5012"},
             {"DECOMPOSE_START", "['13000004', ['13000002'], '']", "7022"},
             {"DECOMPOSE_START", "['13000002', ['13000004', '23000009'], '']", "7022"},
             {"DECOMPOSE_START", "['13000002', ['21000005'], '']", "7022"},
             {"DECOMPOSE_START", "['13000002', ['13000004', '13000004'], '']", "9003"},
             {"DECOMPOSE_START", "['13000002', ['13000004'], '93000005']", "9003"},
             {"DECOMPOSE_START", "['13000002', ['13000002'], '']", "9004"},
         }) {
        const std::string before = belongings();
        EXPECT_EQ(ask(c.command, c.params)["r"].toText(), c.code) << c.command << c.params;
        EXPECT_EQ(belongings(), before) << c.command << c.params;
    }
}

TEST_F(ServerGrowth, FeedCountsStarsAndOwnExperienceAndStopsAtTheLimit) {
    become("{'goods': {'item': {'23000004': 1, '21000009': 9}}}");
    // 1040 + 45 + 260 = 1345 experience. A point costs 2 gamepoint, so 2690 go and 4997310 stay.
    const int exp = 260 * 4 + 45 + 260;
    EXPECT_EQ(ask("CS_LEVEL", "['13000002', {'13000004': 1, '23000004': 1}]")["cardexp"], exp);
    EXPECT_EQ(player().amount("gamepoint"), 5000000 - 2 * exp);
    EXPECT_FALSE(player().cards().has("13000004"));
    // The card stops exactly where level 30 begins; nothing beyond that is kept.
    EXPECT_EQ(ask("CS_LEVEL", "['13000002', {'21000009': 9}]")["cardexp"],
              card("13000002").expOfLevel(world().tables, 30));
}

TEST_F(ServerGrowth, AStarCostsTheSameWhetherItComesOrNot) {
    become(
        "{'goods': {'item': {'23000002': 400}, 'suit': {'30000016': 400, '30000017': 400, '30000018': 400,"
        "'30000019': 400, '30000020': 400}}}");
    std::set<std::string> outcomes;
    for (int attempt = 1; attempt <= 20; ++attempt) {
        // Back to 4 stars, so that every attempt is the same step. Attempt 3 leaves 394 of either
        // material and 4700000 gamepoint, whatever its outcome.
        card("13000002").setStar(4);
        const std::string code = ask("CS_STAR", "['13000002', 0]")["r"].toText();
        outcomes.insert(code);
        EXPECT_EQ(card("13000002").star(), code == "0" ? 5 : 4);
        EXPECT_EQ(held("item", "23000002"), 400 - 2 * attempt);
        EXPECT_EQ(held("suit", "30000020"), 400 - 2 * attempt);
        EXPECT_EQ(player().amount("gamepoint"), 5000000 - 100000 * attempt);
    }
    // Both outcomes must turn up within the 20 attempts, and no third code.
    EXPECT_EQ(outcomes, std::set<std::string>({"0", "5009"}));
}

TEST_F(ServerGrowth, TenBreaksAtMostAndAnUndoTakesTheLevelsOfTheNewest) {
    for (int made = 0; made < 10; ++made)
        ASSERT_EQ(ask("CS_BREAK", "['13000002']")["r"], "0");
    EXPECT_EQ(ask("CS_BREAK", "['13000002']")["r"], "7008");
    OwnedCard grown = card("13000002");
    // The newest break is last in breaks() and in the lowest three bits of the packed form.
    // Undoing it takes its levels off the limit and shifts the rest down by 3.
    const int limitBefore = grown.levelLimit() - grown.breaks().back();
    const int packedBefore = grown.packedBreaks() >> 3;
    // Fills the card up to its limit; otherwise the undo might have no experience to cut off.
    grown.setExp(grown.expOfLevel(world().tables, grown.levelLimit()));
    const std::int64_t coins = player().amount("gamepoint");
    EXPECT_EQ(ask("CS_UNBREAK", "['13000002', 'point']")["b"], packedBefore);
    EXPECT_GT(player().amount("gamepoint"), coins) << "a part of the price comes back";
    EXPECT_EQ(card("13000002").exp(), grown.expOfLevel(world().tables, limitBefore));
    EXPECT_LT(player().amount("goldpoint"), 50000);
}

TEST_F(ServerGrowth, AGrownCardHasBreaksThatAPlayerCouldHaveDrawn) {
    // The card starts with a limit of 30 and has at most ten breaks. Ten of 5 reach 80; level 85
    // needs 55 more levels, so some break must give 6, and 100 needs 70, ten times 7.
    for (const auto& [level, best] : {std::pair{31, 5}, {66, 5}, {80, 5}, {85, 6}, {100, 7}}) {
        OwnedCard grown = OwnedCard::fresh("", "13000002");
        grown.growTo(world().tables, level);
        EXPECT_EQ(grown.level(world().tables), level);
        EXPECT_EQ(std::ranges::max(grown.breaks()), best) << level;
    }
}

TEST_F(ServerGrowth, TrainingAddsUpToALimitThatLevelsRaise) {
    int strength = 0;
    Value reply;
    // Runs until training is refused, and 200 rounds bound it if that never happens. reply keeps
    // the refusal for the check below.
    for (int round = 0;
         round < 200 && (reply = ask("CS_TRAIN", "['13000002', 'general', 'gamepoint']"))["r"] == "0";
         ++round) {
        strength += reply["p"]["str"].toInt();
        ASSERT_GE(strength, 0);
    }
    EXPECT_EQ(reply["r"], "7008");
    EXPECT_EQ(card("13000002").training().str, strength);
    // A higher level raises the limit, so strength that was full no longer is.
    card("13000002").growTo(world().tables, 20);
    EXPECT_EQ(ask("CS_TRAIN", "['13000002', 'strong', 'goldpoint']")["p"]["isStrMax"], false);
}

} // namespace
} // namespace server
