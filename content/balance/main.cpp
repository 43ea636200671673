// See tools/balance.
#include <cstdio>
#include <fstream>
#include <sstream>
#include <string>

#include "content/balance/Formulas.h"
#include "engine/base/Json.h"

namespace balance {
namespace {

// One generated file: `key` is its name without ".json", and `make` builds what it should hold.
struct Table {
    const char* key;
    Value (*make)();
    bool hasOtherSections = false; // Written by hand, and left as they are.
};
constexpr Table kTables[] = {{"ue", playerLevels}, {"ce", cardLevels}, {"ti", titles},
                             {"uv", vipLevels},    {"cb", breaks},     {"cs", stars, true}};

// True for an object with entries that are all objects or lists. Plain figures inside, an empty
// object or a list give false, and `written` then keeps the value on one line.
bool holdsRows(const Value& value) {
    for (const auto& [key, inner] : value.entries()) {
        if (!inner.isObject() && !inner.isList())
            return false;
    }
    return value.isObject() && !value.isEmpty();
}

// One row a line.
std::string written(const Value& value, const std::string& indent = "") {
    if (!value.isObject() && !value.isList())
        return engine::writeJson(value);
    // {"1": {"a": 2}} is broken into lines, while the {"a": 2} inside it stays on one.
    const bool isTall = holdsRows(value);
    const std::string inner = indent + "  ";
    std::string text;
    auto add = [&](const std::string& part) {
        text += (text.empty() ? "" : isTall ? ",\n" + inner : ", ") + part;
    };
    for (const Value& item : value.items())
        add(written(item, inner));
    for (const auto& [key, entry] : value.entries())
        add(engine::writeJson(key) + ": " + written(entry, inner));
    if (value.isList())
        return '[' + text + ']';
    return isTall ? "{\n" + inner + text + '\n' + indent + '}' : '{' + text + '}';
}

// True if the file already holds the table or has just been written. When only checking, a
// difference gives false and the file is left alone.
bool update(const Table& table, const std::string& folder, bool isOnlyChecking) {
    const std::string file = folder + '/' + table.key + ".json";
    std::stringstream bytes;
    bytes << std::ifstream(file).rdbuf();
    const auto present = engine::parseJson(bytes.str(), file);
    Value rows = table.make();
    if (table.hasOtherSections) {
        // The sections written by hand exist only in the file. If it cannot be parsed, writing
        // would lose them.
        if (!present)
            return false;
        // Sections from the formulas win; only those they lack are carried over.
        for (const auto& [section, entries] : present->entries()) {
            if (!rows.has(section))
                rows.set(section, entries);
        }
    }
    // Both sides pass through `written`, so a difference in spacing alone does not count as a
    // change.
    if (present && written(*present) == written(rows))
        return true;
    // std::endl flushes, so good() also sees a write that failed late.
    return !isOnlyChecking && (std::ofstream(file) << written(rows) << std::endl).good();
}

} // namespace
} // namespace balance

int main(int count, char** words) {
    const bool isOnlyChecking = count > 1 && std::string_view(words[1]) == "--check";
    // The loop goes on after a failure, so one run names every table that differs. The count
    // becomes the exit status, 0 when all agree.
    int failures = 0;
    for (const balance::Table& table : balance::kTables) {
        if (!balance::update(table, QEL_TABLES_DIR, isOnlyChecking)) {
            std::fprintf(stderr, "%s.json is not what content/balance/Formulas.cpp says; see tools/balance\n",
                         table.key);
            ++failures;
        }
    }
    return failures;
}
