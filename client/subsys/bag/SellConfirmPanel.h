#pragma once

#include <vector>

#include "client/components/Dialog.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/subsys/bag/Sale.h"
#include "client/subsys/bag/SellConfirmItem.h"

namespace client::bag {

// The last look at what is about to be sold: cards and souls, or fragments.
class SellConfirmPanel final : public Dialog {
public:
    explicit SellConfirmPanel(Wares wares);
    ~SellConfirmPanel() override;

    void update(std::vector<Lot> lots);
    void show() { open(); }
    void hide() { close(); }

    std::function<void()> onSellSuccess;
    std::function<void()> onSellFailure;

private:
    Ref<engine::TextField> addFigure(double y, std::string_view caption);
    std::vector<Lot> lots() const;
    void cancel(SellConfirmItem& cell);
    void showSums();
    void confirm();
    void onDispose() override;

    Wares m_wares;
    std::vector<Ref<SellConfirmItem>> m_cells; // Made once; only those in the grid are sold.
    Ref<OptimizeScrollContainer> m_grid;
    Ref<engine::TextField> m_count;
    Ref<engine::TextField> m_total;
    Ref<engine::TextField> m_warning;
};

using FragSellConfirmPanel = SellConfirmPanel;

} // namespace client::bag
