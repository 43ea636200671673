/*
 * Runs the gift bag screen, where each entry of kTabs becomes a tab with a page made on demand.
 * look asks the server which tabs are open and what waits under them, and keeps the reply in
 * m_news. showNews applies it once no page is busy: it shows the open tabs, sets their badges and
 * selects a tab if needed. Pages report back through the callbacks set in connect, and a rise in
 * the user's waiting gifts starts another look.
 */
#include "client/subsys/giftBag/GiftBagPanel.h"

#include "client/components/CurrencyBar.h"
#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/GiftBagModule.h"
#include "client/subsys/giftBag/ActivePanel.h"
#include "client/subsys/giftBag/BankPanel.h"
#include "client/subsys/giftBag/EnergyPanel.h"
#include "client/subsys/giftBag/EventPanel.h"
#include "client/subsys/giftBag/FundPanel.h"
#include "client/subsys/giftBag/GiftPanel.h"
#include "client/subsys/giftBag/MonthCardPanel.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/subsys/giftBag/goldPointLucky/GoldPointLuckyPanel.h"
#include "client/subsys/giftBag/integralLucky/IntegralLuckyPanel.h"
#include "client/subsys/giftBag/weal/WealPanel.h"

namespace client::giftBag {

namespace {

constexpr engine::Point kPagePos{13, 185};
constexpr engine::Point kStripPos{45, TabRow::kPlace.y};
constexpr int kTabsInView = 5;
constexpr double kTabWidth = 105;

struct Tab {
    std::string_view key;
    std::string_view caption;
    Ref<engine::Container> (*makePage)(); // The page must be an `IPanel`, too.
};

// The lambda captures nothing, so it converts to the plain function pointer in Tab and the table
// can be constexpr.
template <class Page>
constexpr Tab tab(std::string_view caption) {
    return {Page::kKey, caption, []() -> Ref<engine::Container> { return make<Page>(); }};
}

template <const EventPanel::Event& kEvent>
constexpr Tab tab(std::string_view caption) {
    return {kEvent.key, caption, []() -> Ref<engine::Container> { return make<EventPanel>(kEvent); }};
}

// The position here is the tab's index in TabPages and in its row, and showTabs and showBadges
// rely on that. Each key must match the one used in the server's replies.
constexpr Tab kTabs[] = {
    tab<ActivePanel>("GIFT_TAB_OPENING"),
    tab<WealPanel>("GIFT_TAB_WEAL"),
    tab<kActGoldPoint>("GIFT_TAB_SPENT"),
    tab<kActPoint>("GIFT_TAB_RECHARGED"),
    tab<GoldPointLuckyPanel>("GIFT_TAB_LABA"),
    tab<integralLucky::IntegralLuckyPanel>("GIFT_TAB_INTEGRAL"),
    tab<EnergyPanel>("GIFT_TAB_MEAL"),
    tab<MonthCardPanel>("GIFT_TAB_MONTH"),
    tab<kActGamePoint>("GIFT_TAB_COINS"),
    tab<kActCostMoney>("GIFT_TAB_SPENT_TODAY"),
    tab<kActPoint2>("GIFT_TAB_RECHARGED_TODAY"),
    tab<kActSevenGift>("GIFT_TAB_SEVEN"),
    tab<FundPanel>("GIFT_TAB_FUND"),
    tab<BankPanel>("GIFT_TAB_BANK"),
    tab<GiftPanel>("GIFT_TAB_CODE"),
};

} // namespace

void GiftBagPanel::Show(const std::any& info) {
    // The pointer form of any_cast gives null for an empty or different content instead of
    // throwing. The jump is stored before the base call, so that whatever Show sets off can find
    // it.
    if (const auto* given = std::any_cast<Value>(&info); given && !(*given)["jump"].isNull())
        m_jump = (*given)["jump"].toText();
    PanelBase_SL::Show(info);
}

PanelBase_SL::Assets GiftBagPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/gift_bag/gift_bag"});
}

void GiftBagPanel::onShow() {
    // The tabs are built once, but each showing asks the server again.
    if (!m_tabs)
        build();
    look();
}

