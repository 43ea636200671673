#include "tests/support/sensible/Errands.h"

#include <algorithm>

#include "tests/support/sensible/Growing.h"

namespace server::sensible {

namespace {

constexpr int kWholeList = 50;
constexpr int kArenaFightsAVisit = 3;
constexpr int kDonation = 10; // Pearls a day.
constexpr int kGuildLevel = 25;

bool hasLevelFor(Session& session, std::string_view activity) {
    return session.level() >= session.rules("activities")[activity]["level"].toInt();
}

void claimReady(Session& session, const Value& entries, std::string_view kind) {
    for (const Value& entry : entries.items()) {
        if (entry["status"] == "ready")
            session.ask("GS_GET", Value::list({entry["id"], kind}));
    }
}

Value giftPage(Session& session, std::string_view key) {
    return session.ask("GS_ENTER", Value::list({key, 0, kWholeList}))["ret"];
}

void claimGifts(Session& session) {
    if (session.player().amount("logintips") > 0)
        claimReady(session, giftPage(session, "login30")["list"], "3");
    if (session.player().amount("vipGifts") > 0)
        session.ask("GS_GET_VIP");
    if (session.player().data("online")["due"].toInt64() <= session.world().now())
        session.ask("ACTIVATE_ONLINE");
    if (session.player().amount("gifttips") == 0)
        return;
    claimReady(session, Value::list({giftPage(session, "bread")}), "1");
    const Value events = session.ask("GS_INIT")["info"];
    for (const auto& [key, event] : events.entries()) {
        if (event["isOpen"].isTrue() && key != "day" && session.rules("goals").has(key))
            claimReady(session, giftPage(session, key)["list"], "1");
    }
}

void claimTitles(Session& session) {
    const Player& player = session.player();
    const auto next = [&] { return session.table("ti")[player.amount("titlelv") + 1]; };
    while (next().isObject() && player.amount("exploit") >= next()["needvalue"].toInt())
        session.ask("TT_TITLE");
    if (session.ask("TT_TITLEINIT")["isReward"] == "1")
        session.ask("TT_TITLEREWARD", Value::list({"1"}));
}

// The member with the fewest stars may come back with a soul.
void attendTrial(Session& session) {
    const Value info = session.ask("ACT_RAVIKINFO");
    const bool isOver = info["lastFBInfo"]["laveTime"] == 0;
    if (isOver)
        session.ask("ACT_RAVIKREWARD");
    if ((info.has("lastFBInfo") && !isOver) || info["laveNums"].toInt() <= int{isOver})
        return;
    std::vector<OwnedCard> members = membersOf(session);
    std::erase_if(members, [&](const OwnedCard& card) {
        return !info["cardUseInfo"].has(card.row(session.world().tables)["color"].toText());
    });
    if (!members.empty())
        session.ask("ACT_SELECTCARD",
                    Value::list({std::ranges::min(members, {}, &OwnedCard::star).source()}));
}

void fightInArena(Session& session) {
    for (int fight = 0; fight < kArenaFightsAVisit; ++fight) {
        const Value arena = session.ask("P_ENTER");
        const Value own = arena["i"];
        if (own["reward"] == 0)
            session.ask("P_REWARD");
        Value weakest;
        for (const Value& rival : arena["f"].items()) {
            if (rival["rank"].toInt() < own["rank"].toInt() &&
                (weakest.isNull() || rival["power"].toInt() < weakest["power"].toInt()))
                weakest = rival;
        }
        if (weakest.isNull() || own["cd"].toInt() > 0 || own["leftchallege"].toInt() == 0)
            return;
        const Value reply = session.ask("P_FIGHT", Value::list({weakest["rank"], weakest["uid"]}));
        session.countFight(reply["f"]["result"] == "win");
    }
}

// The highest that is meant for his level.
void climbTower(Session& session) {
    const Value offers = session.ask("ACT_FBINFO")["FbInfo"];
    std::string chosen;
    for (const auto& [id, tower] : session.rules("activities")["towers"]["levels"].entries()) {
        if (tower["level"].toInt() <= session.level())
            chosen = id;
    }
    if (offers[chosen]["laveNums"].toInt() == 0 || offers[chosen]["energy"].toInt() > session.energy())
        return;
    do
        session.countFight(session.ask("ACT_FIGHT", Value::list({chosen}))["isWin"].isTrue());
    while (session.ask("ACT_REWARD")["r"] == Codes::ERR_TASK_NOT_FINISH);
}

// Nobody expects to win this alone: it counts as no fight.
void huntBoss(Session& session) {
    const Value hunt = session.ask("ACT_BOSS")["curFbInfo"];
    if (hunt["laveEnterFbNums"].toInt() == 0 || hunt["energy"].toInt() > session.energy() ||
        hunt["bossAmary"] == 0)
        return;
    session.ask("ACT_BOSSFIGHT");
    session.ask("ACT_SELECT", Value::list({1}));
}

void spendSouls(Session& session) {
    const Value stall = session.ask("ACT_SHOP", Value::list({0, kWholeList, "0"}));
    for (const Value& offer : stall["shop"].items()) {
        if (offer["buyType"] == "1" && offer["laveNums"].toInt() > 0 &&
            offer["goldNums"].toInt() <= session.held("other", "gold") &&
            offer["silverNums"].toInt() <= session.held("other", "silver"))
            session.ask("ACT_BUY", Value::list({offer["NO"]}));
    }
}

void serveGuild(Session& session) {
    if (session.player().figure("unionsId").isTrue()) {
        if (session.pearls() >= kDonation &&
            session.ask("UNIONS_DONATIONS_INIT")["donation"].toInt() >= 2 * kDonation)
            session.ask("UNIONS_DONATIONS", Value::list({0, kDonation}));
        return;
    }
    const Value guilds = session.ask("UNIONS_INIT", Value::list({0, kWholeList}));
    for (const Value& guild : guilds["list"].items()) {
        if (guild["unionsMembers"].toInt() < guild["unionsMaxMember"].toInt()) {
            session.ask("UNIONS_APPLY", Value::list({guild["unionsId"]}));
            return;
        }
    }
}

} // namespace

void claimRewards(Session& session) {
    claimGifts(session);
    for (std::string_view list : {"day", "glow"}) {
        if (session.player().amount("tasktips") > 0)
            claimReady(session, session.ask("TASK_ENTER", Value::list({list, 0, kWholeList}))["list"], "2");
    }
    claimTitles(session);
}

void summon(Session& session) {
    constexpr int kFree = 0, kOne = 1, kCards = 1;
    const Value hall = session.ask("S_ENTERSUMMON");
    if (hall["commonTime"] == 0)
        session.ask("S_EQUIP", Value::list({1, kFree}));
    if (hall["rareTime"] == 0)
        session.ask("S_EQUIP", Value::list({2, kFree}));
    while (session.pearls() >= hall["summonConfig"]["1"]["one"]["user"]["paygold"].toInt())
        session.ask("S_SUMMON", Value::list({kCards, kOne}));
}

void takePart(Session& session) {
    using Errand = void (*)(Session&);
    constexpr std::pair<std::string_view, Errand> kActivities[] = {{"trial", attendTrial},
                                                                   {"arena", fightInArena},
                                                                   {"towers", climbTower},
                                                                   {"boss", huntBoss},
                                                                   {"mysteryShop", spendSouls}};
    for (const auto& [name, attend] : kActivities) {
        if (hasLevelFor(session, name))
            attend(session);
    }
    if (session.level() >= kGuildLevel)
        serveGuild(session);
}

} // namespace server::sensible
