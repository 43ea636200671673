/*
 * Creates a uniquely named temporary folder, as mkdtemp fills in the X's within `m_path`, and
 * removes it without throwing from the destructor.
 */
#include "tests/support/TestFolder.h"

#include <cstdlib>
#include <filesystem>
#include <stdexcept>

namespace engine {

TestFolder::TestFolder() : m_path((std::filesystem::temp_directory_path() / "qel-XXXXXX").string()) {
    if (!mkdtemp(m_path.data()))
        throw std::runtime_error("no folder for the test: " + m_path);
}

TestFolder::~TestFolder() {
    std::error_code error;
    std::filesystem::remove_all(m_path, error);
}

} // namespace engine
