#pragma once

#include "client/components/InputField.h"
#include "client/subsys/trade/controls/FormDialog.h"

namespace client::trade {

// Where a guild is named and paid for.
class CreateTradeControl final : public FormDialog {
public:
    CreateTradeControl();
    void show(); // With an empty field.

    std::function<void()> onCreate; // Not called if the news of the guild comes first and ends the dialog.

private:
    void confirm() override;
    void found(const std::string& name);

    Ref<InputField> m_input;
};

} // namespace client::trade
