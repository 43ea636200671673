/*
 * Runs the shop screen and its three tabs. Show keeps the information it is given, and onShow then
 * builds the frame and the tabs once and selects a tab. An opened tab is reported back through
 * onOpened to skipToPanel, which renews the current panel and the title. The count on the VIP tab
 * follows a notice from NotificationManager.
 */
#include "client/subsys/shop/ShopPanel.h"

#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/managers/NotificationManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/shop/Atlas.h"
#include "client/subsys/shop/RechargePanel.h"
#include "client/subsys/shop/StorePanel.h"
#include "client/subsys/shop/VipPanel.h"

namespace client::shop {

namespace {

constexpr std::string_view kMusic = "texture/common/music/shop_gift.mp3";
// In the order of ShopPanel::Tab, since the selected tab is the index. The assertion below catches
// a wrong number of titles but not a wrong order.
constexpr std::string_view kTitles[] = {"title", "recharge/title", "vip/title"};
static_assert(std::size(kTitles) == ShopPanel::kVipTab + 1);
constexpr double kBadgeDelay = 0.1;

} // namespace

void ShopPanel::Show(const std::any& info) {
    // The cast gives null when the information is empty or of another type. m_info is then reset,
    // so that a "jump" from an earlier showing is not followed again.
    const auto* given = std::any_cast<Value>(&info);
    m_info = given ? *given : Value();
    PanelBase_SL::Show(info);
}

ShopPanel::Assets ShopPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/shop/shop"});
}

void ShopPanel::onShow() {
    if (!m_frame)
        build();
    // Without a "jump", a screen shown again stays on the tab it had.
    if (m_info.has("jump") || !p_curPanel)
        m_pages->select(m_info["jump"].toInt());
}

void ShopPanel::skipToPanel(int index) {
    m_pages->select(index);
    p_curPanel = m_pages->current();
    m_frame->setTitle(kShop[kTitles[m_pages->selected()]]);
}

void ShopPanel::build() {
    m_frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kShop[kTitles[kStoreTab]], .music = kMusic});
    addGround(m_frame->content(), kPane, Ground::Pane);
    m_pages = m_frame->content().add<TabPages>(
        {}, std::vector<TabPages::Tab>{{"SHOP_TAB_STORE", [] { return make<StorePanel>(); }},
                                       {"SHOP_TAB_RECHARGE", [] { return make<RechargePanel>(); }},
                                       {"SHOP_TAB_VIP", [this] { return makeVipPage(); }}});
    m_pages->onOpened = whileAlive([this](int index) { skipToPanel(index); });
    p_tabBar = &m_pages->row();
    later(*this, kBadgeDelay, [this] { watchVipGifts(); });
}

Ref<engine::Container> ShopPanel::makeVipPage() {
    auto page = make<VipPanel>();
    page->onUpgrade = whileAlive([this] { m_pages->select(kRechargeTab); });
    return page;
}

void ShopPanel::watchVipGifts() {
    NotificationManager& notices = NotificationManager::instance();
    notices.on(MessageBCEnum::NO_VIP_REWARD,
               whileAlive([this](const engine::Event& event) { showVipGifts(event.value()); }));
    // A notice that came before the listener was added would be missed, so the present one is read
    // as well.
    showVipGifts(notices.getNoticeObject(MessageBCEnum::NO_VIP_REWARD));
}

void ShopPanel::showVipGifts(const Value& notice) {
    p_tabBar->setCount(kVipTab, std::max(0, notice["nums"].toInt()));
}

} // namespace client::shop
