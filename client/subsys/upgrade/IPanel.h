#pragma once

#include "client/utils/data/CardInfo.h"
#include "engine/display/Container.h"

namespace client::upgrade {

// A page of the upgrade screen.
class IPanel : public engine::Container {
public:
    // Each time its tab is chosen: the card to go on with, or null. A page that was used keeps its own.
    virtual void updateData(const Ref<CardInfo>& data) = 0;
    virtual void show() = 0;                // After that.
    virtual Ref<CardInfo> card() const = 0; // What it shows, or null.
    // Something works on the card, and shows everything anew at its end.
    virtual bool isRunning() const = 0;
};

} // namespace client::upgrade
