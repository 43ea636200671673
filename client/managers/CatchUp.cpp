#include "client/managers/CatchUp.h"

#include <algorithm>
#include <utility>

#include "client/managers/CardInfoManager.h"
#include "client/managers/ItemStores.h"
#include "client/managers/TeamInfoManager.h"
#include "engine/base/Run.h"

namespace client::catchUp {

namespace {

// Screens that are asked for in quick succession share one try.
struct Waiting {
    std::vector<std::function<void()>> calls;
};

void goOn() {
    for (const auto& call : std::exchange(engine::service<Waiting>().calls, {}))
        call();
}

} // namespace

void doubt(const std::vector<std::string>& commands) {
    ItemStores::doubtAll();
    CardInfoManager::doubtAll();
    if (std::ranges::count(commands, "T_SAVE") > 0)
        TeamInfoManager::instance().doubt();
}

void then(std::function<void()> done) {
    TeamInfoManager::instance().saveIfInDoubt();
    auto& calls = engine::service<Waiting>().calls;
    calls.push_back(std::move(done));
    if (calls.size() == 1)
        ItemStores::whenCurrent([] { CardInfoManager::whenCurrent(goOn); });
}

} // namespace client::catchUp
