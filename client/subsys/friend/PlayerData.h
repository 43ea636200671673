#pragma once

#include <string>

#include "client/Basics.h"

namespace client::friend_ {

// One player of a friends list. It reads and writes the entry that the list keeps.
class PlayerData {
public:
    explicit PlayerData(Value entry = {}) : m_entry(std::move(entry)) {}

    std::string id() const { return m_entry["id"].toText(); }
    std::string name() const { return m_entry["name"].toText(); }
    std::string icon() const { return m_entry["icon"].toText(); }
    std::string time() const { return m_entry["time"].toText(); } // Of the last login.
    int level() const { return m_entry["level"].toInt(); }
    int titlelv() const { return m_entry["titlelv"].toInt(); }
    // Among follows and fans: both follow each other. Among the recommended: the user follows this one.
    bool isFollow() const { return m_entry["following"] == 1; }
    bool isSend() const { return m_entry["isSend"].toInt() != 0; }
    bool hasEnergy() const { return m_entry["hasEnergy"] == 1; }

    void setSent() const { Value(m_entry).set("isSend", 1); }
    void setEnergyTaken() const { Value(m_entry).set("hasEnergy", 0); }

private:
    Value m_entry;
};

} // namespace client::friend_
