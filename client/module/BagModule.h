#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/managers/ItemStore.h"
#include "client/module/Command.h"

namespace client {

// The player's cards. Each kind is held once under its id ("1…"); further copies are souls, under the same id
// with a leading "2".
class BagModule final : public ItemStore {
public:
    static BagModule& instance() { return engine::service<BagModule>(); }
    BagModule();

    Value GetItems() const { return GetInfo(); }
    std::vector<std::string> GetRaviks() const; // The cards, without souls.
    void AddProps(std::string_view id, int count = 1, Save save = Save::Now) { addItem(id, count, save); }
    bool DelProps(std::string_view id, int count = 1, Save save = Save::Now) {
        return removeItem(id, count, save);
    }
    void delPropsBag(const Value& entries); // [{"id", "num"}]; saves once.

    // The bag stays as it is: the caller takes out what the server has accepted.
    void SyncSellBag(const Value& sale, OnReply done); // {id: count}
    void SyncSell(std::string_view id, int count, OnReply done);
    void SyncLock(std::string_view id, bool isLocked, OnReply done);

private:
    void add(std::string_view id, int count) override;
    void onRemoved(std::string_view id) override;
    void requestItems(const std::string& digest, OnReply done) override;
    void onSyncReply(const Value& reply) override;
};

} // namespace client
