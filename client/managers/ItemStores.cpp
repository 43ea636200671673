#include "client/managers/ItemStores.h"

#include <map>
#include <memory>
#include <vector>

#include "client/managers/CatchUp.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/module/BagModule.h"
#include "engine/base/Run.h"

namespace client {

namespace {

using Stores = std::vector<ItemStore*>;

// The stores of which nobody knows whether they hold what the server does.
struct Doubts {
    Stores stores;
    std::map<ItemStore*, std::vector<ItemStore::Done>> waiting; // For a comparison that is on its way.
};

Stores allStores() {
    return {&BagModule::instance(),           &FragInfoManager::instance(),
            &SuitInfoManager::instance(),     &GoodsExpandInfoManager::instance(),
            &TradeInfoManager::instance(),    &EquipInfoManager::instance(),
            &EquipFragInfoManager::instance()};
}

// Starts the step for every store and calls back when the last one has answered.
template <class Step>
void forAll(Stores stores, Step step, std::function<void()> done) {
    auto left = std::make_shared<std::size_t>(stores.size());
    for (ItemStore* store : stores) {
        std::invoke(step, *store, [left, done] {
            if (--*left == 0 && done)
                done();
        });
    }
}

// When the timer repeats a comparison while a screen asks for one, both share it.
void compare(ItemStore& store, ItemStore::Done done) {
    auto& waiting = engine::service<Doubts>().waiting[&store];
    waiting.push_back(std::move(done));
    if (waiting.size() > 1)
        return;
    store.SyncServerData([&waiting] {
        for (const ItemStore::Done& call : std::exchange(waiting, {}))
            call();
    });
}

} // namespace

void ItemStores::load(std::function<void()> onRead, std::function<void()> onSynchronised) {
    forAll(allStores(), &ItemStore::GetLocalData,
           [onRead = std::move(onRead), onSynchronised = std::move(onSynchronised)] {
               forAll(allStores(), &ItemStore::SyncServerData, onSynchronised);
               if (onRead)
                   onRead();
           });
}

void ItemStores::onCompared(ItemStore& store, bool isCurrent) {
    Doubts& doubts = engine::service<Doubts>();
    std::erase(doubts.stores, &store);
    if (!isCurrent) {
        doubts.stores.push_back(&store);
        catchUp::tryLater();
    }
}

void ItemStores::doubtAll() {
    engine::service<Doubts>().stores = allStores();
}

void ItemStores::whenCurrent(std::function<void()> done) {
    const Stores& stores = engine::service<Doubts>().stores;
    if (stores.empty())
        done();
    else
        forAll(stores, compare, std::move(done));
}

} // namespace client
