#pragma once

#include <string>

#include "client/Basics.h"

namespace client::mail {

// One received mail. It reads and writes the entry that the inbox keeps.
class ListItemData {
public:
    explicit ListItemData(Value entry = {}) : m_entry(std::move(entry)) {}

    std::string id() const { return m_entry["mailId"].toText(); }
    std::string name() const { return m_entry["nick"].toText(); }
    std::string content() const { return m_entry["msg"].toText(); }
    std::string time() const { return m_entry["time"].toText(); }
    bool isAdmin() const { return m_entry["isAdmin"].toInt() != 0; } // From the game itself.
    bool isReaded() const { return m_entry["isReaded"] != 0; }
    void setReaded() const { Value(m_entry).set("isReaded", 1); }

    std::string_view icon() const {
        if (isAdmin())
            return isReaded() ? "50000041" : "50000040";
        return isReaded() ? "50000039" : "50000038";
    }

private:
    Value m_entry;
};

} // namespace client::mail
