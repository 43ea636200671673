#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/Basics.h"

namespace client {

// Brings all 18 tables into `configInfo` and to their readers: fetches those whose digest the server has
// changed, and reads the others from their files.
class TableSync final {
public:
    // `done` is called once: after the last table, or at the first that the server refuses. Versions without
    // any digest count as refused.
    enum class Outcome { Complete, Refused, GivenUp };
    using Done = std::function<void(Outcome outcome, const std::string& code)>;
    void start(const Value& serverVersions, Done done);
    bool isRunning() const { return m_done != nullptr; }

private:
    struct Table;
    static const Table kTables[];

    void fetch(const Table& table);
    void readStored(const Table& table);
    void onFetched(const Table& table, const Value& reply);
    void take(const Table& table, Value content);
    void finish(Outcome outcome, const std::string& code = {});

    Value m_versions;
    Done m_done; // Empty while nothing runs.
    int m_run = 0;
    int m_loadTotal = 0;
};

} // namespace client
