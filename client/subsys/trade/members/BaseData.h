#pragma once

#include <string>

#include "client/Basics.h"

namespace client::trade {

// A member or an applicant, as lists know them.
struct BaseData {
    explicit BaseData(const Value& entry = {})
        : uid(entry["uid"].toText()),
          head(entry["master"].toText()),
          name(entry["name"].toText()),
          lv(entry["lv"].toInt()),
          titleLv(entry["title"].toInt()),
          vipLv(entry["isVip"].toInt()),
          officalLv(entry["offical"].toText()),
          rank(entry["rank"].toInt()),
          value(entry["donations"].toInt()) {}

    std::string uid;
    std::string head;
    std::string name;
    int lv;
    int titleLv;
    int vipLv;
    std::string officalLv;
    int rank;
    int value; // Donations.
};

using MemberData = BaseData;
using WeekRankData = BaseData;
using PlayerData = BaseData;

} // namespace client::trade
