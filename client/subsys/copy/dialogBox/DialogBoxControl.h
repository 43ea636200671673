#pragma once

#include <functional>

#include "client/configs/datas/DialogConfigInfo.h"
#include "client/subsys/copy/dialogBox/DialogBox.h"

namespace client::copy {

// Puts the box of one dialog entry on the screen.
class DialogBoxControl final {
public:
    // An entry without a message, and one that was offered as an option, are answered at once.
    void showDialog(const DialogConfigInfo& entry, std::function<void()> onAnswered,
                    std::function<void(int index)> onOption);
    void removeDialog();

private:
    void addSpeaker(const DialogConfigInfo& entry);

    Ref<DialogBox> m_box;
};

} // namespace client::copy
