/*
 * Rewrites the entries of a reply into another form that the protocol allows, to show whether the
 * client depends on one of them. The constructor settles the ways once, as a comma-separated text,
 * and say() looks them up there by name. It first splits and adds messages, then orders them
 * around the results, and at last changes how maps and numbers are written.
 */
#include "tests/support/Speech.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

#include "engine/base/Json.h"
#include "server/Chance.h"

namespace client {

namespace {

constexpr std::string_view kPlain = "plain";
constexpr std::string_view kEarly = "early";   // What is pushed comes before all results,
constexpr std::string_view kLate = "late";     // or after them.
constexpr std::string_view kSingle = "single"; // One changed figure a push.
constexpr std::string_view kTexts = "texts";   // Numbers are texts.
constexpr std::string_view kRecord = "record"; // After changed figures the whole record of the player.
constexpr std::string_view kLists = "lists";   // A map is a list if it is empty, or its keys count from 0.

std::string waysOfThisTest() {
    if (const char* asked = std::getenv("QEL_SPEECH"))
        return asked;
    const testing::TestInfo* test = testing::UnitTest::GetInstance()->current_test_info();
    if (!test)
        return std::string(kPlain);
    // The lowest bit chooses between early and late, and the next four switch on single, texts,
    // record and lists in turn. Bits that end in 01011 give "early,single,record".
    std::uint64_t bits = server::seedOf(std::string(test->test_suite_name()) + '.' + test->name()) >> 32;
    std::string ways(bits & 1 ? kEarly : kLate);
    for (const std::string_view way : {kSingle, kTexts, kRecord, kLists}) {
        if ((bits >>= 1) & 1)
            ways.append(",").append(way);
    }
    return ways;
}

Value message(std::string_view kind, const Value& content) {
    return Value::object({{"m", kind}, {"p", content}});
}

// Says all that a value holds in that way.
Value withContents(const Value& value, Value (*say)(const Value& content)) {
    // A text that itself holds JSON is parsed, changed inside and written back as text. If it
    // can't be parsed, it stays as it is.
    if (value.text().starts_with('{') || value.text().starts_with('[')) { // Such as a battle's record.
        const auto inner = engine::parseJson(value.text());
        return inner ? Value(engine::writeJson(say(*inner))) : value;
    }
    // Changes go into a copy, since the caller's value must stay as the server gave it.
    Value changed = value.copy();
    for (std::size_t i = 0; i < value.items().size(); ++i)
        changed.set(static_cast<int>(i), say(value[i]));
    for (const auto& [key, item] : value.entries())
        changed.set(key, say(item));
    return changed;
}

Value withTexts(const Value& value) {
    return value.isNumber() ? Value(value.toText()) : withContents(value, withTexts);
}

// Contents come first, so nested maps are already done. {"0": a, "1": b} becomes [a, b] and {}
// becomes [], but {"1": a} stays a map, as its first key isn't "0".
Value withLists(const Value& value) {
    const Value said = withContents(value, withLists);
    Value list = Value::list();
    for (const auto& [key, item] : said.entries()) {
        if (key != std::to_string(list.size()))
            return said;
        list.append(item);
    }
    return said.isObject() ? list : said;
}

} // namespace

Speech::Speech() : m_ways(waysOfThisTest()) {}

Value Speech::say(const Value& entries, const Value& record) const {
    std::vector<Value> said;
    for (const Value& entry : entries.items()) {
        const bool isChange = entry["m"] == "U_CH";
        if (isChange && has(kSingle)) {
            // A change of two figures, {"a": 1, "b": 2}, becomes two pushes with one figure each.
            for (const auto& [key, figure] : entry["p"].entries())
                said.push_back(message("U_CH", Value::object({{key, figure}})));
        } else {
            said.push_back(entry);
        }
        // The record follows the change it belongs to, and is left out if the caller gave no list.
        if (isChange && has(kRecord) && record.isList())
            said.push_back(message("U_SetUser", record));
    }
    // The partitions are stable, so pushes keep their order among themselves, and so do results.
    // With "plain" neither runs.
    const auto isResult = [](const Value& entry) { return entry["m"] == "r"; };
    if (has(kEarly))
        std::ranges::stable_partition(said, std::not_fn(isResult));
    else if (has(kLate))
        std::ranges::stable_partition(said, isResult);
    Value all = Value::list(std::move(said));
    if (has(kLists))
        all = withLists(all);
    return has(kTexts) ? withTexts(all) : all;
}

} // namespace client
