#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server::battle {

// The records of the latest battles, one file each; the oldest make room.
class Records {
public:
    static constexpr std::size_t kMost = 1000;

    explicit Records(std::string folder, std::size_t most = kMost);

    std::string keep(Value& record);                            // Gives it its "recid", and returns that.
    std::optional<std::string> find(std::string_view id) const; // As JSON.

private:
    std::string fileOf(std::int64_t number) const;

    std::string m_folder;
    std::size_t m_most;
    std::set<std::int64_t> m_numbers;
};

} // namespace server::battle
