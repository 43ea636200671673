/*
 * Checks and books what an upgrade costs, and turns ids from one form into another. The `affords`
 * functions check and tell the player, whereas `spend` and `spendCoins` change the local figures
 * without asking.
 */
#include "client/subsys/upgrade/Spending.h"

#include <algorithm>

#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"

namespace client::upgrade {

// Empty counts are held by any store.
bool holds(const ItemStore& store, const Value& counts) {
    return std::ranges::all_of(counts.entries().keys(), [&](const std::string& id) {
        return store.getItem(id) >= counts[id].toInt();
    });
}

void spend(ItemStore& store, const Value& counts) {
    bool isInStep = true;
    for (const auto& [id, count] : counts.entries()) {
        // If 5 are asked for and 3 are there, 3 are taken and the store is reloaded after saving.
        const int taken = std::min(count.toInt(), store.getItem(id));
        isInStep &= taken == count.toInt();
        if (taken > 0)
            store.removeItem(id, taken, ItemStore::Save::Later);
    }
    // One save for all the removals, which were made with `Save::Later`.
    store.SaveDB();
    if (!isInStep)
        store.FreshLocalData();
}

void spendCoins(int coins) {
    UserInfoManager::s_user()->count(&UserInfo::gamePoint, -coins);
}

bool affordsCoins(int coins) {
    if (UserInfoManager::s_user()->gamePoint >= coins)
        return true;
    say::tip("ERROR_CODE_NOT_MONEY");
    return false;
}

bool affordsPaygold(int price, std::string_view lack) {
    if (UserInfoManager::s_user()->paygold() >= price)
        return true;
    say::tip(lack);
    return false;
}

std::string idAs(Form form, std::string_view id) {
    // Swaps the first character: "2017" as a Card becomes "1017". The id must not be empty, or
    // `substr` throws.
    return static_cast<char>(form) + std::string(id.substr(1));
}

} // namespace client::upgrade
