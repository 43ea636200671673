#pragma once

#include <vector>

#include "client/components/Dialog.h"
#include "client/subsys/giftBag/CellArea.h"
#include "client/subsys/goodsPanels/infoType/GoodsInfoPanel.h"
#include "client/subsys/main/login30day/Login30Item.h"

namespace client::main {

// The gifts of the thirty sign-in days, one of which can be claimed each day.
class Login30DayPanel final : public Dialog {
public:
    Login30DayPanel();

    void show() { open(); }
    void hide() { close(); }
    void updateData();

    std::function<void()> onGotGifth;    // Nothing is left to claim today.
    std::function<void()> onFinish30Day; // All gifts have been claimed.

private:
    using LoginInfoPanel = goodsPanels::infoType::GoodsInfoPanel;

    void showDays();
    void showCount(int signedDays);
    void showDay(Login30Item& cell);
    void claim();
    void onClaimed(const Value& reply);
    void onDispose() override;

    Ref<engine::TextField> m_count;
    Ref<giftBag::CellArea> m_grid;
    Value m_days; // As the server lists them.
    std::vector<Ref<Login30Item>> m_cells;
    Ref<Login30Item> m_chosen;
    Ref<LoginInfoPanel> m_info;
};

} // namespace client::main
