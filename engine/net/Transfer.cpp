/*
 * Holds one request from its first byte to its callback. Bytes gather in the reply, or for a
 * download in a temporary file that is renamed to the wanted name once complete. end settles the
 * outcome and sets m_hasEnded; report hands it to the caller and sets m_isDone. cancel sets
 * m_isDone directly, after which nothing more is taken or reported.
 */
#include "engine/net/Transfer.h"

#include <filesystem>

#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/files/DiskFile.h"

namespace engine {

namespace {
constexpr std::int64_t kMostSilence = 30'000; // Milliseconds without a byte.
// Of a reply that stays in memory. All tables and texts of the game in one are less than a megabyte.
constexpr std::int64_t kMostBytes = 64 * 1024 * 1024;
constexpr std::int64_t kMostMilliseconds = 10 * 60'000;
} // namespace

Transfer::Transfer(HttpRequest request, std::string file, Http::Done done, Http::Progress progress)
    : m_request(std::move(request)),
      m_file(std::move(file)),
      m_done(std::move(done)),
      m_progress(std::move(progress)),
      m_lastByte(Time::instance().milliseconds()) {}

Transfer::~Transfer() {
    if (!m_isDone)
        dropFile();
}

void Transfer::cancel() {
    if (m_isDone)
        return;
    m_isDone = true;
    dropFile();
    m_done = nullptr;
    m_progress = nullptr;
}

bool Transfer::receive(std::string_view bytes) {
    if (hasEnded())
        return false;
    // Gaps of 200 and 40,000 ms add only 200 to m_lasted, while m_lastByte moves up to now both
    // times.
    const std::int64_t silence = Time::instance().milliseconds() - m_lastByte;
    m_lasted += silence < kMostSilence ? silence : 0; // Longer: the device has slept.
    m_lastByte += silence;
    m_loaded += static_cast<std::int64_t>(bytes.size());
    if (m_file.empty()) {
        m_reply.body += bytes;
        return !isEndless();
    }
    if (!m_output.is_open()) {
        std::error_code error;
        std::filesystem::create_directories(std::filesystem::path(m_file).parent_path(), error);
        m_output.open(disk::temporaryName(m_file), std::ios::binary | std::ios::trunc);
    }
    m_output.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    return m_output.good();
}

void Transfer::end(bool isCutOff) {
    if (hasEnded())
        return;
    // Has to come before m_hasEnded is set, because receive refuses everything after that.
    if (!m_file.empty() && !m_output.is_open() && !isCutOff)
        receive({}); // An empty body is a file, too.
    m_hasEnded = true;
    m_reply.isCutOff = isCutOff;
    if (isEndless())
        m_reply = {.status = kEndless, .isCutOff = true};
    if (m_file.empty())
        return;
    // Looks at the status alone. A 200 whose stream failed becomes kNoRoom, though the refused
    // bytes made the network call it cut off; a 200 that broke with a good stream stays a cut-off
    // reply.
    const bool isGiven = HttpReply{m_reply.status}.isOk();
    const bool isTaken = m_reply.isOk() ? keepFile() : m_output.good();
    dropFile();
    if (isGiven && !isTaken)
        m_reply = {.status = kNoRoom, .isCutOff = true};
}

void Transfer::report() {
    // A callback may let go of the last other Ref.
    Ref<Transfer> self(this);
    if (m_loaded > m_reported && m_progress) {
        m_reported = m_loaded;
        // Calls a copy, because the callback may cancel, which clears m_progress while it runs.
        guarded("transfer", [&, progress = m_progress] { progress(m_loaded, m_total); });
    }
    // m_lastByte starts at construction, so the limit also covers the wait for a first byte.
    if (!hasEnded() && (isEndless() || Time::instance().milliseconds() - m_lastByte >= kMostSilence))
        end(true);
    if (!m_hasEnded || m_isDone)
        return;
    // Set before the callback, so that a nested report can't answer twice.
    m_isDone = true;
    Http::Done done = std::move(m_done);
    m_progress = nullptr;
    if (done)
        guarded("transfer", [&] { done(m_reply); });
}

// Files may be as large and as slow as they like.
bool Transfer::isEndless() const {
    return m_file.empty() && (m_loaded > kMostBytes || m_lasted > kMostMilliseconds);
}

bool Transfer::keepFile() {
    m_output.close();
    std::error_code error;
    // Checked after closing, because the last bytes are written out only then and a full disk may
    // show up here.
    if (m_output.good())
        std::filesystem::rename(disk::temporaryName(m_file), m_file, error);
    if (m_output.good() && !error)
        return true;
    std::filesystem::remove(disk::temporaryName(m_file), error);
    return false;
}

void Transfer::dropFile() {
    if (!m_output.is_open())
        return;
    m_output.close();
    std::error_code error;
    std::filesystem::remove(disk::temporaryName(m_file), error);
}

} // namespace engine
