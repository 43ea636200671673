/*
 * Lets a player fight the day's boss in chains: one try opens a chain, and paid revivals add
 * further fights to it. Each command builds a Hunt over the player's saved state, so a chain lasts
 * from one command to the next as "run". attack adds damage to it, choose either pays for another
 * fight or ends it, and endChain turns the total into a reward. A chain that the player leaves
 * open is settled by mail at login, on the next look at the boss or before a new chain starts.
 */
#include <algorithm>
#include <string_view>

#include "server/Commands.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "server/Player.h"
#include "server/World.h"
#include "server/activities/Activity.h"
#include "server/activities/Boss.h"
#include "server/battle/Battle.h"
#include "server/battle/Lineups.h"

namespace server {

namespace {

constexpr int kSettle = 1, kDiamonds = 2, kCoins = 3; // What a player may choose after a fight.

// A player's part in the hunt. A chain of fights is kept as "run": {"hurt", "revives", "isWin"}, and "paid",
// the price of a revival whose fight is still to come.
class Hunt {
public:
    Hunt(Player& player, Call& call)
        : m_player(player),
          m_call(call),
          m_activity(call.world, player, "boss"),
          m_rules(m_activity.rules()),
          m_state(m_activity.state()),
          m_boss(call, m_rules) {}

    Value look() {
        m_activity.needLevel();
        // An open chain is settled before the state is shown, so the reply describes a hunt
        // without one.
        mailLeftChain();
        // listHurts compares this with today to tell the client that the day has changed since the
        // last look.
        m_state.set("seenDay", m_call.world.today());
        Value info = m_boss.standing(m_player);
        // "r" is the key of a reply's result code and has no place in the nested info.
        info.remove("r");
        const Value terms = Value::object({{"laveEnterFbNums", m_activity.triesLeft()},
                                           {"energy", m_rules["energy"]},
                                           {"fightprice", m_rules["inspire"]["coins"]},
                                           {"bossId", m_boss.card()},
                                           {"bossName", m_call.world.tables["ci"][m_boss.card()]["name"]},
                                           {"isFight", m_state.has("isInspired") ? 1 : 0},
                                           {"goldpoint", m_rules["reviveDiamonds"]},
                                           {"gamepoint", m_rules["reviveCoins"]},
                                           {"bgId", m_rules["land"]}});
        for (const auto& [key, value] : terms.entries())
            info.set(key, value);
        return done({{"curFbInfo", info}});
    }

    Value listHurts() {
        Value reply = m_boss.standing(m_player);
        reply.set("isNextDay", m_state["seenDay"] != m_call.world.today());
        return reply;
    }

    Value inspire() {
        needLivingBoss();
        if (m_activity.triesLeft() <= 0)
            throw Refusal(Codes::ERR_NO_LEFTTIMES);
        // Inspiration is bought once and holds for every fight of a chain, until endChain removes
        // it.
        if (m_state.has("isInspired"))
            throw Refusal(Codes::ERR_BOSS_FIGHT_MUTI);
        pay(m_player, "gamepoint", m_rules["inspire"]["coins"].toInt());
        m_state.set("isInspired", true);
        return done();
    }

    Value attack() {
        needLivingBoss();
        // A paid revival carries the open chain on. Without one this is a new chain, which costs a
        // try and energy.
        const bool isFirst = !m_state["run"].has("paid");
        if (isFirst)
            beginChain();
        battle::Side team = battle::sideOf(m_call.world, m_player);
        if (m_state.has("isInspired"))
            team.boost(battle::Bonus::read(m_rules["inspire"]["bonus"]));
        const battle::Outcome outcome =
            battle::fight(m_call.world, team, m_boss.side(m_call.world.levelOf(m_player)),
                          {.land = m_rules["land"].toText(), .mustDefeatAll = true});
        m_boss.hurt(m_player, outcome.damage, outcome.upper.health());
        Value run = m_state["run"];
        // The revival has now been used. Left in place, its price would be refunded by endChain
        // and the next attack would pass for a revival.
        run.remove("paid");
        // Damage adds up over the chain, so fights of 300 and 200 make 500, while "isWin" tells of
        // the latest fight only.
        run.set("hurt", run["hurt"].toInt64() + outcome.damage);
        run.set("isWin", outcome.isWon);
        return done({{"isFirst", isFirst},
                     {"recid", outcome.recordId},
                     {"isWin", outcome.isWon ? 1 : 0},
                     {"curHurt", outcome.damage},
                     {"totalhurts", m_boss.hurtBy(m_player)},
                     {"laveinFbNums", run["revives"]}});
    }

    Value choose() {
        const int choice = m_call.params[0].toInt();
        Value run = m_state["run"];
        if (!run.isObject())
            throw Refusal(Codes::ERR_PLAYER_NOT_IN_MATCH);
        // One revival is already paid for and not yet fought, so a second cannot be bought.
        // Settling is still allowed and returns the price.
        if (choice != kSettle && run.has("paid"))
            throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
        // When a revival is not possible, the chain ends as well, and its reward is given.
        const std::string_view code = choice == kSettle ? Codes::DONE : obstacle(run);
        // The code tells the client why the chain ended: DONE for its own choice, else the
        // obstacle to a revival.
        if (choice == kSettle || code != Codes::DONE)
            return Value::object({{"r", code}, {"reward", give(m_call.world, m_player, endChain())}});
        const int price = m_rules[choice == kDiamonds ? "reviveDiamonds" : "reviveCoins"].toInt();
        const Value paid = choice == kDiamonds ? asPaidGold(price) : goodsOf("user", "gamepoint", price);
        take(m_player, paid);
        // What was taken is kept as goods, so that endChain can hand back exactly the same if the
        // fight never comes.
        run.set("paid", paid);
        run.set("revives", run["revives"].toInt() - 1);
        return done();
    }

