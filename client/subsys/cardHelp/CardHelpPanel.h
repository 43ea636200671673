#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::cardHelp {

// Not built yet.
class CardHelpPanel : public PlaceholderPanel {
public:
    CardHelpPanel() : PlaceholderPanel("图鉴") {}
};

} // namespace client::cardHelp
