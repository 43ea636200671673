#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A guild skill at one of its levels.
struct TradeSkillConfigInfo final : Record {
    using Record::Record;

    int id = row["id"].toInt();
    int index = row["index"].toInt();
    std::string skill = row["kill"].toText();
    std::string desc = row["killdesc"].toText();
    Value skillret = row["ret"]; // Stat name to bonus.
    std::string skillImage = row["killImage"].toText();
    int lv = row["killLv"].toInt();
};

} // namespace client
