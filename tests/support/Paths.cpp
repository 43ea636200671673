#include "tests/support/Paths.h"

std::string sourcePath(const std::string& below) {
    return QEL_SOURCE_DIR "/" + below;
}

std::string buildPath(const std::string& below) {
    return QEL_BUILD_DIR "/" + below;
}

std::string compilerPath() {
    return QEL_COMPILER;
}
