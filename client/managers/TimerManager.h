#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "client/managers/CountDownBase.h"
#include "engine/base/Timer.h"

namespace client {

// Count-downs by key. They go by real time, also while the player is away, and outlive the screen that made
// them.
class TimerManager final : public engine::Living {
public:
    static TimerManager& instance();

    // Replaces the one under that key, which then never ends.
    void addCountDown(std::string_view key, Ref<CountDownBase> countDown);
    Ref<CountDownBase> getCountDown(std::string_view key) const; // Null when there is none.
    void removeCountDown(std::string_view key);
    bool isTicking() const { return m_tick != nullptr; }

    // The guild's hours, in seconds after local midnight.
    void handleTradeStart(int time);
    void handleCitySignTime(int begin, int end);
    void handleCityFightTime(int begin, int end);

private:
    struct Entry {
        std::string key;
        Ref<CountDownBase> countDown;
        std::int64_t advancedAt; // For each by itself, so that a new one takes no time from the others.
    };

    std::vector<Entry>::const_iterator find(std::string_view key) const;
    void onTick();
    void watchCityWar(std::string_view beginKey, int begin, std::string_view endKey, int end);

    std::vector<Entry> m_entries;
    Ref<engine::Timer> m_tick; // Runs only while there is something to count.
};

} // namespace client
