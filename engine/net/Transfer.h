#pragma once

#include <fstream>

#include "engine/net/Http.h"

namespace engine {

// A request under way: collects what arrives, and reports it to the caller. The code that brings the bytes
// calls `receive` and `end`; callbacks run only in `report`.
class Transfer final : public HttpTransfer {
public:
    // The status of a download that the server has sent, but for which our own disk has no room.
    static constexpr int kNoRoom = 507;
    // The status of a reply that would have stayed in memory, but comes to no end: the server fails.
    static constexpr int kEndless = 500;

    Transfer(HttpRequest request, std::string file, Http::Done done, Http::Progress progress);
    ~Transfer() override;

    void cancel() override;
    bool isDone() const override { return m_isDone; }

    const HttpRequest& request() const { return m_request; }
    bool hasEnded() const { return m_hasEnded || m_isDone; }

    bool receive(std::string_view bytes); // False when it takes no more.
    void expect(std::int64_t total) { m_total = total; }
    void setStatus(int status) { m_reply.status = status; }
    void end(bool isCutOff);

    // Progress, if there is any, then the answer, if it is there.
    void report();

private:
    bool isEndless() const;
    bool keepFile();
    void dropFile();

    HttpRequest m_request;
    std::string m_file; // Empty: the body stays in memory.
    std::ofstream m_output;
    Http::Done m_done;
    Http::Progress m_progress;
    HttpReply m_reply;
    std::int64_t m_loaded = 0;
    std::int64_t m_reported = 0;
    std::int64_t m_total = 0;
    std::int64_t m_lastByte; // When something last moved, in the run's milliseconds.
    std::int64_t m_lasted = 0;
    bool m_hasEnded = false;
    bool m_isDone = false;
};

} // namespace engine
