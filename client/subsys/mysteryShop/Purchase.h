#pragma once

#include "client/module/Command.h"
#include "client/subsys/mysteryShop/ItemData.h"

namespace client::mysteryShop {

// Buys the offer, and keeps the stores in step whatever becomes of the view.
void purchase(const ItemData& offer, OnReply toView);

} // namespace client::mysteryShop
