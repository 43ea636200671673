#pragma once

#include "client/subsys/copy/ui/popup/BasePanel.h"
#include "engine/text/TextField.h"

namespace client::copy {

// Lets the player pick the face of the next die.
class ChooseDiceTipPanel final : public BasePanel {
public:
    ChooseDiceTipPanel();

    // `onChoose` gets 0 for the face 1.
    void updateData(int diceCount, const Labels& labels, Answer onChoose, Answer answer = {});

    std::function<void()> onChooseAnyOne; // After `onChoose`, before it closes.

private:
    void choose(int index);

    Ref<engine::TextField> m_dec;
    Answer m_chooseCallback;
};

} // namespace client::copy