void GiftBagPanel::build() {
    m_frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kGifts["title"], .music = kMusic});
    std::vector<TabPages::Tab> tabs;
    for (const Tab& tab : kTabs) {
        tabs.push_back({std::string(tab.caption), [this, &tab] {
                            const Ref<engine::Container> page = tab.makePage();
                            page->setPosition(kPagePos);
                            // IPanel is a base apart from Container, so the cast goes across the
                            // page's real type. It throws std::bad_cast if a page is not an
                            // IPanel.
                            connect(dynamic_cast<IPanel&>(*page), tab.key);
                            return page;
                        }});
    }
    m_tabs = add<TabPages>({}, std::move(tabs), kTabWidth);
    m_tabs->onOpened = [this](int) { m_frame->currencies()->follow(); };
    m_tabs->onOutdated = [this] { look(); }; // Before the page in view asks: its event may have ended.
    m_strip = add<TabStrip>({}, m_tabs->row(), kStripPos, kTabsInView, kGifts);
    // Stays hidden until showTabs knows which tabs are open.
    m_strip->setVisible(false);
    // What is spent under one tab may make something ready under another.
    m_waiting = UserInfoManager::s_user()->gifttips;
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] {
                                       const int waiting = UserInfoManager::s_user()->gifttips;
                                       // exchange stores the new number and returns the old one.
                                       // From 2 to 3 starts a look; from 3 to 1 is only
                                       // remembered.
                                       if (std::exchange(m_waiting, waiting) < waiting)
                                           look();
                                   }));
}

void GiftBagPanel::connect(IPanel& page, std::string_view key) {
    // Else the currencies would give the prize away while the light or the reels still turn.
    page.onSuspenseBegun = whileAlive([this] { m_frame->currencies()->freeze(); });
    page.onSuspenseOver = whileAlive([this] {
        m_frame->currencies()->follow();
        // News that came in while the page was busy has been waiting for this moment.
        showNews();
    });
    connectPage(page, whileAlive([this, key](const Value& badges) { showBadges(badges, key); }));
}

void GiftBagPanel::look() {
    if (std::exchange(m_isLooking, true)) // The answer on its way will have this change, too.
        return;
    GiftBagModule::instance().InitGiftBag(whileAlive([this](const Value& reply) {
        // Cleared before showNews, so that a look set off from there is not swallowed.
        m_isLooking = false;
        // A visible strip means that an earlier reply has been shown, so a later failure stays
        // silent. Only the first one raises an alert.
        if (succeeded(reply, {}, m_strip->isVisible() ? Tell::Nothing : Tell::Alert))
            m_news = reply;
        // Called after a failure as well, because earlier news may still be waiting and the page
        // in view may be due to ask.
        showNews();
    }));
}

// Not under a light or reels that turn, but as soon as they stand.
void GiftBagPanel::showNews() {
    // Leaves m_news in place for the call from onSuspenseOver.
    if (m_tabs->isBusy())
        return;
    if (const Value news = std::exchange(m_news, {}); !news.isNull()) {
        const std::optional<int> first = showTabs(news["info"]);
        showBadges(news["new"]);
        // Selects only for a jump or when no tab is selected yet; otherwise fresh news would pull
        // the user away from the current page.
        if (first && (m_jump || m_tabs->selected() < 0)) {
            m_strip->scrollToTab(*first);
            m_tabs->select(*first);
        }
        // A jump counts for one reply, even if its tab is closed and another was opened instead.
        m_jump.reset();
    }
    m_tabs->askIfDue();
}

// Returns the tab on which to begin.
std::optional<int> GiftBagPanel::showTabs(const Value& info) {
    std::optional<int> first;
    for (int index = 0; index < std::ssize(kTabs); ++index) {
        const std::string_view key = kTabs[index].key;
        const Value& isOpen = info[key]["isOpen"];
        const bool isClosed = isOpen == 0 || isOpen == -1;
        m_tabs->showTab(index, !isClosed);
        // The first open tab is taken, and the jump's tab replaces it if open. With tabs 1, 3 and
        // 5 open, a jump to 3 gives 1, then 3, and 5 changes nothing; without a jump the result is
        // 1.
        if (!isClosed && (!first || m_jump == key))
            first = index;
    }
    m_strip->setVisible(true);
    m_strip->relayout();
    return first;
}

void GiftBagPanel::showBadges(const Value& badges, std::string_view asker) {
    if (!badges.isObject()) // Nothing is told of them.
        return;
    for (int index = 0; index < std::ssize(kTabs); ++index) {
        const std::string_view key = kTabs[index].key;
        const int count = badges[key].toInt();
        m_tabs->row().setCount(index, count);
        // Only a rise counts: 1 to 3 outdates the page, while 3 again or 0 does not. A key that
        // the reply lacks leaves the remembered number alone. The asker's number is stored too,
        // though its page is not outdated.
        const bool isMore = badges.has(key) && std::exchange(m_badges[key], count) < count;
        if (isMore && key != asker)
            m_tabs->outdate(index); // It does not show this yet.
    }
}

} // namespace client::giftBag
