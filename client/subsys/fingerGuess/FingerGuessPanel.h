#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::fingerGuess {

// Not built yet.
class FingerGuessPanel : public PlaceholderPanel {
public:
    FingerGuessPanel() : PlaceholderPanel("猜拳") {}
};

} // namespace client::fingerGuess
