#pragma once

#include <benchmark/benchmark.h>

#include <functional>
#include <string>

// What `tools/bench` prints: one figure a line, its name, a blank, a number. Each bench file lists its
// figures as constants at its end:
//     const Figure kStill = milliseconds("display.still2000.ms", drawStill);
//     const Figure kJson = ratio("value.json.ratio", readAsValue, readWithParser);
namespace bench {

// Does its work `for (auto _ : state)`; what stands before that loop is not measured.
using Work = std::function<void(benchmark::State& state)>;

struct Figure {};

// The CPU time of one round of the loop.
Figure milliseconds(std::string name, Work work);
// The same, as a multiple of the time that the plainest way takes. The two run by turns, and the quickest
// round of each counts.
Figure ratio(std::string name, Work work, Work plain);
// A number that the work finds itself, in `state.counters["figure"]`, as a count or a time on the wall. The
// least of some rounds counts.
Figure counted(std::string name, Work work);

} // namespace bench
