#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Value.h"

namespace engine {

// Secrets by key: encrypted in the storage folder, with a key in the user folder that this user alone can
// read. Whoever copies only one of the two folders learns nothing.
class ProtectedStore {
public:
    static ProtectedStore& instance();

    std::optional<std::string> get(std::string_view key);
    [[nodiscard]] bool set(std::string_view key, std::string_view secret);
    [[nodiscard]] bool remove(std::string_view key);

private:
    void load();
    bool save();

    std::string m_key;
    Value m_secrets;
    bool m_isLoaded = false;
    bool m_isUnread = false; // A file is there but could not be read: changes stay in memory.
};

} // namespace engine
