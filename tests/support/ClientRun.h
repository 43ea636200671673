#pragma once

#include <string>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "tests/support/MessageRecorder.h"

namespace client {

// One run of a client without a screen. What it stores lies in `folder`: the next run with the same folder is
// the same device after a restart.
struct ClientRun {
    static constexpr double kWallSeconds = 1'400'000'000;

    explicit ClientRun(const std::string& folder, double wallSeconds = kWallSeconds);

    engine::Run run;
    engine::App& app; // Only its `step` moves time.
    MessageRecorder& messages;
};

} // namespace client
