/*
 * Puts together paths from folders that macros fix at build time, and quotes them for the shell.
 */
#include "tests/support/Paths.h"

#include "engine/base/Text.h"

std::string sourcePath(const std::string& below) {
    return QEL_SOURCE_DIR "/" + below;
}

std::string buildPath(const std::string& below) {
    return QEL_BUILD_DIR "/" + below;
}

std::string compilerPath() {
    return QEL_COMPILER;
}

std::string quoted(const std::string& path) {
    // Ends the quotes, adds an escaped one and begins anew: a'b becomes 'a'\''b'.
    return "'" + engine::replaceAll(path, "'", "'\\''") + "'";
}
