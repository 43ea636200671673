#include "client/subsys/entry/PlayerName.h"

#include <algorithm>
#include <cctype>

#include "engine/base/Random.h"
#include "engine/base/Text.h"

namespace client::entry::PlayerName {

namespace {

constexpr std::string_view kReserved = "system";
constexpr std::size_t kShortest = 3;
constexpr std::size_t kLongest = 6;
constexpr int kMostDraws = 100; // Then give up: lists without a short name must not hang the game.

bool isReserved(std::string_view name) {
    return std::ranges::equal(name, kReserved, {}, [](unsigned char c) { return std::tolower(c); });
}

std::string draw(const Value& list, std::string_view field) {
    const int count = static_cast<int>(list.size());
    return list[engine::Random::instance().integer(0, count)][field].toText();
}

} // namespace

std::string_view fault(std::string_view name) {
    if (isReserved(name))
        return "ENTRY_NO_SYSTEM_NAME";
    if (name.empty())
        return "ENTRY_INSERT_NAME";
    const std::size_t length = engine::unitCount(name);
    if (length < kShortest)
        return "ENTRY_LESS_THREE";
    if (length > kLongest)
        return "ENTRY_MORE_THANE_SIX";
    return {};
}

std::string random(const Value& givenNames, const Value& familyNames) {
    for (int draws = 0; draws < kMostDraws; ++draws) {
        std::string name = draw(givenNames, "firstname") + draw(familyNames, "secondname");
        if (fault(name).empty())
            return name;
    }
    return {};
}

} // namespace client::entry::PlayerName
