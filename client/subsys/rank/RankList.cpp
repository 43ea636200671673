/*
 * Shows one ranking as a scrolling list below a strip with the user's own place. `Kind` supplies
 * what differs between rankings: the request, the key of the figure, the caption and the action on
 * a touch. `ServerList` calls the overrides: `getPageData` sends the request, `readPage` takes the
 * rows out of the reply, and `createItem` and `fillRow` make and fill them.
 */
#include "client/subsys/rank/RankList.h"

#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"

namespace client::rank {

namespace {

constexpr engine::Rectangle kRows{24, 236, PagedList::kRowWidth, 656};
constexpr engine::Rectangle kStrip{26, 178, 588, 50};
constexpr engine::Rectangle kStripText{44, 178, 552, 50};
constexpr int kPlaces = 50;
constexpr int kUnranked = -1;

} // namespace

RankList::RankList(const Kind& kind)
    : ServerList({.area = kRows, .gap = 4, .pageSize = kPlaces}), m_kind(kind) {
    // All fifty places fit on one page, so the page label has no use here.
    p_pageLabel->removeFromParent();
    addGround(*this, kStrip, Ground::Hollow);
    m_ownRank = addLabel(*this, kStripText, "", outlined(25, ink::kName));
    addLabel(*this, kStripText, LanguageHelper::T("RANK_DAY_REFLESH"),
             outlined(20, ink::kQuiet, engine::HAlign::Right));
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = [choose = kind.onItemTouch](engine::DisplayObject& row,
                                                                  const engine::Touch&) {
        // The cast holds because `createItem` makes nothing but `BaseItem`; another kind of row
        // would break this and `fillRow`.
        choose(static_cast<BaseItem&>(row).data());
    };
}

// The request is a pointer to a member, so it has to be called on the `RankModule` instance.
void RankList::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    (RankModule::instance().*m_kind.request)(page, pageSize, std::move(onReply));
}

ServerList::Entries RankList::readPage(const Value& reply, int) {
    const Value& own = reply["self"]["rank"];
    // A rank of -1 means that the user has no place, and gets its own wording instead of a number.
    m_ownRank->setText(own == kUnranked ? LanguageHelper::T("RANK_NO_MYRANK")
                                        : LanguageHelper::T("RANK_MY_RANK") + own.toText());
    // The count is capped at the fifty places: sixty entries in the reply count as 50, twelve as
    // 12.
    return {reply["ranks"], std::min(static_cast<int>(reply["ranks"].size()), kPlaces)};
}

Ref<engine::DisplayObject> RankList::createItem(int) {
    // An empty caption is passed on as it is, without a look-up, because `BaseItem` takes it as
    // the sign to show a coin.
    return make<BaseItem>(m_kind.caption.empty() ? "" : LanguageHelper::T(m_kind.caption));
}

void RankList::fillRow(engine::DisplayObject& item, const Value& entry) {
    // `figure` is read under the key of this ranking, "power" or "gamepoint", and in 64 bits,
    // unlike the other numbers.
    static_cast<BaseItem&>(item).updateData({.head = entry["master"].toText(),
                                             .name = entry["name"].toText(),
                                             .vip = entry["vip"].toInt(),
                                             .rank = entry["rank"].toInt(),
                                             .figure = entry[m_kind.figure].toInt64()});
}

} // namespace client::rank
