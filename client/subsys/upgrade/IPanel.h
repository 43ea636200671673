#pragma once

#include "client/utils/data/CardInfo.h"
#include "engine/display/Container.h"

namespace client::upgrade {

// A page of the upgrade screen.
class IPanel : public engine::Container {
public:
    virtual void updateData(const Ref<CardInfo>& data) = 0; // Once, when it is made.
    virtual void show() = 0;                                // When its tab is chosen, and at a `refresh`.
    // Something works on the card, and shows everything anew at its end.
    virtual bool isRunning() const = 0;
};

} // namespace client::upgrade
