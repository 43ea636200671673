#pragma once

#include <cstdint>

#include "client/components/CountChooser.h"
#include "client/components/Dialog.h"
#include "engine/text/TextField.h"

namespace client {

// Asks how many of a thing are to be bought or sold, and shows what they come to. Its buttons are named
// "LABEL_YES" and "LABEL_NO".
class CountDialog : public Dialog {
public:
    CountDialog(std::string_view heading, Ref<engine::Texture> currency, CountChooser::Buttons buttons);

    // Called on cancelling. The owner must then close the dialog; without this callback it closes itself.
    std::function<void()> onCancel;

protected:
    void offer(std::string question, int unitPrice, int maxCount = 99); // The count begins at 1.
    virtual void confirm(int count) = 0;                                // The dialog stays open.
    void cancel();

private:
    Ref<engine::TextField> m_question;
    Ref<engine::TextField> m_total;
    Ref<CountChooser> m_count;
    std::int64_t m_unitPrice = 0;
};

} // namespace client
