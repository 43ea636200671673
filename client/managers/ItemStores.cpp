#include "client/managers/ItemStores.h"

#include <array>
#include <memory>

#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/module/BagModule.h"

namespace client {

namespace {

std::array<ItemStore*, 7> allStores() {
    return {&BagModule::instance(),           &FragInfoManager::instance(),
            &SuitInfoManager::instance(),     &GoodsExpandInfoManager::instance(),
            &TradeInfoManager::instance(),    &EquipInfoManager::instance(),
            &EquipFragInfoManager::instance()};
}

// Starts the step for every store and calls back when the last one has answered.
void forAll(void (ItemStore::*step)(ItemStore::Done), std::function<void()> done) {
    auto stores = allStores();
    auto left = std::make_shared<std::size_t>(stores.size());
    for (ItemStore* store : stores) {
        (store->*step)([left, done] {
            if (--*left == 0 && done)
                done();
        });
    }
}

} // namespace

void ItemStores::load(std::function<void()> onRead, std::function<void()> onSynchronised) {
    forAll(&ItemStore::GetLocalData,
           [onRead = std::move(onRead), onSynchronised = std::move(onSynchronised)] {
               forAll(&ItemStore::SyncServerData, onSynchronised);
               if (onRead)
                   onRead();
           });
}

} // namespace client
