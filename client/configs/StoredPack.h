#pragma once

#include <functional>
#include <string_view>

namespace client {

// The files of the texture pack that updates have laid over the shipped ones.
class StoredPack {
public:
    // Compares them with their list, on a worker. What is wrong goes, so that the shipped file shows, and the
    // next version check fetches it again. Needs the version record.
    static void heal(std::function<void()> done);
    // The list of an update that is under way: its files are right, too. Empty: there is none any more.
    static void expect(std::string_view list);
};

} // namespace client
