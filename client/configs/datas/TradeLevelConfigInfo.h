#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A guild level.
struct TradeLevelConfigInfo final : Record {
    using Record::Record;

    int lv = row["lv"].toInt();
    int menbers = row["members"].toInt();
    int skillpoints = row["killpoint"].toInt();
    int resetSkillCost = row["resetkillprices"].toInt();
    int donation = row["donation"].toInt(); // What the guild must have given to reach it.
    std::string lvImage = row["lvImage"].toText();
    int killPrice = row["killprice"].toInt();
    int donationsPools = row["donationsPools"].toInt();
};

} // namespace client
