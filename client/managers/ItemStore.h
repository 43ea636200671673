#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "client/module/Command.h"

namespace client {

// Thrown when a store is asked for more than it holds; nothing has changed then.
struct MissingGoods final : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// What the player owns of one kind of goods: an object from goods id to count. The server owns every count;
// this is the copy that screens read at once, kept in a file and compared with the server at every login.
class ItemStore {
public:
    using Done = std::function<void()>;
    enum class Save { Now, Later }; // Later: many changes, then one `SaveDB`.

    virtual ~ItemStore() = default;

    void GetLocalData(Done done);
    // Sends the digest of what we hold; the server answers with everything when it holds something else.
    void SyncServerData(Done done) { exchange(digest(), std::move(done)); }
    // Has everything sent again, as after a sale that the server refused.
    void FreshLocalData(Done done = {}) { exchange({}, std::move(done)); }
    void SaveDB() const;

    // The live object, or an empty one before the file is read. Change it through the calls below.
    Value GetInfo() const { return m_items.isNull() ? Value::object() : m_items; }
    int getItem(std::string_view id) const { return m_items[id].toInt(); }
    void addItem(std::string_view id, int count = 1, Save save = Save::Now);
    // Throws `MissingGoods`. True while some of it remains.
    bool removeItem(std::string_view id, int count = 1, Save save = Save::Now);

    std::string digest() const;

    // For goods that the server has given: counts them now, or once the login's comparison is over. Before
    // that they would be lost, or counted twice.
    void whenSynchronised(std::function<void()> change);
    // What the server says that the player owns.
    void replace(Value items);

protected:
    struct Kind {
        std::string_view file;
        Command command;
        std::string_view replaceCode;
        std::string_view absent; // The errors' texts; the id follows.
        std::string_view tooFew;
        std::string_view upToDate; // For the trace.
    };
    explicit ItemStore(const Kind& kind) : m_kind(kind) {}

    virtual void add(std::string_view id, int count);
    virtual void onRemoved(std::string_view) {} // The last of it has gone.
    virtual void requestItems(const std::string& digest, OnReply done);
    virtual void onSyncReply(const Value&) {}

private:
    void exchange(const std::string& digest, Done done);
    bool takeReply(const Value& reply); // True when the server sent everything.
    void endWaiting(bool isReplaced);

    const Kind m_kind;
    Value m_items;
    std::vector<std::function<void()>> m_waiting;
    bool m_isSynchronised = false;
};

} // namespace client
