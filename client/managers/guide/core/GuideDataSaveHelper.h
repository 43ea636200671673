#pragma once

#include "client/managers/guide/core/GuideStateHelper.h"
#include "engine/base/Living.h"

#include <functional>
#include <string>
#include <string_view>

namespace client::guide {

// What the device remembers of the tutorial: a file with the steps of all its players, and values for one
// run.
class GuideDataSaveHelper final : public engine::Living {
public:
    explicit GuideDataSaveHelper(Ref<GuideStateHelper> states) : m_states(std::move(states)) {}

    void updateData(std::function<void()> onComplete = {}); // Completes whatever the file holds.
    Value clientRunningSteps() const;
    // False when the file could not be written; the state holds for this run all the same.
    bool saveClientRunningStep(std::string_view key, std::string_view state);

    Value getCacheStepValue(std::string_view key) const { return m_cache[key]; }
    void saveCacheStep(std::string_view key, Value value) { m_cache.set(key, std::move(value)); }

private:
    void read(const std::string& text);

    Ref<GuideStateHelper> m_states;
    Value m_players = Value::object();
    Value m_cache = Value::object();
};

} // namespace client::guide
