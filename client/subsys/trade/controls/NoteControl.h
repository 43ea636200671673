#pragma once

#include "client/components/InputField.h"
#include "client/subsys/trade/controls/FormDialog.h"

namespace client::trade {

// Where the leader writes the guild's notice.
class NoteControl final : public FormDialog {
public:
    NoteControl();
    void show(); // With an empty field.

    std::function<void(const std::string& text)> onCreate; // The server has taken it.

private:
    void confirm() override;

    Ref<InputField> m_input;
};

} // namespace client::trade
