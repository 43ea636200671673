/*
 * Makes a row's record from a card's source id, with name and price from the card table; index and
 * country keep their defaults.
 */
#include "client/components/oldLists/BasePropsRendererData.h"

#include "client/configs/CardConfigManager.h"

namespace client::oldLists {

// The lookup reads the member id, as sourceId has been moved from by then; customData must
// therefore stay declared after id.
BasePropsRendererData::BasePropsRendererData(std::string sourceId, int count, bool isLocked)
    : lock(isLocked),
      num(count),
      id(std::move(sourceId)),
      customData(CardConfigManager::instance().getCardConfigBySourceID(id)) {
    // An unknown id serves as its own name, at a price of 0.
    name = customData ? customData->name : id;
    price = customData ? customData->sellPrice : 0;
}

} // namespace client::oldLists
