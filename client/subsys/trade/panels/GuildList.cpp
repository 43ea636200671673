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
    add<SearchTradeControl>(kSearchPos)->onSearch = [this](const std::string& name) { search(name); };
    m_clear = addTextButton(*this, kClearMiddle, Dialog::Purpose::Quiet, "TRADE_SHOW_ALL", 190);
    m_clear->setVisible(false);
    m_clear->onClick(whileAlive([this] { showOnly({}); }));
}

GuildList::~GuildList() = default;

void GuildList::askAnew() {
    PanelType::askAnew();
    if (!m_found.isNull())
        search(m_found["unionsName"].toText());
}

void GuildList::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    TradeModule::instance().InitTradeData(page, pageSize, std::move(onReply));
}

void GuildList::sendSearch(const std::string& name, RequestInfo::Callback onReply) {
    TradeModule::instance().SearchTrade(name, std::move(onReply));
}

void GuildList::setPageIndex(int value) {
    if (m_found.isNull())
        PanelType::setPageIndex(value);
}

void GuildList::updateItems() {
    PanelType::updateItems();
    setPagingVisible(m_found.isNull());
}

Value GuildList::shownEntries() const {
    return m_found.isNull() ? PanelType::shownEntries() : Value::list({m_found});
}

void GuildList::search(const std::string& name) {
    sendSearch(name, whileAlive([this](const Value& reply) {
                   if (succeeded(reply) && reply["unionsInfo"].isObject())
                       showOnly(reply["unionsInfo"]);
               }));
}

void GuildList::showOnly(const Value& found) {
    m_found = found;
    m_clear->setVisible(!found.isNull());
    updateItems();
    p_scrollContainer->setScrollPosition({});
}

} // namespace client::trade
