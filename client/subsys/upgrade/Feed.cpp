/*
 * Chooses what to feed a card and turns a choice into experience, ids or counts. The automatic
 * choice first filters and sorts the bag, then fetches the missing records of owned cards one by
 * one before handing over the feed.
 */
#include "client/subsys/upgrade/Feed.h"

#include <algorithm>
#include <tuple>

#include "client/configs/CardConfigManager.h"
#include "client/configs/CardExpConfig.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"

namespace client::upgrade {

namespace {

using selectCardPanel::Picked;

constexpr int kLeastPreciousColor = 3;

// An id without a row counts as colour 3, which keeps it out of the automatic feed.
int colorOf(const std::string& id) {
    const Ref<CardConfigInfo> row = CardConfigManager::instance().getCardConfigBySourceID(id);
    return row ? row->color : kLeastPreciousColor;
}

Feed cheapestInBag(std::string_view targetId) {
    const selectCardPanel::SourceIds busy = busyCards();
    const Value bag = BagModule::instance().GetItems();
    Feed feed;
    for (const auto& [id, count] : bag.entries()) {
        const bool isCheap = CardConfigManager::isExpCard(id) || colorOf(id) < kLeastPreciousColor;
        // A stack adds at most six entries, since more could never be used, and a negative count
        // adds none.
        if (isCheap && id != targetId && std::ranges::count(busy, id) == 0)
            feed.insert(feed.end(), std::clamp(count.toInt(), 0, kMostFeed), Picked{id, nullptr});
    }
    // False sorts before true: experience cards come first, then lower colours, and within a
    // colour the ids that aren't Raviks. Equal entries keep the bag's order. The cut to six must
    // come after this, or cheaper entries could be lost.
    std::ranges::stable_sort(feed, {}, [](const Picked& entry) {
        const std::string& id = entry.sourceId;
        return std::tuple(!CardConfigManager::isExpCard(id), colorOf(id), CardInfoManager::IsRavikById(id));
    });
    feed.resize(std::min<std::size_t>(feed.size(), kMostFeed));
    return feed;
}

// Finds the first Ravik without a record, requests it and calls itself with the filled copy. If
// none is missing, `done` runs before this returns, so callers can't count on a delay.
void fetchRecords(Feed feed, std::function<void(const Feed&)> done) {
    const auto bare = std::ranges::find_if(feed, [](const Picked& entry) {
        return CardInfoManager::IsRavikById(entry.sourceId) && !entry.card;
    });
    if (bare == feed.end()) {
        done(feed);
        return;
    }
    CardInfoManager::SyncGetCardInfo(bare->sourceId,
                                     [feed, done, index = bare - feed.begin()](const Ref<CardInfo>& card) {
                                         Feed known = feed;
                                         known[index].card = card;
                                         fetchRecords(std::move(known), done);
                                     });
}

} // namespace

int expOf(const Feed& feed) {
    const CardExpConfig& table = CardExpConfig::instance();
    int exp = 0;
    for (const Picked& entry : feed)
        exp += entry.card ? table.getCardHelpExp(*entry.card) : table.getCardHelpExp(entry.sourceId);
    return exp;
}

selectCardPanel::SourceIds idsOf(const Feed& feed) {
    selectCardPanel::SourceIds ids;
    for (const Picked& entry : feed)
        ids.push_back(entry.sourceId);
    return ids;
}

// A feed of a, b, a gives {a: 2, b: 1}.
Value countsOf(const Feed& feed) {
    Value counts = Value::object();
    for (const Picked& entry : feed)
        counts.set(entry.sourceId, counts[entry.sourceId].toInt() + 1);
    return counts;
}

selectCardPanel::SourceIds busyCards() {
    selectCardPanel::SourceIds ids;
    if (const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam()) {
        for (const Ref<CardInfo>& member : team->mebers()) {
            // Places in the team may be empty.
            if (member)
                ids.push_back(member->sourceID);
        }
    }
    if (const std::string& away = UserInfoManager::s_user()->refineId; !away.empty())
        ids.push_back(away);
    return ids;
}

selectCardPanel::SourceIds cardsNotOfColor(int color) {
    selectCardPanel::SourceIds ids = BagModule::instance().GetRaviks();
    std::erase_if(ids, [color](const std::string& id) { return colorOf(id) == color; });
    return ids;
}

void findCheapFeed(std::string_view targetId, std::function<void(const Feed&)> done) {
    fetchRecords(cheapestInBag(targetId), std::move(done));
}

} // namespace client::upgrade
