#pragma once

#include "client/Basics.h"

#include <string>
#include <string_view>

namespace client::guide {

// The three battles that the tutorial shows in place of the server's.
class GuideFightRecord final {
public:
    static constexpr std::string_view kPrologueBoss = "1";
    static constexpr std::string_view kDarkDefeat = "2";
    static constexpr std::string_view kDarkVictory = "3";
    static constexpr std::string_view kDarkCaptain = "15000052";

    static GuideFightRecord& instance();

    void setCurRecordId(std::string_view id) { m_recordId = id; }
    Value getGuideRecord(); // A new object each time; null while none is selected.

    std::string player; // The source id of the player's captain, who takes part in the first.

private:
    std::string m_recordId;
};

} // namespace client::guide
