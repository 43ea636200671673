/*
 * Lists the player's cards with an upgrade button on each row and a sort menu for the page.
 * update() sorts before the base restores the player's own arrangement, so with Page::Same the
 * default order matters only for cards that are new. sortBy() rearranges the records already held.
 */
#include "client/subsys/bag/RavikPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/subsys/bag/Capacity.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/selectCardPanel/SortFields.h"

namespace client::bag {

using selectCardPanel::SortFields;

namespace {

constexpr engine::Point kIntensifyPos{516, 54};
constexpr double kIntensifyWidth = 120;
constexpr engine::Point kSortPos{486, 852};
constexpr engine::Point kMenuCorner{650, 862};

} // namespace

RavikListItem::RavikListItem() {
    // m_entry is read at the click, because a row is made before it gets its card and may be given
    // another later.
    addTextButton(*this, kIntensifyPos, Dialog::Purpose::Main, "BAG_INTENSIFY", kIntensifyWidth)
        ->onClick(
            whileAlive([this] { Game::instance().ChangeMenu(MenuBtnEnum::UPGRADE, m_entry->cardInfo()); }));
}

void RavikListItem::updateData(Ref<CardItemData> entry) {
    m_entry = std::move(entry);
    showEntry(*m_entry);
}

RavikPanel::RavikPanel() : m_menu(make<selectCardPanel::SearchList>(kPicker)) {
    reportTaps();
    auto sort = add<GameButton>(kSortPos, kBag["search_btn"]);
    sort->setName("sort");
    sort->onClick(whileAlive([this] { m_menu->toggleIn(*this); }));
    // With the pivot at its lower right corner, the menu stretches up and to the left from
    // kMenuCorner.
    m_menu->setPivot({m_menu->width(), m_menu->height()});
    m_menu->setPosition(kMenuCorner);
    m_menu->onChanged = whileAlive([this](int entry) { sortBy(entry); });
}

void RavikPanel::update(CardItemDatas list, Page page) {
    SortFields::of({"iscaptain>", "inteam>", "quality>", "star>", "lv>"})->sort(list);
    p_count->setText(ofCapacity(list.size()));
    updateData(std::move(list), page);
}

void RavikPanel::onHeadTapped(RavikListItem& row) {
    card::showCard(row.data().cardInfo());
}

void RavikPanel::sortBy(int menuEntry) {
    CardItemDatas list = records();
    SortFields::forMenuEntry(menuEntry)->sort(list);
    // Without a page this means Page::First, so the new order is taken as it is and not merged
    // with the old one.
    updateData(std::move(list));
}

void RavikPanel::onDispose() {
    // The menu is made outside the display tree and put in by toggleIn(), so it is disposed of
    // explicitly.
    m_menu->dispose();
    ScrollPanel::onDispose();
}

} // namespace client::bag
