#pragma once

#include <cmath>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "client/Basics.h"

namespace client {

// A row of a delivered table with its values as fields. A missing value is 0, not-a-number or the empty
// text, so that a record made from nothing is the empty one.
struct Record : engine::RefCounted {
    explicit Record(Value row = {}) : row(std::move(row)) {}

    Value row; // As delivered. The fields below read from it, so it stands first.
};

// For figures that are added up: a missing value counts as 0.
inline double realOrZero(const Value& value) {
    double real = value.toReal();
    return std::isnan(real) ? 0 : real;
}

// The records of one section by row key, in the table's own order.
template <class T>
class RecordTable {
public:
    RecordTable() = default;
    explicit RecordTable(const Value& section) {
        for (const Value::Entry& entry : section.entries())
            add(entry.key, make<T>(entry.value));
        // Some servers write a map whose keys count from 0 as a list.
        for (const Value& row : section.items())
            add(std::to_string(size()), make<T>(row));
    }

    void add(const std::string& key, Ref<T> record) {
        if (m_positions.emplace(key, m_records.size()).second)
            m_records.push_back(std::move(record));
    }
    Ref<T> find(std::string_view key) const {
        auto found = m_positions.find(std::string(key));
        return found == m_positions.end() ? nullptr : m_records[found->second];
    }

    auto begin() const { return m_records.begin(); }
    auto end() const { return m_records.end(); }
    std::size_t size() const { return m_records.size(); }

private:
    std::vector<Ref<T>> m_records;
    std::unordered_map<std::string, std::size_t> m_positions;
};

} // namespace client
