/*
 * Compares what the client shows of a player with what the server keeps, and collects every
 * mismatch in a map from a name to both values. Goods, figures, cards and team each have their own
 * comparison, and all of them write into the same map through `compare`. `lastingDifferences`
 * repeats the whole comparison for a while, so that a reply still on its way does not count as a
 * mismatch.
 */
#include "tests/support/Books.h"

#include "client/managers/CardInfoManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/net/Connecter.h"
#include "engine/base/Json.h"
#include "server/Player.h"

namespace client {

namespace {

using Differences = std::map<std::string, std::string>;

// The longest that `lastingDifferences` waits for the two sides to agree.
constexpr double kSettleSeconds = 3;

// The client's name, and the server's.
constexpr std::pair<std::string_view, std::string_view> kFigures[] = {
    {"gamePoint", "gamepoint"},
    {"goldPoint", "goldpoint"},
    {"point", "point"},
    {"exp", "exp"},
    {"energy", "energy"},
    {"exploit", "exploit"},
    {"titlelv", "titlelv"},
    {"vipLv", "vipLv"},
    {"beetle", "beetle"},
    {"energyBuyCount", "energyBuyNums"},
    {"isHaveVipReward", "vipGifts"},
    {"logintips", "logintips"},
};

// Both values have the same type by the time they come here, so callers convert the server's value
// first. An equal pair leaves no entry.
template <class T>
void compare(Differences& found, const std::string& what, const T& here, const T& there) {
    if (here != there)
        found[what] = Value(here).toText() + " here, " + Value(there).toText() + " on the server";
}

// Walks the ids of both sides, so that goods listed by only one of them are found too. An id that
// both list is compared twice, but lands on the same key.
void compareGoods(Differences& found, server::Player& kept) {
    for (const auto& [section, store] : storesBySection()) {
        const Value theirs = kept.store(section);
        for (const Value& side : {store->GetInfo(), theirs}) {
            for (const auto& [id, count] : side.entries())
                compare(found, section + ' ' + id, store->getItem(id), theirs[id].toInt());
        }
    }
}

// Puts all that can grow on a card into one text, so that a single comparison covers it and a
// mismatch shows both states.
std::string growthOf(const CardInfo& card) {
    // Only filled places are written, under their number. Empty ones therefore match however each
    // side stores them, and so do lists of different length.
    Value worn = Value::object();
    for (int slot = 0; slot < static_cast<int>(card.equips.size()); ++slot) {
        if (card.equips[slot].isTrue())
            worn.set(std::to_string(slot), card.equips[slot].toText());
    }
    return engine::writeJson(Value::list({card.exp, card.starLv, card.lvLimit, card.train_str, card.train_int,
                                          card.train_com, card.equipColor, worn}));
}

// The server's raw card goes through the client's own `CardInfo`, so both sides are read by the
// same rules. It gets a deep copy and shares nothing with the server's data. Cards that the client
// does not know are passed over.
void compareCards(Differences& found, server::Player& kept) {
    const Value cards = kept.cards();
    for (const auto& [source, array] : cards.entries()) {
        if (const Ref<CardInfo> known = CardInfoManager::GetCardInfo(source))
            compare(found, "card " + source, growthOf(*known), growthOf(*make<CardInfo>(array.deepCopy())));
    }
}

void compareTeam(Differences& found, server::Player& kept) {
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    // An empty place becomes an empty text, which is how the server writes it.
    auto idOf = [](const Ref<CardInfo>& card) { return card ? card->sourceID : ""; };
    for (int slot = 0; slot < TeamInfo::kSlots; ++slot) {
        compare(found, "team slot " + std::to_string(slot), idOf(team->mebers()[slot]),
                kept.team()["members"][slot].toText());
    }
    compare(found, "captain", idOf(team->master()), kept.team()["master"].toText());
}

} // namespace

std::vector<std::pair<std::string, const ItemStore*>> storesBySection() {
    return {
        {"item", &BagModule::instance()},
        {"frag", &FragInfoManager::instance()},
        {"suit", &SuitInfoManager::instance()},
        {"other", &GoodsExpandInfoManager::instance()},
        {"unions", &TradeInfoManager::instance()},
        {"equip", &EquipInfoManager::instance()},
        {"equip_frag", &EquipFragInfoManager::instance()},
    };
}

Differences differencesFromServer(PlayDriver& player) {
    if (!UserInfoManager::s_user())
        return {};
    // Has to be a named object, as `differencesFrom` takes a reference that it may change through.
    server::Player kept = player.onServer();
    return differencesFrom(kept);
}

Differences lastingDifferences(PlayDriver& player, const Differences& known) {
    if (differencesFromServer(player).contains("energy")) // The server adds it only when somebody asks.
        Connecter::instance().Send("KEEP");
    const auto news = [&] {
        Differences differences = differencesFromServer(player);
        // Known differences are dropped by name alone, so one whose values have changed in the
        // meantime stays out as well.
        std::erase_if(differences, [&](const auto& entry) { return known.contains(entry.first); });
        return differences;
    };
    // Ends early once nothing is left. Whether time ran out does not matter here, because the last
    // comparison is returned either way.
    player.waitFor([&] { return news().empty(); }, kSettleSeconds);
    return news();
}

// Needs a logged-in user; `differencesFromServer` checks that before it calls this.
Differences differencesFrom(server::Player& kept) {
    Differences found;
    const Ref<UserInfo> user = UserInfoManager::s_user();
    // Entries carry the server's name, which is what the look for "energy" above relies on. The
    // client's names must be ones that `find` knows, since its result is used at once.
    for (const auto& [ours, theirs] : kFigures)
        compare(found, std::string(theirs), user->find(ours)->toInt64(), kept.amount(theirs));
    compareGoods(found, kept);
    compareCards(found, kept);
    compareTeam(found, kept);
    return found;
}

} // namespace client
