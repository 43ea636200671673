/*
 * Checks that the content fits together. The server's tables are handed to the client's config
 * managers through the client's own check of versions, and then ids named in one place are looked
 * up in the manager of another. The fixture has to finish that load before a test body runs.
 * expectGoods() settles a single id by its first digit, while expectGifts() and expectCampaign()
 * collect ids from rules and battles for it. Further tests compare texts and result codes with the
 * source files that use them.
 */
#include "server/Tables.h"

#include <filesystem>
#include <set>

#include "client/Edition.h"
#include "client/configs/BreakConfigManager.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/CardTrainConfigManager.h"
#include "client/configs/ConfigManager.h"
#include "client/configs/CopyConfigManager.h"
#include "client/configs/DarkCopyConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/configs/GiftConfigManager.h"
#include "client/configs/PlatformConfigManager.h"
#include "client/configs/RoleConfigManager.h"
#include "client/configs/SkillConfigManager.h"
#include "client/configs/StarConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/configs/TradeConfigManager.h"
#include "client/configs/VipConfigManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/guide/data/GuideFightRecord.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "server/Disk.h"
#include "server/dungeon/Board.h"
#include "tests/support/ClientTest.h"
#include "tests/support/NoUpdates.h"
#include "tests/support/Paths.h"

namespace client {

namespace {

constexpr int kColors = 6;
// Stars run from 0 to 5, so lists by star have one entry more than this.
constexpr int kStars = 5;
const std::string kContent = sourcePath("content");

using Point = std::pair<int, int>;

// The tables as a client has them after its first check of the versions.
class TablesTest : public ClientTest {
protected:
    TablesTest() {
        run.create<UpdateService, NoUpdates>();
        ship("server.json", R"({"server":{"update":["tables.test:1"]}})");
        server.reply = [this](const std::string& command, const Value& params) {
            return reply(command, params);
        };
        ConfigManager::instance().StartLoad();
        ConfigManager::instance().SetHandel([this] { isComplete = true; }, {}, {});
        pass(0.5);
        ConfigManager::instance().StartCheckServerConfig();
        pass(1);
    }
    // A fatal failure here keeps the test body from running on half-loaded tables. The constructor
    // cannot do this, since ASSERT_TRUE needs a function that returns void.
    void SetUp() override { ASSERT_TRUE(isComplete) << engine::join(traces, "\n"); }

    // C_VER gets the digest of each table, C_GET the digest and the text of the one table that its
    // first parameter names. Other commands get the bare frame with code 0.
    Value reply(const std::string& command, const Value& params) const {
        Value reply = Value::object({{"r", "0"}, {"cv", ""}, {"client", kVersion}});
        for (const auto& [key, table] : tables.all()) {
            if (command == "C_VER")
                reply.set(key, table.digest);
            if (command == "C_GET" && params[0] == key) {
                reply.set("m", table.digest);
                reply.set("d", table.text);
            }
        }
        return reply;
    }

    // Checks an id that a battle, a gift or a recipe names, whatever kind of thing it is.
    void expectGoods(const std::string& id, const std::string& who) const {
        SCOPED_TRACE(who + " names " + id);
        // The first digit tells the kind: 1 and 2 are cards, 3 suit items, 6 equipment, 7 its
        // fragments and 9 fragments of cards. An empty id becomes a space and so fails in the
        // default case.
        switch (id.empty() ? ' ' : id[0]) {
            case '1':
            case '2':
                EXPECT_TRUE(cards.getCardConfigBySourceID(id));
                break;
            case '3':
                EXPECT_NE(StarConfigManager::instance().GetSuitItemConfig(id)->name, "");
                break;
            case '6':
                EXPECT_TRUE(EquipConfigManager::instance().getEquipConfig(id));
                break;
            case '7':
                EXPECT_TRUE(EquipFragConfigManager::instance().getFragInfo(id));
                break;
            case '9':
                EXPECT_NE(FragConfigManager::instance().getFragInfo(id)->name, "");
                break;
            default:
                ADD_FAILURE() << "no goods";
        }
    }

