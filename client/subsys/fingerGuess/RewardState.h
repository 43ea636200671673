#pragma once

#include <string_view>

#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "engine/display/Container.h"

namespace client::fingerGuess {

// How a game went, and what it has brought. Its button "back" leads to the levels.
class RewardState final : public engine::Container {
public:
    explicit RewardState(const RewardData& data);

private:
    void addCounts(const RewardData& data);
    void addVerdict(std::string_view evaluate);
};

} // namespace client::fingerGuess
