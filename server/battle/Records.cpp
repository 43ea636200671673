/*
 * Keeps battle records as numbered JSON files in one folder and removes old ones when they become
 * too many. The set of numbers stands for the folder's content: it is read at the start, and
 * `find` asks it before going to the disk. New numbers are the highest, so the set begins with the
 * oldest record.
 */
#include "server/battle/Records.h"

#include <filesystem>

#include "engine/base/Json.h"
#include "server/Disk.h"

namespace server::battle {

Records::Records(std::string folder, std::size_t most, std::function<Numbers()> findListed)
    : m_folder(std::move(folder)), m_most(most), m_findListed(std::move(findListed)), m_room(most) {
    for (const std::string& name : disk::list(m_folder)) {
        const std::int64_t number = Value(name.substr(0, name.find('.'))).toInt64();
        // Takes only names that `keep` would write: "007.json" gives 7, whose file is "7.json".
        if (m_folder + '/' + name == fileOf(number))
            m_numbers.insert(number);
    }
}

std::string Records::keep(Value& record) {
    const std::int64_t number = m_numbers.empty() ? 1 : *m_numbers.rbegin() + 1;
    record.set("recid", std::to_string(number));
    disk::write(fileOf(number), engine::writeJson(record));
    m_numbers.insert(number);
    if (m_numbers.size() > m_room)
        makeRoom();
    return std::to_string(number);
}

std::optional<std::string> Records::find(std::string_view id) const {
    const std::int64_t number = Value(id).toInt64();
    return m_numbers.contains(number) ? disk::read(fileOf(number)) : std::nullopt;
}

void Records::makeRoom() {
    const Numbers listed = m_findListed();
    auto number = m_numbers.begin();
    // Listed records stay but use up a step. With 1101 records and a most of 1000, the 101 oldest
    // are looked at; if 20 of them are listed, 81 go.
    for (std::size_t old = m_numbers.size() - m_most; old > 0; --old) {
        if (listed.contains(*number)) {
            ++number;
            continue;
        }
        std::error_code ignored; // A file that stays is found at the next start.
        std::filesystem::remove(fileOf(*number), ignored);
        number = m_numbers.erase(number);
    }
    // The spare tenth keeps `m_findListed` from being asked at each new record.
    m_room = m_numbers.size() + m_most / 10;
}

std::string Records::fileOf(std::int64_t number) const {
    return m_folder + '/' + std::to_string(number) + ".json";
}

} // namespace server::battle
