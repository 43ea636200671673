#include "client/subsys/trade/panels/GuildList.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Say.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/controls/SearchTradeControl.h"

namespace client::trade {

namespace {

constexpr engine::Rectangle kArea{24, 252, PagedList::kRowWidth, 598};
constexpr engine::Point kSearchPos{230, 186};
constexpr engine::Point kClearMiddle{320, 440};

} // namespace

GuildList::GuildList(std::string_view heading) : PanelType(Shape{.area = kArea}) {
    addBanner(*this, heading);
    add<SearchTradeControl>(kSearchPos)->onSearch = whileAlive([this](const std::string& name) {
        sendSearch(name, whileAlive([this](const Value& reply) { showFound(reply); }));
    });
    m_clear = addTextButton(*this, kClearMiddle, Dialog::Purpose::Quiet, "TRADE_SHOW_ALL", 190);
    m_clear->setVisible(false);
    m_clear->onClick(whileAlive([this] { endSearch(); }));
}

GuildList::~GuildList() = default;

void GuildList::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    TradeModule::instance().InitTradeData(page, pageSize, std::move(onReply));
}

void GuildList::sendSearch(const std::string& name, RequestInfo::Callback onReply) {
    TradeModule::instance().SearchTrade(name, std::move(onReply));
}

ServerList::Entries GuildList::readPage(const Value& reply, int page) {
    endSearch();
    return PanelType::readPage(reply, page);
}

void GuildList::setPageIndex(int value) {
    if (m_found.isNull())
        PanelType::setPageIndex(value);
}

void GuildList::redraw() {
    if (m_found.isNull())
        return updateItems();
    while (p_scrollContainer->itemCount() > 0)
        p_scrollContainer->removeItem(*p_scrollContainer->itemAt(0));
    p_scrollContainer->addItem(getItem(0), 0);
    p_scrollContainer->setScrollPosition({});
    fillRow(*getItem(0), m_found);
}

void GuildList::showFound(const Value& reply) {
    if (!succeeded(reply) || !reply["unionsInfo"].isObject())
        return;
    m_found = reply["unionsInfo"];
    m_clear->setVisible(true);
    setPagingVisible(false);
    redraw();
}

void GuildList::endSearch() {
    if (std::exchange(m_found, {}).isNull())
        return;
    m_clear->setVisible(false);
    setPagingVisible(true);
    redraw();
}

} // namespace client::trade
