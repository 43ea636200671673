#pragma once

#include "client/components/PlaceholderPanel.h"
#include "client/managers/MessageBoxManager.h"
#include "client/utils/data/CardInfo.h"

namespace client::card {

// Not built yet.
class CardPanel : public PlaceholderPanel {
public:
    CardPanel() : PlaceholderPanel("卡牌") {}

    void updateData(const Ref<CardInfo>&) {}
    void Alert() { MessageBoxManager::instance().AddObject(this); }
};

} // namespace client::card
