#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "tests/support/PlayDriver.h"

namespace client {

// The finger of a player who knows no screen: finds whatever listens to touches, and prefers what is new.
class Finger {
public:
    struct Target {
        std::string word;    // Its name, else its label, else its place.
        engine::Point place; // Device pixels.
    };

    Finger(PlayDriver& player, engine::Random& random) : m_player(player), m_random(random) {}

    std::vector<Target> targets() const; // All that can be reached now.
    std::optional<Target> choose(const std::vector<Target>& targets);
    int timesChosen(const Target& target) const;
    engine::Point anywhere();
    void tap(engine::Point place) const; // Heard in the next frame.

    static std::string toText(engine::Point place);

private:
    PlayDriver& m_player;
    engine::Random& m_random;
    std::map<std::string, int> m_chosen;
};

} // namespace client
