#pragma once

#include <string>

#include "client/Basics.h"

namespace client::darkLand {

// How one round of a dark battle went.
struct DarkFightData {
    explicit DarkFightData(const Value& reply)
        : iswin(reply["iswin"].toInt()),
          record(reply["record"].toText()),
          reward(reply["reward"]),
          round(reply["round"].toText()),
          curRound(Value(round.substr(0, round.find('/'))).toInt()),
          totalRound(Value(round.substr(round.find('/') + 1)).toInt()),
          dieNum(reply["die"].toInt()) {}

    bool endsChain() const { return iswin != 1 || curRound >= totalRound; }

    int iswin;
    std::string record;
    Value reward;      // Goods, and what the result screen reads beside them.
    std::string round; // "2/3"
    int curRound;      // This round; once it has been shown, the one to ask for next.
    int totalRound;
    int dieNum; // In the whole chain so far.
};

} // namespace client::darkLand
