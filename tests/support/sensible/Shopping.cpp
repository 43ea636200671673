/*
 * Spends pearls and souls and takes the free draws. The functions look at the current offers, then
 * choose by price and by what he holds. Purchases from the store go through buy(), which credits
 * the goods and counts them in the session's boughtToday; isWithinLimit() reads that count, so it
 * must be emptied when a new day begins.
 */
#include "tests/support/sensible/Shopping.h"

#include <algorithm>

#include "client/managers/SuitInfoManager.h"
#include "client/module/MysteryShopModule.h"
#include "client/module/ShopModule.h"
#include "client/module/SummonModule.h"
#include "client/module/UserModule.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/mysteryShop/Purchase.h"
#include "client/subsys/shop/EnergyPurchase.h"
#include "client/subsys/summon/Prices.h"
#include "client/subsys/summon/SummonTypeEnum.h"
#include "client/subsys/upgrade/Spending.h"

namespace client::sensible {

namespace {

constexpr int kWholeList = 50;
constexpr int kCheapEnergy = 20;
constexpr int kRichness = 10;    // With so many times a price, he pays it without thinking.
constexpr int kPearlsKept = 300; // For smelting and materials.
constexpr int kCards = 1;        // The kind of draw, and its pool.

Value wares(Session& session) {
    return session.ask(&ShopModule::GetStorePageData, 1, kWholeList)["list"];
}

void buy(Session& session, const Value& ware, int count) {
    const Value reply = session.await(
        [&](OnReply done) { ShopModule::instance().BuyStore(ware["id"].toText(), count, done); });
    GoodsHelper::getGoods(reply["shop"]);
    session.memory.boughtToday[ware["id"].toText()] += count;
}

// Only the ware's description names its daily limit.
bool isWithinLimit(Session& session, const Value& ware, int count) {
    constexpr std::string_view kLimit = "每日限购";
    const std::string words = ware["des"].toText();
    const std::size_t place = words.find(kLimit);
    // With a limit of 5 and 3 bought, two more pass and three don't. Without the phrase there is
    // no limit; with it, a number must come next, or stoi throws.
    return place == words.npos || session.memory.boughtToday[ware["id"].toText()] + count <=
                                      std::stoi(words.substr(place + kLimit.size()));
}

} // namespace

void buyEnergy(Session& session) {
    const int price = shop::nextEnergyPrice().value_or(0);
    // A price of 20 asks for just 20 pearls in hand, but one of 21 for 210.
    if (user().energy < user().maxEnergy() && shop::energyPurchasesLeft() > 0 &&
        user().paygold() >= (price <= kCheapEnergy ? price : price * kRichness))
        session.await([](OnReply done) { UserModule::instance().BuyEnergy(done); });
}

bool buyMaterials(Session& session, const Value& needs) {
    const ItemStore& store = SuitInfoManager::instance();
    if (upgrade::holds(store, needs))
        return true;
    const Value all = wares(session);
    const auto lack = [&](const Value& ware) {
        return std::max(needs[ware["cardId"].toText()].toInt() - store.getItem(ware["cardId"].toText()), 0);
    };
    int price = 0;
    for (const Value& ware : all.items())
        price += lack(ware) * ware["price"].toInt();
    for (const Value& ware : all.items()) {
        // The price is what the whole list still costs. If 2 at 30 and 1 at 50 are missing, he
        // starts only with 110, so that he doesn't run out of pearls halfway.
        if (lack(ware) > 0 && price <= user().paygold() && isWithinLimit(session, ware, lack(ware))) {
            // Must come before the purchase: once the goods are credited, nothing is lacking and
            // nothing would be taken off.
            price -= lack(ware) * ware["price"].toInt();
            buy(session, ware, lack(ware));
        }
    }
    // Asked again, because a ware past its limit or a material not on sale leaves the needs open.
    return upgrade::holds(store, needs);
}

void buyTrifle(Session& session) {
    const Value all = wares(session);
    const Value cheapest =
        std::ranges::min(all.items(), {}, [](const Value& ware) { return ware["price"].toInt(); });
    if (cheapest["price"].toInt() <= user().paygold())
        buy(session, cheapest, 1);
}

void visitMerchant(Session& session) {
    const Value stall = session.ask(&MysteryShopModule::GetShopData, 1, kWholeList, "0");
    for (const Value& entry : stall["shop"].items()) {
        const auto offer = mysteryShop::ItemData::of(entry);
        // Experience costs silver only. Some silver is kept for cards, which cost both kinds of souls.
        const int silverKept = offer.goldSoul > 0 ? 0 : 3 * held("gold");
        // With 5 gold held, an offer for 10 silver alone needs 25, as 15 are kept; one that costs
        // gold needs just its own price. The holdings are read anew for each entry, since the one
        // before may have cost some.
        if (offer.buyType == offer.kForSouls && offer.canBuyCount > 0 && offer.goldSoul <= held("gold") &&
            offer.silverSoul + silverKept <= held("silver") && chart::checkRoomInBag())
            session.await([&](OnReply done) { mysteryShop::purchase(offer, done); });
    }
}

void draw(Session& session) {
    using namespace summon::SummonTypeEnum;
    const Value hall = session.ask(&SummonModule::SyncSummonEnter);
    if (hall["commonTime"] == 0)
        session.gain("reward", &SummonModule::EquipSummon, 1, FREE);
    if (hall["rareTime"] == 0)
        session.gain("reward", &SummonModule::EquipSummon, 2, FREE);
    const int price = summon::Prices(hall["summonConfig"], kCards).ten.diamonds;
    // If ten cards cost 1000, he needs 1300.
    if (user().paygold() >= price + kPearlsKept && chart::checkRoomInBag())
        session.gain("f", &SummonModule::SyncSummon, kCards, DRAW_10);
}

} // namespace client::sensible
