#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/Ref.h"

namespace engine {

struct HttpRequest {
    std::string address; // Never traced: it may carry a password.
    // The first byte wanted, and the last one when `rangeEnd` is set.
    std::optional<std::int64_t> rangeStart = {};
    std::optional<std::int64_t> rangeEnd = {};
};

struct HttpReply {
    int status = 0; // 0: no answer at all.
    std::string body = {};
    bool isCutOff = false; // The connection broke, or stalled, before all of the body was there.
    bool isOk() const { return status > 0 && status < 400 && !isCutOff; }
};

// One transfer. Let go of the Ref as you like; only `cancel` ends it.
class HttpTransfer : public RefCounted {
public:
    virtual void cancel() = 0; // Neither callback comes any more.
    virtual bool isDone() const = 0;
};

// GET requests, many at once, on the frame thread. Each answers exactly once, unless it is cancelled.
class Http {
public:
    using Done = std::function<void(const HttpReply& reply)>;
    using Progress = std::function<void(std::int64_t loaded, std::int64_t total)>; // Total 0: not known.

    static Http& instance();
    Http();
    ~Http();

    // Progress comes only when bytes of the body have. A transfer without a byte for 30 seconds fails.
    Ref<HttpTransfer> get(HttpRequest request, Done done, Progress progress = {});
    // Writes the body to a file of the disk; the reply's body stays empty. The new file takes its place only
    // when it has arrived whole. Until then, and after a failure, the old file stays.
    Ref<HttpTransfer> download(HttpRequest request, std::string file, Done done, Progress progress = {});

    void update(); // Once a frame.
    int runningCount() const;

    // For tests: answers instead of the network. No reply at all leaves the request without an answer until
    // it stalls. The delay is of the run's own time.
    struct Answer {
        HttpReply reply;
        double delaySeconds = 0;
    };
    using Handler = std::function<std::optional<Answer>(const HttpRequest& request)>;
    void setHandler(Handler handler);

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
