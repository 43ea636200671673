#pragma once

#include <string_view>

namespace client::trade {

// The ids of offices. They are compared as texts.
namespace Office {
inline constexpr std::string_view kLeader = "400000";
inline constexpr std::string_view kViceLeader = "300000";
inline constexpr std::string_view kLowest = "100000";
} // namespace Office

// What an office allows. It only shapes the views: the server decides.
struct PermissionControl {
    static bool changeNote(std::string_view office) { return office == Office::kLeader; }
    static bool addMember(std::string_view office) { return office != Office::kLowest; }
    static bool dissolve(std::string_view office) { return office == Office::kLeader; }
    static bool transfer(std::string_view office) { return office == Office::kLeader; }
    static bool kick(std::string_view office) { return office >= Office::kViceLeader; }
    static bool changeJob(std::string_view office) { return office == Office::kLeader; }
    static bool addOrResetTradeSkills(std::string_view office) { return office == Office::kLeader; }
    static bool applyCity(std::string_view office) { return office >= Office::kViceLeader; }
};

} // namespace client::trade
