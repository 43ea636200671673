#include "engine/app/Process.h"

#include <malloc.h>
#include <spawn.h>
#include <unistd.h>

#include <fstream>
#include <string>
#include <vector>

namespace engine {

namespace {
constexpr int kMegabyte = 1 << 20;
}

void keepFreedMemory() {
    mallopt(M_TRIM_THRESHOLD, 64 * kMegabyte);
    mallopt(M_MMAP_THRESHOLD, 4 * kMegabyte);
}

bool startProgramAgain() {
    std::ifstream file("/proc/self/cmdline", std::ios::binary);
    std::vector<std::string> arguments;
    for (std::string argument; std::getline(file, argument, '\0');)
        arguments.push_back(argument);
    if (arguments.empty())
        return false;
    std::vector<char*> pointers;
    for (std::string& argument : arguments)
        pointers.push_back(argument.data());
    pointers.push_back(nullptr);
    pid_t started = 0;
    return posix_spawn(&started, "/proc/self/exe", nullptr, nullptr, pointers.data(), environ) == 0;
}

} // namespace engine
