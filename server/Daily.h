#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "server/Codes.h"
#include "server/World.h"

namespace server {

// A count that begins anew at midnight.
//
//     Daily(call.world, player, "inn.rests").use(3, Codes::ERR_NO_LEFTTIMES);
//     Daily(call.world, player, "inn.breakfast").useOnce();
class Daily {
public:
    Daily(const World& world, Player& player, std::string_view name);
    Daily(const World& world, Value owner, std::string_view name); // `owner`: any live object.

    std::int64_t count() const { return m_counts[m_name].toInt64(); }
    std::int64_t left(std::int64_t limit) const;
    void add(std::int64_t number = 1) { m_counts.set(m_name, count() + number); }
    void reset() { m_counts.remove(m_name); }

    // Counts, or refuses with the code when that would be more than the limit.
    void use(std::int64_t limit, std::string_view code, std::int64_t number = 1);
    void useOnce(std::string_view code = Codes::ERR_IS_ALREADY_GET) { use(1, code); }

private:
    Value m_counts;
    std::string m_name;
};

} // namespace server
