/*
 * Shows one page for each VIP level in a scroller that moves sideways, with arrows at both edges.
 * The arrows and updateData go through goTo, while a drag by hand reaches prepare when the
 * scrolling ends. In prepare the index is brought into range, missing pages are built and the
 * arrows are set. Page index 0 stands for level 1.
 */
#include "client/subsys/shop/VipInfoContainer.h"

#include <algorithm>

#include "client/configs/VipConfigManager.h"
#include "client/subsys/shop/Atlas.h"
#include "client/subsys/shop/VipInfoSprite.h"

namespace client::shop {

namespace {

constexpr engine::Size kPage{640, 480};
constexpr double kArrowY = 200;
constexpr double kLeftArrowX = 8;
constexpr double kRightArrowX = 602;
constexpr double kScrollSeconds = 0.5;
constexpr int kLeftArrow = 1;
constexpr int kRightArrow = 2;

Ref<VipConfigInfo> findRowOfPage(int index) {
    return VipConfigManager::instance().getVipConfigByKey(std::to_string(index + 1));
}

Ref<engine::Button> arrow(std::string name) {
    auto button = make<GameButton>(kCommon["list/" + name]);
    button->setName(std::move(name));
    return button;
}

} // namespace

VipInfoContainer::VipInfoContainer() {
    // Counts the levels by asking for keys "1", "2" and so on until one is missing, so the keys
    // must have no gap. Levels 1 to 10 give ten entries, for pages 0 to 9.
    while (findRowOfPage(static_cast<int>(m_isBuilt.size())))
        m_isBuilt.push_back(false);
    m_scroller = add<engine::ScrollContainer>({}, kPage.width, kPage.height);
    m_scroller->setScrolls(engine::Direction::Vertical, false);
    m_scroller->setPageSnap(engine::Direction::Horizontal, true);
    m_scroller->on(engine::event::kScrollComplete, whileAlive([this] { prepare(m_scroller->page()); }));
    m_arrows = add<PageControl>({}, arrow("previousPage"), arrow("nextPage"));
    m_arrows->updatePosition(kLeftArrowX, kArrowY, kRightArrowX, kArrowY);
    m_arrows->onLeft = whileAlive([this] { goTo(m_index - 1); });
    m_arrows->onRight = whileAlive([this] { goTo(m_index + 1); });
}

void VipInfoContainer::goTo(int index) {
    if (index == m_index)
        return;
    m_scroller->stopScrolling(); // Else the end of the old movement would pass for the end of the new one.
    // Comes before the scrolling, so that the target page is built and m_index is in range.
    prepare(index);
    m_scroller->scrollToPage(m_index, kScrollSeconds);
}

void VipInfoContainer::prepare(int index) {
    const int last = static_cast<int>(m_isBuilt.size()) - 1;
    // With ten pages, index 10 becomes 9, which is how a player at the top level gets the last
    // page. Without pages the index is 0 and the loop below does not run.
    m_index = std::max(0, std::min(index, last));
    for (int near = std::max(0, m_index - 1); near <= std::min(m_index + 1, last); ++near) {
        if (m_isBuilt[near])
            continue;
        m_isBuilt[near] = true;
        auto page = make<VipInfoSprite>(near + 1, *findRowOfPage(near));
        page->setX(near * kPage.width);
        m_scroller->addItem(page);
    }
    // The two bits are added up: 3 in the middle, 2 on the first page, 1 on the last.
    m_arrows->setState((m_index > 0 ? kLeftArrow : 0) | (m_index < last ? kRightArrow : 0));
}

} // namespace client::shop
