#include <malloc.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <limits>
#include <map>
#include <vector>

#include "bench/Report.h"

namespace {

constexpr int kRepetitions = 5;
constexpr double kSeconds = 0.3; // Seconds that each measurement lasts.
// The two sides of a ratio take many short turns, so that both meet the same calm moments of the machine.
constexpr int kTurns = 25;
constexpr double kTurnSeconds = 0.02;
constexpr std::string_view kPlainEnd = ":plain";

enum class Kind { Milliseconds, Ratio, Counted };

struct Line {
    std::string name;
    Kind kind;
};

std::vector<Line>& lines() {
    static std::vector<Line> lines; // Filled while the program starts.
    return lines;
}

benchmark::internal::Benchmark* measure(const std::string& name, const bench::Work& work) {
    return benchmark::RegisterBenchmark(name.c_str(), work);
}

bench::Figure list(std::string name, Kind kind) {
    lines().push_back({std::move(name), kind});
    return {};
}

void keepLeast(std::map<std::string, double>& figures, const std::string& name, double figure) {
    double& least = figures.emplace(name, figure).first->second;
    least = std::min(least, figure);
}

// Fetching memory from the system again in every round can cost more than the work, and is never steady.
void keepFreedMemory() {
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, std::numeric_limits<int>::max());
}

// Keeps the quickest round: other programs only ever make one slower.
class Quickest final : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.error_occurred) {
                std::fprintf(stderr, "%s: %s\n", run.benchmark_name().c_str(), run.error_message.c_str());
                m_hasFailed = true;
            }
            if (run.error_occurred || run.run_type != Run::RT_Iteration)
                continue;
            const std::string& name = run.run_name.function_name;
            keepLeast(m_seconds, name, run.cpu_accumulated_time / static_cast<double>(run.iterations));
            if (auto figure = run.counters.find("figure"); figure != run.counters.end())
                keepLeast(m_counted, name, figure->second);
        }
    }
    void print(const Line& line) const {
        auto seconds = m_seconds.find(line.name);
        const std::string plain = line.name + std::string(kPlainEnd);
        if (seconds == m_seconds.end() || (line.kind == Kind::Ratio && !m_seconds.contains(plain)))
            return; // It has failed.
        double figure = seconds->second * 1000;
        if (line.kind == Kind::Ratio)
            figure = seconds->second / m_seconds.at(plain);
        if (line.kind == Kind::Counted)
            figure = m_counted.at(line.name);
        std::printf("%s %.4g\n", line.name.c_str(), figure);
    }
    bool hasFailed() const { return m_hasFailed || m_seconds.empty(); }

private:
    std::map<std::string, double> m_seconds;
    std::map<std::string, double> m_counted;
    bool m_hasFailed = false;
};

// In a process of its own: the heap that one figure leaves behind can make the next three times slower.
bool measureAndPrint(const Line& line) {
    const pid_t child = fork();
    if (child == 0) {
        Quickest quickest;
        benchmark::RunSpecifiedBenchmarks(&quickest, "^" + line.name + "[:/]");
        quickest.print(line);
        std::exit(quickest.hasFailed() ? EXIT_FAILURE : EXIT_SUCCESS);
    }
    int status = 0;
    return child > 0 && waitpid(child, &status, 0) == child && status == 0;
}

} // namespace

namespace bench {

Figure milliseconds(std::string name, Work work) {
    measure(name, work)->Repetitions(kRepetitions)->MinTime(kSeconds);
    return list(std::move(name), Kind::Milliseconds);
}

Figure ratio(std::string name, Work work, Work plain) {
    for (int turn = 0; turn < kTurns; ++turn) {
        measure(name, work)->MinTime(kTurnSeconds);
        measure(name + std::string(kPlainEnd), plain)->MinTime(kTurnSeconds);
    }
    return list(std::move(name), Kind::Ratio);
}

Figure counted(std::string name, Work work) {
    measure(name, work)->Repetitions(kRepetitions)->Iterations(1);
    return list(std::move(name), Kind::Counted);
}

} // namespace bench

// qel-bench [GROUP]: GROUP is the beginning of the figures' names.
int main(int count, char** arguments) {
    const std::string_view group = count > 1 ? arguments[1] : "";
    keepFreedMemory();
    int asked = 0, measured = 0;
    for (const Line& line : lines()) {
        if (line.name.starts_with(group)) {
            ++asked;
            measured += measureAndPrint(line);
        }
    }
    if (asked > 0 && measured == asked)
        return EXIT_SUCCESS;
    std::fprintf(stderr, "Something was not measured.\n");
    return EXIT_FAILURE;
}
