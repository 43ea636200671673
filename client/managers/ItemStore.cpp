/*
 * Keeps a map from item id to count in memory, saved in a local file and matched with the server
 * by digest. `GetLocalData` loads the file and makes changes given to `whenSynchronised` wait; the
 * reply to `exchange` either confirms the map or replaces it, and `endWaiting` then settles the
 * waiting changes. `addItem` and `removeItem` do not wait by themselves, so callers whose goods
 * might be overwritten by the server's list should go through `whenSynchronised`.
 */
#include "client/managers/ItemStore.h"

#include <optional>

#include "client/managers/CatchUp.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/utils/DBStore.h"
#include "client/utils/data/Md5Helper.h"
#include "engine/base/Json.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

// No value when the text holds no goods. An empty map may be null, or an empty list.
std::optional<Value> itemsIn(const std::string& text, std::string_view source) {
    const engine::Result<Value> items = engine::parseJson(text, source);
    if (!items)
        return std::nullopt;
    if (items->isObject())
        return *items;
    const bool isEmptyMap = items->isNull() || (items->isList() && items->isEmpty());
    return isEmptyMap ? std::optional(Value::object()) : std::nullopt;
}

} // namespace

void ItemStore::GetLocalData(Done done) {
    // Reset before the file is read, so that changes arriving during the load wait as well.
    m_isSynchronised = false;
    DBStore::GetDB(m_kind.file, [this, done = std::move(done)](const std::string& text) {
        // A file that cannot be read as goods counts as an empty store.
        m_items = itemsIn(text, m_kind.file).value_or(Value::object());
        if (done)
            done();
    });
}

void ItemStore::exchange(const std::string& digest, Done done) {
    // Each answer ends its own exchange, however many are on their way.
    auto onReply = [this, done = std::move(done)](const Value& reply) {
        onSyncReply(reply);
        const bool isReplaced = takeReply(reply);
        // Missing or the server's own, "-1" says nothing of the goods. The end of a battle credits its reward
        // again.
        if (reply["r"] == Codes::FAILED || UserInfoManager::instance().p_caching())
            catchUp::doubtGoods();
        // Only a reply that finds the store still unsynchronised settles the waiting changes;
        // later ones just update the items.
        if (!m_isSynchronised)
            endWaiting(isReplaced);
        if (done)
            done();
    };
    requestItems(digest, std::move(onReply));
}

void ItemStore::requestItems(const std::string& digest, OnReply done) {
    sendCommand(m_kind.command, {digest}, std::move(done));
}

bool ItemStore::takeReply(const Value& reply) {
    if (isDone(reply)) {
        engine::trace(m_kind.upToDate);
        return false;
    }
    // True is returned only when the list was really replaced. Any other code, or a list that
    // cannot be read, leaves the items as they are.
    if (reply["r"] != m_kind.replaceCode)
        return false;
    std::string text = reply["i"].toText();
    const std::optional<Value> items = itemsIn(text, m_kind.command.row().name);
    if (!items)
        return false;
    // The new list is in place before `onRemoved` is called, so the hook sees the store without
    // the ids that have gone.
    const Value before = std::exchange(m_items, *items);
    for (const std::string& id : before.entries().keys()) {
        if (!m_items.has(id))
            onRemoved(id);
    }
    catchUp::onCorrected();
    DBStore::SaveDB(m_kind.file, text);
    return true;
}

void ItemStore::endWaiting(bool isReplaced) {
    // The flag is set and the list moved out before any change runs. A change that calls
    // `whenSynchronised` again is then carried out at once and does not touch the list being
    // walked.
    m_isSynchronised = true;
    std::vector<std::function<void()>> waiting = std::exchange(m_waiting, {});
    // Returning here drops the waiting changes instead of running them, which keeps the goods from
    // being counted twice.
    if (isReplaced && !waiting.empty()) {
        // The server's list may or may not hold these goods already. Its next list does, so ask for that.
        SyncServerData({});
        return;
    }
    for (const auto& change : waiting)
        engine::guarded(m_kind.file, change);
}

void ItemStore::whenSynchronised(std::function<void()> change) {
    if (m_isSynchronised)
        change();
    else
        m_waiting.push_back(std::move(change));
}

// Changes that were waiting are applied on top of the new items, since this does not count as a
// replacement by the server.
void ItemStore::replace(Value items) {
    m_items = std::move(items);
    endWaiting(false);
}

void ItemStore::SaveDB() const {
    DBStore::SaveDB(m_kind.file, engine::writeJson(GetInfo()));
}

std::string ItemStore::digest() const {
    return Md5Helper::GetObjectMd5(m_items);
}

void ItemStore::addItem(std::string_view id, int count, Save save) {
    add(id, count);
    if (save == Save::Now)
        SaveDB();
}

void ItemStore::add(std::string_view id, int count) {
    m_items.set(id, m_items[id].toInt64() + count);
}

bool ItemStore::removeItem(std::string_view id, int count, Save save) {
    std::string name(id);
    if (!m_items.has(id))
        throw MissingGoods(std::string(m_kind.absent) + name);
    // Both checks come before any change, so a throw leaves this item's count as it was.
    int held = m_items[id].toInt();
    if (held < count) {
        throw MissingGoods(std::string(m_kind.tooFew) + name + " " + std::to_string(held) +
                           " del:" + std::to_string(count));
    }
    // No entry is left at zero. Of 5 held, taking 3 leaves 2 and returns true; taking all 5
    // removes the entry, calls `onRemoved` and returns false.
    if (held > count) {
        m_items.set(id, held - count);
    } else {
        m_items.remove(name);
        onRemoved(name);
    }
    if (save == Save::Now)
        SaveDB();
    return held > count;
}

} // namespace client
