// How much the comfort of Value costs over the parser itself.

#include <simdjson.h>

#include "bench/Report.h"
#include "engine/base/Json.h"

namespace {

using namespace engine;
namespace dom = simdjson::dom;

constexpr std::size_t kTableSize = 5'000'000;

// Rows by id, as the server's tables are: short and long texts, numbers, a list.
std::string cardTable() {
    std::string table = "{";
    // The loop ends with the first row that takes the text to 5,000,000 bytes or more, so the
    // table runs slightly over. A row takes a few hundred bytes, so the ids keep six digits
    // throughout.
    for (int id = 100'000; table.size() < kTableSize; ++id) {
        std::string number = std::to_string(id);
        table +=
            '"' + number + R"(":{"id":)" + number + R"(,"name":"龙骑士)" + number +
            R"(","quality":"4","kind":3,"hp":1520.5,"attack":310,"defence":94.25,"speed":0.35,"leader":"0",)"
            R"("skills":[1011,1012,2040],"picture":"cards/card_)" +
            number + R"(","info":"他来自北方的群山，年轻时曾独自守住一座桥。","drop":null},)";
    }
    // Each row ends in a comma. The last one becomes the closing brace, as JSON allows no trailing
    // comma.
    table.back() = '}';
    return table;
}

// Reads every value, so that the compiler can leave nothing out.
std::size_t weigh(const Value& value) {
    std::size_t weight = value.text().size() + (value.isNumber() ? value.toInt64() : 0);
    for (const Value& item : value.items())
        weight += weigh(item);
    for (const auto& [key, item] : value.entries())
        weight += key.size() + weigh(item);
    return weight;
}

// Must give the same sum as the walk over Value. Strings count their bytes and numbers their whole
// part, so 94.25 adds 94 and 0.35 adds 0; null adds nothing beyond its key.
std::size_t weigh(dom::element element) {
    std::size_t weight = 0;
    if (element.is_array()) {
        for (dom::element item : element.get_array())
            weight += weigh(item);
    } else if (element.is_object()) {
        for (auto [key, item] : element.get_object())
            weight += key.size() + weigh(item);
    } else if (element.is_string()) {
        weight = element.get_string().value_unsafe().size();
    } else if (element.is_int64()) {
        weight = element.get_int64().value_unsafe();
    } else if (element.is_double()) {
        weight = static_cast<std::size_t>(element.get_double().value_unsafe());
    }
    return weight;
}

void readAsValue(benchmark::State& state) {
    std::string table = cardTable();
    for (auto _ : state)
        benchmark::DoNotOptimize(weigh(*parseJson(table)));
}

void readWithParser(benchmark::State& state) {
    std::string table = cardTable();
    dom::parser first;
    // SkipWithError keeps the timed loop below from running, so walks that differ yield no ratio.
    if (weigh(*parseJson(table)) != weigh(first.parse(table)))
        state.SkipWithError("the two walks differ");
    for (auto _ : state) {
        // Made anew in each round, so that the time includes allocating the parser's buffers.
        dom::parser parser;
        benchmark::DoNotOptimize(weigh(parser.parse(table)));
    }
}

// A result of 2 means that Value takes twice the parser's time.
const bench::Figure kJson = bench::ratio("value.json.ratio", readAsValue, readWithParser);

} // namespace
