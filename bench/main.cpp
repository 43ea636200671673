#include <cstdio>
#include <limits>
#include <map>
#include <vector>

#include "bench/Report.h"

namespace {

constexpr int kRepetitions = 5;
constexpr double kSeconds = 0.3; // That each of them lasts.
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

void measure(const std::string& name, bench::Work work) {
    benchmark::RegisterBenchmark(name.c_str(), std::move(work))->Repetitions(kRepetitions)->MinTime(kSeconds);
}

bench::Figure add(std::string name, Kind kind, bench::Work work) {
    measure(name, std::move(work));
    lines().push_back({std::move(name), kind});
    return {};
}

// Keeps the quickest repetition: other programs only ever make one slower.
class Quickest final : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.run_type != Run::RT_Iteration)
                continue;
            double seconds = run.cpu_accumulated_time / static_cast<double>(run.iterations);
            auto [found, isFirst] = m_seconds.emplace(run.run_name.function_name, seconds);
            found->second = std::min(found->second, seconds);
            if (auto figure = run.counters.find("figure"); figure != run.counters.end())
                m_counted[run.run_name.function_name] = figure->second;
            m_hasFailed |= run.error_occurred;
        }
    }
    void print(const Line& line) const {
        auto seconds = m_seconds.find(line.name);
        if (seconds == m_seconds.end())
            return; // Of another group.
        double figure = seconds->second * 1000;
        if (line.kind == Kind::Ratio)
            figure = seconds->second / m_seconds.at(line.name + std::string(kPlainEnd));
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

} // namespace

namespace bench {

Figure milliseconds(std::string name, Work work) {
    return add(std::move(name), Kind::Milliseconds, std::move(work));
}

Figure ratio(std::string name, Work work, Work plain) {
    measure(name + std::string(kPlainEnd), std::move(plain));
    return add(std::move(name), Kind::Ratio, std::move(work));
}

Figure counted(std::string name, Work work) {
    return add(std::move(name), Kind::Counted, std::move(work));
}

} // namespace bench

// qel-bench [GROUP]: GROUP is the beginning of the figures' names.
int main(int count, char** arguments) {
    std::string filter = count > 1 ? "^" + std::string(arguments[1]) : ".";
    Quickest quickest;
    benchmark::RunSpecifiedBenchmarks(&quickest, filter);
    for (const Line& line : lines())
        quickest.print(line);
    if (quickest.hasFailed())
        std::fprintf(stderr, "Something was not measured.\n");
    return quickest.hasFailed() ? 1 : 0;
}
