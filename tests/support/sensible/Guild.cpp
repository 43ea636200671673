/*
 * Handles life in a guild: joining one, giving to it, spending its currency and fighting for it.
 * Without a guild he can only apply; everything else depends on tradeId being set. Each visit asks
 * the server for the current state first and acts on the reply, so little is remembered in
 * between. Service, fights and the city war are separate entries that can be called independently.
 */
#include "tests/support/sensible/Guild.h"

#include <algorithm>

#include "client/configs/TradeConfigManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/rewardTask/RewardTaskData.h"
#include "client/subsys/trade/technology/TechnologyData.h"
#include "client/utils/data/GoodsTypeEnum.h"
#include "tests/support/sensible/Team.h"

namespace client::sensible {

namespace {

constexpr int kWholeList = 50;
constexpr int kInDiamonds = 1;
constexpr int kDonation = 10; // Pearls a visit.
constexpr int kDonationsAPearl = 2;
constexpr int kEnterTheWar = 1; // The button that a city offers.
// Order matters: the first skills get the slots when there are fewer slots than skills.
constexpr std::string_view kSkillsByWorth[] = {"str", "com", "int", "skill"};
constexpr std::string_view kCoinsPicture = "50000004";

void apply(Session& session) {
    const Value guilds = session.ask(&TradeModule::InitTradeData, 0, kWholeList);
    for (const Value& guild : guilds["list"].items()) {
        // Applies to the first guild with a free place and stops there, so one visit sends at most
        // one application.
        if (guild["unionsMembers"].toInt() < guild["unionsMaxMember"].toInt()) {
            session.ask(&TradeModule::ApplyTrade, guild["unionsId"].toText());
            return;
        }
    }
}

void donate(Session& session) {
    // The allowance is counted in donation points, 2 to a pearl. He gives all 10 pearls or none:
    // 25 points allow 12 pearls, which is enough, but 19 allow only 9.
    const int left =
        session.ask(&TradeModule::getPersonalDoantionInfo)["donation"].toInt() / kDonationsAPearl;
    if (std::min(left, user().paygold()) >= kDonation)
        session.gain("reward", &TradeModule::Donate, Value(kInDiamonds), Value(kDonation));
}

void pickSkills(Session& session) {
    // A slot opens with each threshold that his donations have reached. With thresholds of 100,
    // 500 and 1000, a total of 600 gives 2 slots, which go to the first skills above level 0.
    const trade::TechnologyData research(session.ask(&TradeModule::GetTechnologyInfo));
    const auto slots =
        std::ranges::count_if(TradeConfigManager::instance().getPerLvDonationConfig().items(),
                              [&](const Value& need) { return need.toInt() <= research.personalDonate; });
    Value keys = Value::list();
    for (std::string_view key : kSkillsByWorth) {
        const auto skill = std::ranges::find(research.skills, key, &trade::TechnologyData::Skill::key);
        if (std::ssize(keys.items()) < slots && skill->level > 0)
            keys.append(key);
    }
    // Saved only when more skills can be set than now; an equal number is left as it is.
    if (keys.size() > user().personSkills.size())
        session.ask(&TradeModule::SaveMatch, keys);
}

// The fragments of a member who lacks stars, else coins.
void shopAtBank(Session& session) {
    TradeInfoManager& store = TradeInfoManager::instance();
    const Value bank = session.ask(&TradeModule::getTradeBankInfo, 0, kWholeList);
    const auto isWanted = [](const Value& offer) {
        return std::ranges::any_of(members(), [&](const Ref<CardInfo>& card) {
            // A fragment's picture is the card's id with its first digit changed to 9: card 20012
            // matches 90012.
            return card->starLv < CardInfo::starLimit &&
                   offer["itemIcon"].toText() == "9" + card->sourceID.substr(1);
        });
    };
    // Decided once for the whole list. If a single offer suits a member, coins are passed over,
    // whether or not he can afford that offer.
    const bool wantsFragments = std::ranges::any_of(bank["list"].items(), isWanted);
    for (const Value& offer : bank["list"].items()) {
        if (wantsFragments ? !isWanted(offer) : offer["itemIcon"].toText() != kCoinsPicture)
            continue;
        const int price = offer["itemConsume"].toInt();
        for (int left = offer["exchangeNum"].toInt() - offer["buyNum"].toInt();
             left > 0 && store.getItem(GoodsTypeEnum::UNIONS_GOLD) >= price; --left) {
            session.gain("reward", &TradeModule::tradeBackBuyItem, offer["itemID"].toText());
            // The loop reads this count to see whether he can pay again, so the price has to be
            // taken off after each purchase.
            store.removeItem(GoodsTypeEnum::UNIONS_GOLD, price);
        }
    }
}

void huntBounty(Session& session) {
    const trade::RewardTaskInitData bounty(session.ask(&TradeModule::RewardTaskInit)["info"]);
    // The first fight needs a try left and no waiting time; after that, each fight's own reply
    // tells whether the run goes on.
    for (bool goesOn = bounty.laveNums > 0 && bounty.laveTime <= 0; goesOn;) {
        const trade::RewardTaskFightData fight(session.gain("reward", &TradeModule::rewardTaskFight));
        session.countFight(fight.isWin);
        goesOn = !fight.endsRun();
    }
}

// Challenges the last guild of the ranking. He never looks at the outcome.
void challenge(Session& session) {
    const Value state = session.ask(&TradeModule::GetTradeFight)["baseinfo"];
    // Either timer still running rules out a challenge.
    if (state["challengeLeaveTime"].toInt() > 0 || state["tradeOpenLeaveTime"].toInt() > 0)
        return;
    const Value targets = session.ask(&TradeModule::GetTradeChallengeData, 0, kWholeList)["list"];
    session.ask(&TradeModule::TradeChallegeChallege, targets.items().back()["unionsId"].toText());
}

} // namespace

void serveGuild(Session& session) {
    if (!session.habits.joinsGuild)
        return;
    if (user().tradeId.empty())
        return apply(session);
    // The donation comes first, as pickSkills then asks for the new total and may find another
    // slot open.
    donate(session);
    pickSkills(session);
    shopAtBank(session);
}

void fightForGuild(Session& session) {
    if (user().tradeId.empty())
        return;
    huntBounty(session);
    challenge(session);
}

void goToCityWar(Session& session) {
    if (user().tradeId.empty())
        return;
    const Value war = session.ask(&TradeModule::InitCityData);
    // The reward is collected before the tests below, so it doesn't depend on whether he can sign
    // up.
    if (war["mycity"]["canget"].isTrue())
        session.gain("reward", &TradeModule::GetCityReward, war["mycity"]["id"].toText());
    const std::string city = war["signgeCity"].toText();
    // A negative number means no city to sign up for, and the server isn't asked about it.
    if (war["signgeCity"].toInt() < 0 ||
        session.ask(&TradeModule::GetCityInfo, city)["acttype"] != kEnterTheWar)
        return;
    // Signs up only while the war has not ended and there are battles to enter.
    if (const Value battles = session.ask(&TradeModule::GetEnterData, city);
        battles["end"] == 0 && !battles["data"].isEmpty())
        session.ask(&TradeModule::SignList, city);
}

} // namespace client::sensible
