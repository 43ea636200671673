/*
 * Gathers the player's cards and souls from the bag store and hands them to the tab pages.
 * updateDisplay() sorts the store by kind of id and asks for a record for each card.
 * m_missingCards counts the records still awaited, and the last one leads through onCardsLoaded()
 * to fill(). The pages for fragments and props get no list from here; they are filled on their
 * first opening and in refresh(). A successful sale starts updateDisplay() again.
 */
#include "client/subsys/bag/BagPanel.h"

#include "client/components/CurrencyBar.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TabPages.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/bag/FragPanel.h"
#include "client/subsys/bag/PropPanel.h"
#include "client/subsys/bag/RavikPanel.h"
#include "client/subsys/bag/SellPanel.h"
#include "client/subsys/bag/SoulPanel.h"

namespace client::bag {

namespace {

constexpr int kBestPlainGrade = 2;

// Grades above 2 make a lot precious; an entry that is not a ravik gets level -1.
Lot lotOf(const CardItemData& entry) {
    const CardConfigInfo& row = *entry.cardInfo()->statusConfig;
    return {.id = entry.actualSourceId(),
            .coins = row.sellPrice,
            .level = entry.isRavik() ? entry.level() : -1,
            .isPrecious = row.color > kBestPlainGrade};
}

// Marks the souls of the team's cards: the player needs them for those cards' stars.
void markSoulsOfTeam(const CardItemDatas& cards, const CardItemDatas& souls) {
    std::set<std::string> ids;
    for (const Ref<CardItemData>& card : cards) {
        // A soul's id is the card's id with its first character replaced by "2": card "1045" gives
        // "2045". The id must not be empty, or substr(1) throws.
        if (card->preview)
            ids.insert("2" + card->actualSourceId().substr(1));
    }
    for (const Ref<CardItemData>& soul : souls)
        soul->preview = ids.contains(soul->sourceId());
}

} // namespace

// Defined here because the header only forward-declares TabPages and SellConfirmPanel, and
// destroying the Ref members can need the full types.
BagPanel::BagPanel() = default;
BagPanel::~BagPanel() = default;

void BagPanel::updateDisplay(IPanel::Page page) {
    m_page = page;
    m_cards.clear();
    m_souls.clear();
    m_missingCards = 0;
    // Each callback carries the number of its refresh. If refresh 2 starts while records for 1 are
    // still awaited, those late records see 1 against 2 and are dropped; otherwise they would add
    // cards twice and bring the count to 0 too early.
    const auto onCard = whileAlive([this, refresh = ++m_refresh](const Ref<CardInfo>& card) {
        if (refresh != m_refresh)
            return;
        m_cards.push_back(make<CardItemData>(card));
        if (--m_missingCards == 0)
            onCardsLoaded();
    });
    const Value store = BagModule::instance().GetItems();
    for (const auto& [id, count] : store.entries()) {
        if (CardInfoManager::IsRavikById(id)) {
            ++m_missingCards;
            CardInfoManager::SyncGetCardInfo(id, onCard);
        } else if (CardInfoManager::IsSoulById(id)) {
            for (int copy = 0; copy < count.toInt(); ++copy)
                m_souls.push_back(make<CardItemData>(id));
        }
    }
    // With no cards in the store no callback would come, so the pages are filled from here.
    if (m_missingCards == 0)
        onCardsLoaded();
}

PanelBase_SL::Assets BagPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/bag/bag", "texture/select_card_panel/select_card_panel"});
}

void BagPanel::onShow() {
    const bool isNew = !m_tabs;
    if (isNew)
        build();
    updateDisplay();
    // Selected only after updateDisplay() has counted the missing cards; before that, the first
    // fill would find none missing and pass on empty lists.
    if (isNew)
        m_tabs->select(kCards);
}

void BagPanel::refresh() {
    updateDisplay(IPanel::Page::Same);
    for (int tab : {kFragments, kProps})
        fill(tab);
}

void BagPanel::build() {
    const auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kBag["title"]});
    // The order must match the enum Tab, whose values serve as indices of these pages.
    m_tabs = add<TabPages>({}, std::vector<TabPages::Tab>{
                                   {"BAG_TAB_CARDS", [] { return make<RavikPanel>(); }},
                                   {"BAG_TAB_SOULS", [] { return make<SoulPanel>(); }},
                                   {"BAG_TAB_FRAGMENTS", [] { return make<FragPanel>(); }},
                                   {"BAG_TAB_PROPS", [] { return make<PropPanel>(); }},
                                   {"BAG_SELL", [this] { return makeSellPage(); }},
                               });
    m_tabs->onOpened = [this, currencies = frame->currencies()](int tab) {
        currencies->setVisible(tab != kFragments && tab != kSell); // These two tabs have the sell bar there.
        // Only the first opening fills a page here; later changes reach it through updateDisplay()
        // and refresh().
        if (m_opened.insert(tab).second)
            fill(tab);
    };
}

Ref<engine::Container> BagPanel::makeSellPage() {
    auto page = make<SellPanel>();
    page->onSell = whileAlive([this](const CardItemDatas& chosen) { askToSell(chosen); });
    return page;
}

void BagPanel::onCardsLoaded() {
    markSoulsOfTeam(m_cards, m_souls);
    for (int tab : {kCards, kSouls, kSell})
        fill(tab);
}

void BagPanel::fill(int tab) const {
    // A null page, or one that is not an IPanel, gives null and is skipped.
    auto* page = dynamic_cast<IPanel*>(m_tabs->page(tab));
    if (!page)
        return;
    if (tab == kFragments || tab == kProps) {
        page->update({}, m_page);
    } else if (m_missingCards == 0) { // Else the last record fills the page.
        CardItemDatas list = tab == kSouls ? m_souls : m_cards;
        if (tab == kSell)
            list.insert(list.end(), m_souls.begin(), m_souls.end());
        page->update(std::move(list), m_page);
    }
}

void BagPanel::askToSell(const CardItemDatas& chosen) {
    if (!m_confirm) {
        m_confirm = make<SellConfirmPanel>(Wares::Cards);
        m_confirm->onSellSuccess = whileAlive([this] {
            SoundManager::instance().stream(kSaleSound);
            updateDisplay();
        });
    }
    std::vector<Lot> lots;
    for (const Ref<CardItemData>& entry : chosen)
        lots.push_back(lotOf(*entry));
    m_confirm->update(std::move(lots));
    m_confirm->show();
}

} // namespace client::bag
