#pragma once

#include <vector>

#include "client/components/CountDialog.h"
#include "client/subsys/goodsPanels/type3/ConfirmSellData.h"

namespace client::goodsPanels::type3 {

using SelectControl = CountChooser;

// Asks how many pieces or fragments of a kind are to be sold, and sells them. `onCancel` also
// follows every sale, done or not.
class ConfirmSellPanel final : public CountDialog {
public:
    ConfirmSellPanel();
    ~ConfirmSellPanel() override;

    void updateData(const ConfirmSellData& data);
    void show() { open(); }
    void hide() { close(); }

    std::function<void(const std::vector<std::string>& ids)> onSellSuccess;

private:
    void confirm(int count) override;

    ConfirmSellData m_data;
};

} // namespace client::goodsPanels::type3
