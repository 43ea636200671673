/*
 * Writes the code to a .cpp beside `file`, compiles it there as a shared library, and fails the
 * test if the compiler does.
 */
#include "tests/support/BuildModule.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>

#include "tests/support/Paths.h"

void buildModule(const std::string& file, std::string_view code) {
    // The stream is a temporary, so the source is closed and complete before the compiler starts.
    std::ofstream(file + ".cpp") << code;
    const std::string command =
        compilerPath() + " -shared -fPIC -o " + quoted(file) + ' ' + quoted(file + ".cpp");
    EXPECT_EQ(std::system(command.c_str()), 0);
}