    // Every goods object in there, at any depth.
    void expectGifts(const Value& rules, const std::string& who) const {
        for (const Value& item : rules.items())
            expectGifts(item, who);
        for (const auto& [key, value] : rules.entries()) {
            // A goods key ends the descent: below it stand sections, and in them ids with their
            // counts, as in {'other': {'train': 9}}. An empty goods object fails.
            if (key != "goods") {
                expectGifts(value, who);
                continue;
            }
            EXPECT_FALSE(value.isEmpty()) << who;
            for (const auto& [section, goods] : value.entries()) {
                for (const auto& [id, count] : goods.entries()) {
                    EXPECT_GT(count.toInt(), 0) << who;
                    EXPECT_NE(GoodsHelper::getGoodsName(section, id), "")
                        << who << " names " << section << " " << id;
                    // Ids such as 21000005 are also looked up by kind; for names such as train the
                    // check of the name above is enough.
                    if (std::isdigit(id[0]))
                        expectGoods(id, who);
                }
            }
        }
    }

    // Works for both campaign managers, which offer the same lookups. Each battle needs a chapter
    // under its own id and a world that exists, and each chapter needs as many masters as rounds.
    template <class Campaign>
    void expectCampaign(const Campaign& campaign) const {
        for (const auto& battle : campaign.battleConfig()) {
            for (const std::string& drop : battle->dropCards)
                expectGoods(drop, "battle " + battle->id);
            EXPECT_TRUE(campaign.getChapterInfoByID(battle->id)) << battle->id;
            EXPECT_TRUE(campaign.getWorldConfigByID(battle->worldid)) << battle->id;
        }
        for (const auto& chapter : campaign.chapterConfig()) {
            EXPECT_EQ(chapter->masters.size(), chapter->rounds.size()) << chapter->id;
            for (const Value& master : chapter->masters.items())
                expectGoods(master.toText(), "chapter " + chapter->id);
        }
    }

