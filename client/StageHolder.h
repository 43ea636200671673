#pragma once

namespace client {

// How this program was started.
struct StageHolder {
    static StageHolder& instance();

    bool runinshell = false; // Runs as a module of the shell, which loads a newer module at the next start.
};

} // namespace client