    // Does nothing without an open chain, so it can be called at any time; endChain removes the
    // run, so no chain is mailed twice.
    void mailLeftChain() {
        if (m_state.has("run"))
            sendMail(m_call.world, m_player, {.text = m_rules["mail"].toText(), .goods = endChain()});
    }

private:
    void needLivingBoss() const {
        m_activity.needOpen();
        if (m_boss.health() == 0)
            throw Refusal(Codes::ERR_BOSS_DEADED);
    }

    // Vouchers are spent first. Both amounts are kept, so that a refund returns the same currencies.
    Value asPaidGold(std::int64_t price) const {
        // With a price of 50 and 30 vouchers, 30 are taken as "point" and the other 20 as
        // "goldpoint".
        const std::int64_t vouchers = std::min(price, m_player.amount("point"));
        Value goods = Value::object();
        addGoods(goods, goodsOf("user", "point", vouchers));
        addGoods(goods, goodsOf("user", "goldpoint", price - vouchers));
        return goods;
    }

    // Gives the first reason against a revival, or DONE when there is none. It returns the code
    // instead of throwing, because choose must still pay out the chain.
    std::string_view obstacle(const Value& run) const {
        if (!m_activity.isInHours())
            return Codes::ERR_NOT_IN_MATCH_TIME;
        if (m_boss.health() == 0)
            return Codes::ERR_BOSS_DEADED;
        return run["revives"].toInt() > 0 ? Codes::DONE : Codes::ERR_INVITE_NUMBER_IS_MAX;
    }

    void beginChain() {
        // Must come first: setting the new "run" below would overwrite an open one, and its reward
        // would be lost.
        mailLeftChain();
        // The try and the room in the bag are checked before any energy is spent, and the try is
        // used up only after the energy is paid.
        m_activity.needTry();
        needRoomInBag(m_call.world, m_player);
        pay(m_player, "energy", m_rules["energy"].toInt());
        m_activity.useTry();
        m_state.set("run", Value::object({{"hurt", 0}, {"revives", m_rules["revives"]}}));
        m_call.did(Deeds::kBossFought);
    }

    // Returns what the chain has earned, and the price of a revival that was never used.
    Value endChain() {
        const Value run = m_state["run"];
        const std::int64_t hurt = run["hurt"].toInt64();
        // Whole division, plus one in any case: 2500 damage at 1000 a coin gives 1 + 2 = 3, and a
        // chain without damage still gives 1.
        Value goods = goodsOf("user", "gamepoint", 1 + hurt / m_rules["hurtACoin"].toInt());
        addGoods(goods, goodsOf("other", "silver", 1 + hurt / m_rules["hurtASoul"].toInt()));
        if (run["isWin"].isTrue())
            addGoods(goods, m_rules["killReward"]);
        // "paid" is there only while a bought revival has not been fought.
        addGoods(goods, run["paid"]);
        m_state.remove("run");
        // The next chain must be inspired anew.
        m_state.remove("isInspired");
        return goods;
    }

    Player& m_player;
    Call& m_call;
    // The order of these members matters: the rules and the state are taken from the activity, and
    // the boss is built from the rules, so each must be declared after what it uses.
    Activity m_activity;
    Value m_rules;
    Value m_state;
    Boss m_boss;
};

// Each day's beast once, as soon as the player can hunt it.
void announce(Player& player, Call& call) {
    Activity hunt(call.world, player, "boss");
    // Outside the hours or below the level nothing is marked, so a later batch of the same day
    // tries again.
    if (player.told()["boss"] == call.world.today() || !hunt.isInHours() ||
        call.world.levelOf(player) < hunt.rules()["level"].toInt())
        return;
    // Marked before the tries and the boss's health are looked at, so a player with no tries left,
    // or one who finds the beast dead, is not checked again that day.
    player.told().set("boss", call.world.today());
    if (hunt.triesLeft() > 0 && Boss(call, hunt.rules()).health() > 0)
        call.push("NO_ACTIVE", Value::object({{"boss", 1}}));
}

} // namespace

void addBossHunt(Commands& commands) {
    commands.add("ACT_BOSS", [](Player& player, Call& call) { return Hunt(player, call).look(); });
    commands.add("ACT_DISPLAYLIST", [](Player& player, Call& call) { return Hunt(player, call).listHurts(); },
                 {param::oneOf("1", "2")});
    commands.add("ACT_CLICK", [](Player& player, Call& call) { return Hunt(player, call).inspire(); });
    commands.add("ACT_BOSSFIGHT", [](Player& player, Call& call) { return Hunt(player, call).attack(); });
    commands.add("ACT_SELECT", [](Player& player, Call& call) { return Hunt(player, call).choose(); },
                 {param::oneOf(kSettle, kDiamonds, kCoins)});
    // Covers a player who left in the middle of a chain and might never open the hunt again.
    commands.atLogin([](Player& player, Call& call) { Hunt(player, call).mailLeftChain(); });
    commands.beforeBatch(announce);
}

} // namespace server
