#include <algorithm>
#include <array>

#include "client/Edition.h"
#include "client/Program.h"
#include "client/configs/ClientVersion.h"

// Marks the version in the module's file, so that the newer of two modules is found without running them.
[[gnu::used, gnu::retain]] static constexpr auto kMarkedVersion = [] {
    std::array<char, client::kModuleVersionMark.size() + client::kVersion.size() + 1> text{};
    std::ranges::copy(client::kVersion, std::ranges::copy(client::kModuleVersionMark, text.begin()).out);
    return text;
}();

// What the shell calls in a program module.
extern "C" int startQel() {
    return client::runProgram(client::StartedBy::Shell);
}
