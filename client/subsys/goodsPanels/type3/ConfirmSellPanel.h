#pragma once

#include <vector>

#include "client/components/CountChooser.h"
#include "client/components/Dialog.h"
#include "client/subsys/goodsPanels/type3/ConfirmSellData.h"

namespace client::goodsPanels::type3 {

using SelectControl = CountChooser;

// Asks how many pieces or fragments of a kind are to be sold, and sells them.
class ConfirmSellPanel final : public Dialog {
public:
    ConfirmSellPanel();
    ~ConfirmSellPanel() override;

    void updateData(const ConfirmSellData& data);
    void show() { open(); }
    void hide() { close(); }

    std::function<void()> onCancel; // By its button, and after every sale, done or not. The owner hides it.
    std::function<void(const std::vector<std::string>& ids)> onSellSuccess;

private:
    void sell();
    void cancel();

    ConfirmSellData m_data;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_total;
    Ref<SelectControl> m_count;
};

} // namespace client::goodsPanels::type3
