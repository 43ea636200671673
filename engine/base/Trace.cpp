/*
 * Sends lines to the run's sink, or to standard error when no run is active or no sink is set, and
 * turns exceptions from callbacks into error lines.
 */
#include "engine/base/Trace.h"

#include <chrono>
#include <cstdio>
#include <exception>

#include "engine/base/Run.h"

namespace engine {

namespace {

const auto kStart = std::chrono::steady_clock::now();

// Belongs to the run, so that no test hears the lines of the next.
struct TraceOutput {
    TraceSink sink;
};

void writeLine(std::string_view line, bool isError) {
    // isActive is asked first, because the service is looked up in the current run.
    if (Run::isActive() && service<TraceOutput>().sink) {
        service<TraceOutput>().sink(line, isError);
        return;
    }
    auto elapsed =
        std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::steady_clock::now() - kStart);
    // A view need not end in a zero byte, so its length is passed along.
    std::fprintf(stderr, "%7lld %s%.*s\n", static_cast<long long>(elapsed.count()), isError ? "ERROR " : "",
                 static_cast<int>(line.size()), line.data());
}

} // namespace

void trace(std::string_view line) {
    writeLine(line, false);
}

void traceError(std::string_view line) {
    writeLine(line, true);
}

void setTraceSink(TraceSink sink) {
    service<TraceOutput>().sink = std::move(sink);
}

void guarded(std::string_view where, const std::function<void()>& callback) {
    try {
        callback();
    } catch (const std::exception& error) {
        traceError(std::string(where) + ": " + error.what());
    } catch (...) {
        // Reached by thrown values that do not derive from std::exception.
        traceError(std::string(where) + ": an unknown error");
    }
}

} // namespace engine
