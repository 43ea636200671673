#include "client/subsys/giftBag/GiftBagPanel.h"

#include <algorithm>

#include "client/components/CurrencyBar.h"
#include "client/components/Say.h"
#include "client/components/TabStrip.h"
#include "client/managers/CatchUp.h"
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
constexpr double kStripWidth = 550;
constexpr double kTabWidth = 105;

struct Tab {
    std::string_view key;
    std::string_view caption;
    Ref<engine::Container> (*makePage)(); // The page must be an `IPanel`, too.
};

template <class Page>
constexpr Tab tab(std::string_view caption) {
    return {Page::kKey, caption, []() -> Ref<engine::Container> { return make<Page>(); }};
}

template <const EventPanel::Event& kEvent>
constexpr Tab tab(std::string_view caption) {
    return {kEvent.key, caption, []() -> Ref<engine::Container> { return make<EventPanel>(kEvent); }};
}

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
    const auto* given = std::any_cast<Value>(&info);
    m_jump = given ? (*given)["jump"] : Value();
    PanelBase_SL::Show(info);
}

PanelBase_SL::Assets GiftBagPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/gift_bag/gift_bag"});
}

void GiftBagPanel::onShow() {
    if (!m_content) {
        m_frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kGifts["title"], .music = kMusic});
        m_content = add<engine::Container>({});
        catchUp::whenOutdated(whileAlive([this] { askForBadges(); }));
        // What is spent under one tab may make something ready under another.
        m_waiting = UserInfoManager::s_user()->gifttips;
        UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] {
                                           const int waiting = UserInfoManager::s_user()->gifttips;
                                           if (std::exchange(m_waiting, waiting) < waiting)
                                               askForBadges();
                                       }));
    }
    GiftBagModule::instance().InitGiftBag(whileAlive([this](const Value& reply) {
        if (succeeded(reply))
            showTabs(reply["info"], reply["new"]);
    }));
}

void GiftBagPanel::showTabs(const Value& info, const Value& badges) {
    m_content->disposeChildren();
    m_keys.clear();
    std::vector<TabPages::Tab> open;
    for (const Tab& tab : kTabs) {
        if (const Value& isOpen = info[tab.key]["isOpen"]; isOpen == 0 || isOpen == -1)
            continue;
        m_keys.push_back(tab.key);
        open.push_back({std::string(tab.caption), [this, &tab] {
                            const Ref<engine::Container> page = tab.makePage();
                            page->setPosition(kPagePos);
                            start(dynamic_cast<IPanel&>(*page));
                            return page;
                        }});
    }
    m_tabs = m_content->add<TabPages>({}, std::move(open), kTabWidth);
    m_tabs->onOpened = [this](int) { m_frame->currencies()->follow(); };
    const auto strip = m_content->add<TabStrip>({}, m_tabs->row(), kStripPos, kStripWidth, kGifts);
    const auto wanted = m_jump.isNull() ? m_keys.end() : std::ranges::find(m_keys, m_jump.toText());
    const int first = wanted == m_keys.end() ? 0 : static_cast<int>(wanted - m_keys.begin());
    strip->scrollToTab(first);
    showBadges(badges);
    m_tabs->select(first);
}

void GiftBagPanel::start(IPanel& page) {
    // Else the currencies would give the prize away while the light or the reels still turn.
    page.onSuspenseBegun = whileAlive([this] { m_frame->currencies()->freeze(); });
    page.onSuspenseOver = whileAlive([this] { m_frame->currencies()->follow(); });
    startPage(page, whileAlive([this](const Value& badges) { showBadges(badges); }));
}

void GiftBagPanel::askForBadges() {
    GiftBagModule::instance().InitGiftBag(
        whileAlive([this](const Value& reply) { showBadges(reply["new"]); }));
}

void GiftBagPanel::showBadges(const Value& badges) {
    if (!badges.isObject()) // Nothing is told of them.
        return;
    for (int index = 0; index < std::ssize(m_keys); ++index) {
        const std::string_view key = m_keys[index];
        const int count = badges[key].toInt();
        m_tabs->row().setCount(index, count);
        if (!badges.has(key))
            continue;
        const bool isMore = std::exchange(m_badges[key], count) < count;
        if (auto* page = dynamic_cast<IPanel*>(m_tabs->page(index)); page && isMore)
            page->askAnew(); // It does not show this yet.
    }
}

} // namespace client::giftBag
