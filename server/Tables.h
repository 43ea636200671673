#pragma once

#include <map>
#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// The tables that every client fetches, from the files below content/:
//   tables/KEY.json                  the table
//   tables/KEY/SECTION/NAME.json     one entry of a section that is too long for one file
//   texts/language/*.txt             the texts, one file a part of the game
class Tables {
public:
    explicit Tables(const std::string& content); // Throws when a file or a quoted figure can't be read.

    struct Table {
        std::string text; // As the client gets it.
        std::string digest;
        Value rows; // The texts have none.
    };
    const Table* find(std::string_view key) const;
    Value operator[](std::string_view key) const; // The rows; null for an unknown key.
    const std::map<std::string, Table, std::less<>>& all() const { return m_tables; }

private:
    void add(const std::string& key, std::string text, Value rows);

    std::map<std::string, Table, std::less<>> m_tables;
};

} // namespace server
