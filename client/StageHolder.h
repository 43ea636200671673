#pragma once

namespace client {

// How this program was started.
struct StageHolder {
    static StageHolder& instance();

    bool runinshell = false; // As a module of the shell, which takes a newer one at the next start.
};

} // namespace client