    ::server::Tables tables{kContent};
    CardConfigManager& cards = CardConfigManager::instance();
    bool isComplete = false;
};

// Battles already reached end the recursion, so paths that meet again, or a circle, are walked
// once.
void walk(const BattleConfigInfo& battle, std::set<std::string>& reached) {
    if (!reached.insert(battle.id).second)
        return;
    for (const auto& next : battle.childBattles)
        walk(*next, reached);
}

} // namespace

TEST_F(TablesTest, EveryCardHasWhatItsScreensAndItsFightsLookUp) {
    std::set<Point> playable; // By series and colour.
    for (const Ref<CardConfigInfo>& card : cards.getAllCards()) {
        SCOPED_TRACE(card->souceID + " " + card->name);
        EXPECT_NE(card->name, "");
        EXPECT_TRUE(card->com > 0 && card->str > 0 && card->int_ > 0);
        EXPECT_EQ(card->leaders.size(), kStars + 1u);
        for (std::size_t skill = 1; skill < card->skills.size(); ++skill)
            EXPECT_TRUE(
                SkillConfigManager::instance().getStyleByKillID(card->skills[skill].text()).isObject());
        EXPECT_TRUE(SkillConfigManager::instance().getStyleByID(card->attackStyleID).isObject());
        if (card->evolveID != 0)
            expectGoods(std::to_string(card->evolveID), "the evolution");
        // A card without such battles has an empty list, which may split into one empty piece;
        // that piece is let through.
        for (const std::string& copy : engine::split(card->gettedWayId, ","))
            EXPECT_TRUE(copy.empty() || CopyConfigManager::instance().getBattleInfoByID(copy)) << copy;
        // There are eleven stages, 0 to 10, each with six pieces of equipment that must exist.
        for (int stage = 0; stage <= 10; ++stage) {
            Ref<NianConfigInfo> row = EquipConfigManager::instance().getNianConfig(card->type, stage);
            EXPECT_EQ(row->index.size(), 6u) << stage;
            for (const Value& equip : row->index.items())
                expectGoods(equip.toText(), "the stage");
        }
        if (!card->cardType.empty())
            playable.insert({card->type, card->color});
    }
    EXPECT_GE(playable.size(), 20u) << "some series lacks a colour";
    // Cards in the tutorial's scripted battles, and those with which others are fed.
    for (int id :
         {13000001, 13000002, 13000003, 13000004, 13000005, 13000043, 14000006, 15000001, 15000002, 15000003,
          15000004, 15000006, 15000007, 15000008, 15000009, 15000010, 15000011, 15000015, 15000049, 15000051,
          15000052, 15000053, 15000054, 15000055, 15000062, 21000001, 21000005, 21000009})
        expectGoods(std::to_string(id), "the game");
}

TEST_F(TablesTest, EveryColourCanGrowToItsEnd) {
    StarConfigManager& stars = StarConfigManager::instance();
    for (int color = 1; color <= kColors; ++color) {
        SCOPED_TRACE(color);
        // Each colour has a hundred numbers that start at 0 and rise at each step; two equal
        // neighbours fail too.
        const Value& levels = ConfigManager::instance().configInfo["ce"][color];
        ASSERT_EQ(levels.size(), 100u);
        EXPECT_EQ(levels[0], 0);
        for (int level = 1; level < 100; ++level)
            EXPECT_LT(levels[level - 1].toInt(), levels[level].toInt());
        for (int breaks = 0; breaks < 10; ++breaks)
            EXPECT_GT(BreakConfigManager::instance().GetConfig(color, breaks)->gamepoint, 0);
        for (int kind = 1; kind <= 3; ++kind)
            EXPECT_GT(CardTrainConfigManager::instance().GetTrainConfig(color, kind)->train, 0);
        // star + 1 reaches 5 in the last round, so all six rows of properties are compared, while
        // only the five steps between them need a price.
        for (int star = 0; star < kStars; ++star) {
            EXPECT_LT(stars.GetStarPropChange(color, star)->str1,
                      stars.GetStarPropChange(color, star + 1)->str1);
            Ref<StarConfigInfo> step = stars.GetStarConfig(color, star);
            EXPECT_GT(step->gamePoint, 0);
            // A step with a suit of 0 or less asks for no items.
            if (step->suit <= 0)
                continue;
            for (int item = 2; item <= 6; ++item)
                expectGoods(tables["cs"]["STAR_ITEM_NEED"][step->suit][item].toText(), "the suit");
        }
    }
    for (int item = 30000001; item <= 30000020; ++item)
        expectGoods(std::to_string(item), "the bag");
}

TEST_F(TablesTest, TheCampaignsLeadFromTheirFirstBattleToEveryOther) {
    CopyConfigManager& copies = CopyConfigManager::instance();
    expectCampaign(copies);
    ASSERT_TRUE(copies.GetFirstBattle() && copies.GetFirstProBattle());
    std::set<std::string> reached{"10000", "10001"}; // New players are taken there.
    // walk() does not go on from the two ids already in the set. Equal sizes then mean that
    // nothing is cut off: a battle is either reached from the first one or is one of those two.
    walk(*copies.GetFirstBattle(), reached);
    EXPECT_EQ(reached.size(), copies.battleConfig().size());
    for (const char* id : {"10000", "10001", "60001", "60002", "60003", "60005", "80001", "80002"})
        EXPECT_TRUE(copies.getBattleInfoByID(id)) << id;

    DarkCopyConfigManager& dark = DarkCopyConfigManager::instance();
    expectCampaign(dark);
    // The dark campaign is checked backwards: each battle names the one before it in pid. Exactly
    // one has -1 and is the start, and the others must name a battle that exists.
    int starts = 0;
    for (const auto& [id, row] : tables["ah"]["BATTLEFIELD_INFO"].entries()) {
        starts += row["pid"] == -1;
        EXPECT_TRUE(row["pid"] == -1 || dark.getBattleInfoByID(row["pid"].toText())) << id;
    }
    EXPECT_EQ(starts, 1);
    for (const char* id : {"20001", "20002", "20003"})
        EXPECT_TRUE(dark.getBattleInfoByID(id)) << id;
}

TEST_F(TablesTest, NobodyWhoHasFoughtAtThePlayersSideIsAnEnemy) {
    std::set<std::string> friends;
    for (std::string_view battle :
         {guide::GuideFightRecord::kPrologueBoss, guide::GuideFightRecord::kDarkVictory}) {
        // The current record is state of the one shared instance, so it must be chosen before
        // getGuideRecord() reads it.
        guide::GuideFightRecord::instance().setCurRecordId(battle);
        const Value team = guide::GuideFightRecord::instance().getGuideRecord()["d"]["members"];
        for (const Value& member : team.items())
            friends.insert(member[1].toText());
    }
    // Without friends the checks below would all pass, so an empty or reshaped record has to stop
    // the test here.
    ASSERT_GE(friends.size(), 8u);
    const auto expectStranger = [&](const Value& card, const std::string& where) {
        EXPECT_FALSE(friends.contains(card.toText())) << card.toText() << " in " << where;
    };
    for (const char* campaign : {"ba", "ah"}) {
        for (const auto& [id, battle] : tables[campaign]["M"].entries()) {
            for (const Value& master : battle["roundmaster"].items())
                expectStranger(master, id);
        }
    }
    for (const auto& [gate, team] : tables["unions"]["UNIONS_RAVIK_TEAM"].entries())
        expectStranger(team["master"], "the bounty " + gate);
    const auto monsters =
        engine::parseJson(*::server::disk::read(kContent + "/rules/monsters.json"), "monsters");
    for (const Value& follower : (*monsters)["followers"].items())
        expectStranger(follower, "the crews");
}

TEST_F(TablesTest, EveryMapHasARoadToItsEndWithAllItsMonstersOnIt) {
    for (const Ref<BattleConfigInfo>& battle : CopyConfigManager::instance().battleConfig()) {
        SCOPED_TRACE(battle->id);
        const ::server::dungeon::Board board(tables, battle->id);
        // Holds the tiles that can be reached from the start, so a monster that is cut off does
        // not count as met.
        const auto walked = board.stepsFrom(board.start());
        EXPECT_TRUE(walked.contains(board.end()));
        // Several monsters may share a round, so sets are compared. They must be equal: a round
        // without a monster within reach fails, and so does a monster whose round the chapter
        // lacks.
        std::set<std::string> met;
        for (const auto& [tile, cell] : board.cells()) {
            if (cell.type == ::server::dungeon::CellType::Monster && walked.contains(tile))
                met.insert(cell.parameters["roundid"].toText());
        }
        std::set<std::string> rounds;
        for (const Value& round :
             CopyConfigManager::instance().getChapterInfoByID(battle->id)->rounds.items())
            rounds.insert(round.toText());
        EXPECT_EQ(met, rounds);
        EXPECT_TRUE(tables["mc"]["event_coordinate"][battle->id].isList());
    }
}

TEST_F(TablesTest, EquipmentAndCardsCanBeMadeFromWhatThereIs) {
    for (const auto& [id, row] : tables["equip"]["EQUIP"].entries()) {
        Ref<EquipConfigInfo> equip = EquipConfigManager::instance().getEquipConfig(id);
        EXPECT_GE(equip->type, 0) << "no way to get " << id;
        EXPECT_TRUE(equip->equipType >= 1 && equip->equipType <= 6) << id;
        // Equipment can name the parts of a recipe and the dark battles where it is found; each
        // part and each battle named has to exist.
        for (const auto& [child, count] : equip->childEquip.entries())
            expectGoods(child, "the recipe of " + id);
        for (const std::string& battle : equip->path)
            EXPECT_TRUE(DarkCopyConfigManager::instance().getBattleInfoByID(battle))
                << id << " in " << battle;
    }
    for (const auto& [id, row] : tables["equip"]["FRAG"].entries())
        expectGoods(row["equipId"].toText(), "fragment " + id);
    for (const auto& [id, row] : tables["frag"].entries())
        expectGoods(row["cardId"].toText(), "fragment " + id);
}

TEST_F(TablesTest, ThePlayerAndTheGuildFindTheirRows) {
    RoleConfigManager& levels = RoleConfigManager::instance();
    EXPECT_EQ(levels.getConfigById("0")->needexp, 0);
    // The experience needed must rise strictly, so two levels with the same number fail.
    for (int level = 1; level < levels.numItem(); ++level) {
        EXPECT_LT(levels.getConfigById(std::to_string(level - 1))->needexp,
                  levels.getConfigById(std::to_string(level))->needexp);
    }
    EXPECT_TRUE(TitleConfigManager::instance().getTitleConfigInfoByKey("0"));
    VipConfigManager& vips = VipConfigManager::instance();
    for (int level = 0; level <= 10; ++level) {
        Ref<VipConfigInfo> vip = vips.getVipConfigByKey(std::to_string(level));
        ASSERT_TRUE(vip);
        expectGoods(vip->cardId, "VIP " + std::to_string(level));
        // The price is asked for at the level's own count, so the price lists must reach as far as
        // the counts in the VIP rows.
        EXPECT_GT(vips.getEnergyPrice(vip->energyCount), 0);
        EXPECT_GT(vips.getPvpPrice(vip->pvpCount), 0);
    }
    TradeConfigManager& guild = TradeConfigManager::instance();
    for (const char* skill : {"str", "com", "int", "skill"}) {
        ASSERT_TRUE(guild.getSkillLvConfig(skill, 0)) << skill;
        // At level 0 a skill has its row but adds nothing.
        EXPECT_EQ(guild.getSkillLvConfig(skill, 0)->skillret[skill], 0);
    }
    for (const auto& [gate, row] : tables["unions"]["UNIONS_RAVIK_TEAM"].entries())
        expectGoods(row["master"].toText(), "gate " + gate);
    EXPECT_LE(guild.getCityInfo().size(), 6u);
    EXPECT_FALSE(PlatformConfigManager::instance().goodsInfoList.isEmpty());
    EXPECT_FALSE(GiftConfigManager::instance().GetInfo().empty());
}

TEST_F(TablesTest, WhatTheServerGivesAwayExists) {
    const std::string folder = std::string(kContent) + "/rules/";
    for (const std::string& name : ::server::disk::list(folder)) {
        auto rules = engine::parseJson(*::server::disk::read(folder + name), name);
        ASSERT_TRUE(rules) << rules.reason();
        expectGifts(*rules, name);
    }
}

TEST_F(TablesTest, EveryTextIsThereOnce) {
    // One set serves all files, so a key repeated in another file is found as well. Lines without
    // = are no entries and are passed over.
    std::set<std::string> keys;
    const std::string folder = std::string(kContent) + "/texts/language/";
    for (const std::string& name : ::server::disk::list(folder)) {
        for (const std::string& line : engine::split(*::server::disk::read(folder + name), "\n")) {
            std::size_t sign = line.find('=');
            EXPECT_TRUE(sign == line.npos || keys.insert(line.substr(0, sign)).second)
                << name << ": " << line;
        }
    }
    // Cuts the header at the opening quote of each code. After X = "9004"; a piece begins with
    // 9004, and the part before the next quote makes the key ERR_9004. Piece 0 is what stands
    // before the first code, so the loop starts at 1.
    std::vector<std::string> codes =
        engine::split(*::server::disk::read(sourcePath("client/net/Codes.h")), " = \"");
    // Guards against a header in another layout, which would leave nothing to compare.
    ASSERT_GT(codes.size(), 100u);
    for (std::size_t i = 1; i < codes.size(); ++i)
        EXPECT_TRUE(keys.contains("ERR_" + codes[i].substr(0, codes[i].find('"')))) << codes[i];
    EXPECT_EQ(LanguageHelper::T("TIPS"), "提示");
    EXPECT_EQ(LanguageHelper::T2("MSGBOX_BAD_NET", 2), "网络不太稳定，正在第2次重试…");
}

TEST(ResultCodes, MeanTheSameOnBothSides) {
    const std::string clients = *::server::disk::read(sourcePath("client/net/Codes.h"));
    int compared = 0;
    for (const std::string& line : engine::split(*::server::disk::read(sourcePath("server/Codes.h")), "\n")) {
        if (line.find(" = \"") == line.npos)
            continue;
        // Compares the text from the start of the line, indentation included, up to the semicolon.
        // A constant must therefore be declared with the same type, name and value in both
        // headers; the client may have more of them than the server.
        EXPECT_NE(clients.find(line.substr(0, line.find(';'))), clients.npos) << line;
        ++compared;
    }
    EXPECT_GT(compared, 0);
}

// A screen that asks for a text nobody wrote would show the key. Chinese keys are their own text.
TEST_F(TablesTest, EveryTextThatTheClientAsksForIsThere) {
    int found = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(sourcePath("client"))) {
        const std::string source = ::server::disk::read(entry.path().string()).value_or("");
        for (const char* call : {"T(\"", "T2(\"", "T3(\""}) {
            const std::vector<std::string> pieces = engine::split(source, call);
            for (std::size_t i = 1; i < pieces.size(); ++i) {
                const std::string key = pieces[i].substr(0, pieces[i].find('"'));
                // Skips functions with longer names that merely end in T, told by the letter or
                // digit before it, and keys that do not begin with a letter or digit, such as
                // Chinese ones or an empty one. The cast is needed because bytes of UTF-8 can be
                // negative as char, which isalnum does not allow.
                if (std::isalnum(pieces[i - 1].back()) || !std::isalnum(static_cast<unsigned char>(key[0])))
                    continue;
                EXPECT_NE(LanguageHelper::T(key), key) << entry.path();
                ++found;
            }
        }
    }
    // Shows that the search found calls at all; a wrong folder would otherwise pass.
    EXPECT_GT(found, 10);
}

} // namespace client
