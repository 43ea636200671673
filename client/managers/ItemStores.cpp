/*
 * Runs one step on all seven stores at once and reports when the last of them has answered.
 * Loading chains two such rounds: the files first, then, out of the last file's answer, the
 * comparison with the server, because the digest that is sent comes from what the file has filled
 * in.
 */
#include "client/managers/ItemStores.h"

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

// Starts the step for every store and calls back when the last one has answered.
void forAll(void (ItemStore::*step)(ItemStore::Done answered), std::function<void()> done) {
    ItemStore* const stores[] = {&BagModule::instance(),           &FragInfoManager::instance(),
                                 &SuitInfoManager::instance(),     &GoodsExpandInfoManager::instance(),
                                 &TradeInfoManager::instance(),    &EquipInfoManager::instance(),
                                 &EquipFragInfoManager::instance()};
    // Holds 7 before the first step starts, so a store that answers within its own call leaves 6
    // and can't end the round early. Shared, because answers may come after this function has
    // returned.
    auto left = std::make_shared<std::size_t>(std::size(stores));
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
               // Begun before `onRead`, so the comparison has already started when the caller
               // opens its first screen.
               compare(onSynchronised);
               if (onRead)
                   onRead();
           });
}

void ItemStores::compare(std::function<void()> done) {
    forAll(&ItemStore::SyncServerData, std::move(done));
}

} // namespace client
