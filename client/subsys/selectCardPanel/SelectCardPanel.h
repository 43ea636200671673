#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::selectCardPanel {

// Not built yet.
class SelectCardPanel : public PlaceholderPanel {
public:
    SelectCardPanel() : PlaceholderPanel("选择卡牌") {}
};

} // namespace client::selectCardPanel
