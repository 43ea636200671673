#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server::battle {

// The records of the latest battles, one file each, and of the older ones that players can still choose.
class Records {
public:
    using Numbers = std::set<std::int64_t>;

    static constexpr std::size_t kMost = 1000;

    // `findListed` tells which records some list offers. It is only asked now and then.
    explicit Records(
        std::string folder, std::size_t most = kMost,
        std::function<Numbers()> findListed = [] { return Numbers(); });

    std::string keep(Value& record);                            // Gives it its "recid", and returns that.
    std::optional<std::string> find(std::string_view id) const; // As JSON.

private:
    void makeRoom();
    std::string fileOf(std::int64_t number) const;

    std::string m_folder;
    std::size_t m_most;
    std::function<Numbers()> m_findListed;
    std::size_t m_room; // With more records than this, old ones go.
    Numbers m_numbers;
};

} // namespace server::battle
