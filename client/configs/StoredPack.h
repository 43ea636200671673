#pragma once

#include <functional>
#include <string_view>

namespace client {

// The files of the texture pack that updates have laid over the shipped ones.
class StoredPack {
public:
    // Compares the files with their list, on a worker. Wrong files are removed: then the shipped ones are
    // shown, and the next version check fetches them again. Needs the version record.
    static void heal(std::function<void()> done);
    // The file list of an update that is running: its files count as right, too. Empty when none is running.
    static void expect(std::string_view list);
};

} // namespace client
