#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/files/Files.h"

namespace client {

// Fetches a program file and the signature beside it (its address + ".sig"). The new file replaces the old
// one only when the maker has signed it; after any failure the old one stays.
class SignedDownload final : public engine::RefCounted {
public:
    using Progress = std::function<void(std::int64_t loaded, std::int64_t total)>;
    enum class Outcome { Kept, Failed, NoRoom };
    using Done = std::function<void(Outcome outcome)>;

    SignedDownload(std::string path, engine::Files::Place place) : m_path(std::move(path)), m_place(place) {}
    void start(const std::string& address, Done done, Progress progress);

    std::string leastVersion; // For modules: an older version is refused, even with a valid signature.

private:
    void fetchFile(const std::string& address);
    void verify();
    void take();
    void end(Outcome outcome);
    std::string arrived() const { return m_path + ".new"; }

    std::string m_path;
    engine::Files::Place m_place;
    std::string m_signature;
    Done m_done;
    Progress m_progress;
};

} // namespace client
