/*
 * Shows the lots of a sale, lets the player take some out, and passes the rest to sell(). The
 * cells in the grid are the record of what is to be sold: update() fills it, cancel() takes from
 * it, and lots() reads it back. m_cells keeps the cells for reuse, so one counts only while it has
 * a parent. confirm() hides the dialog before the request goes out.
 */
#include "client/subsys/bag/SellConfirmPanel.h"

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/controls/Layout.h"

namespace client::bag {

namespace {

constexpr engine::Size kSize{570, 680};
constexpr double kCountY = 84;
constexpr double kTotalY = 140;
// The y here is not used; addFigure() is given one for each bar.
constexpr engine::Rectangle kBar{85, 0, 400, 48};
constexpr double kBarInset = 20;
constexpr engine::Rectangle kWarning{35, 194, 500, 36};
constexpr engine::Rectangle kHeading{40, 230, 490, 36};
constexpr engine::Rectangle kGridGround{35, 268, 500, 300};
// Four cells of 108 with gaps of 12 take 468 of the 484 in width; a fifth would not fit.
constexpr engine::Rectangle kGrid{45, 274, 484, 288};
constexpr engine::Point kCellGap{12, 6};
constexpr engine::Point kYesPos{170, 614};
constexpr engine::Point kNoPos{400, 614};

} // namespace

SellConfirmPanel::SellConfirmPanel(Wares wares) : Dialog(kSize, "BAG_SELL_TITLE", Cross::No), m_wares(wares) {
    m_count = addFigure(kCountY, "BAG_SELL_COUNT");
    m_total = addFigure(kTotalY, "BAG_SELL_COINS");
    m_warning = addLabel(*this, kWarning, LanguageHelper::T("BAG_SELL_WARNING"), centred(20, ink::kBad));
    m_warning->setName("warning");
    addLabel(*this, kHeading, LanguageHelper::T("BAG_SELL_LIST"), outlined(22, ink::kName));
    addGround(*this, kGridGround, Ground::Hollow);
    m_grid = add<OptimizeScrollContainer>({kGrid.x, kGrid.y}, kGrid.width, kGrid.height);
    m_grid->setScrolls(engine::Direction::Horizontal, false);
    m_grid->setLayout(make<engine::TiledRowsLayout>(kCellGap.x, kCellGap.y));
    addButton(kYesPos, Purpose::Accept, "LABEL_YES")->onClick(whileAlive([this] { confirm(); }));
    addButton(kNoPos, Purpose::Quiet, "LABEL_NO")->onClick(whileAlive([this] { hide(); }));
}

SellConfirmPanel::~SellConfirmPanel() = default;

void SellConfirmPanel::update(std::vector<Lot> lots) {
    // The cells leave the grid but stay in m_cells. Those not needed this time remain without a
    // parent, and so out of lots().
    m_grid->removeItems();
    for (std::size_t i = 0; i < lots.size(); ++i) {
        // The pool grows only when the lots outnumber it: 5 lots after 3 make two new cells. The
        // handler is set once, when a cell is made.
        if (i == m_cells.size()) {
            m_cells.push_back(make<SellConfirmItem>());
            m_cells[i]->onCancel = whileAlive([this](SellConfirmItem& cell) { cancel(cell); });
        }
        m_cells[i]->update(std::move(lots[i]));
        m_grid->addItem(m_cells[i]);
    }
    // The panel is used again, so a scroll left over from the last list is undone.
    m_grid->setScrollPosition({});
    showSums();
}

Ref<engine::TextField> SellConfirmPanel::addFigure(double y, std::string_view caption) {
    addGround(*this, {kBar.x, y, kBar.width, kBar.height}, Ground::Hollow);
    // The inset counts on both sides: x is 105 and the width 360. The caption and the
    // right-aligned figure share this line.
    const engine::Rectangle line{kBar.x + kBarInset, y, kBar.width - 2 * kBarInset, kBar.height};
    addLabel(*this, line, LanguageHelper::T(caption), outlined(24, ink::kName));
    Ref<engine::TextField> figure =
        addLabel(*this, line, "", outlined(26, ink::kPlain, engine::HAlign::Right));
    figure->setName(std::string(caption));
    return figure;
}

std::vector<Lot> SellConfirmPanel::lots() const {
    std::vector<Lot> lots;
    for (const Ref<SellConfirmItem>& cell : m_cells) {
        if (cell->parent())
            lots.push_back(cell->lot());
    }
    return lots;
}

void SellConfirmPanel::cancel(SellConfirmItem& cell) {
    // m_cells still holds the cell, so it outlives this call, which comes from its own click
    // handler.
    m_grid->removeItem(cell);
    showSums();
}

void SellConfirmPanel::showSums() {
    const std::vector<Lot> all = lots();
    m_count->setText(std::to_string(all.size()));
    m_total->setText(std::to_string(coinsOf(all)));
    m_warning->setVisible(std::ranges::any_of(all, &Lot::isPrecious));
}

void SellConfirmPanel::confirm() {
    // Copied out first, so the sale no longer depends on the grid once the dialog is hidden.
    const std::vector<Lot> all = lots();
    hide();
    if (all.empty()) {
        say::tip("BAG_SELL_INFO_0");
        return;
    }
    Sale sale{.wares = m_wares, .counts = Value::object(), .coins = coinsOf(all)};
    // Lots with the same id are added up: two cards of one id, with a count of 1 each, become {id:
    // 2}.
    for (const Lot& lot : all)
        sale.counts.set(lot.id, sale.counts[lot.id].toInt() + lot.count);
    // Only the report depends on this panel being alive; sell() updates the store without it.
    sell(sale, whileAlive([this](SaleEnd end) {
             // After a reload nothing was sold and sell() has told the player, so neither handler
             // is called.
             if (end != SaleEnd::Reloaded)
                 tell(end == SaleEnd::Sold ? onSellSuccess : onSellFailure);
         }));
}

void SellConfirmPanel::onDispose() {
    // Cells outside the grid cannot be reached through the display tree, so the whole pool is
    // disposed of here.
    for (const Ref<SellConfirmItem>& cell : m_cells)
        cell->dispose();
}

} // namespace client::bag
