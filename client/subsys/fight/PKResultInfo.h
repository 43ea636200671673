#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"

namespace client::fight {

// What a battle has brought, as the result screen shows it.
struct PKResultInfo {
    enum class Exp { ToCome, AlreadyAdded }; // Whether the player's record has the experience yet.

    // From a reward that tells "iswin" beside the goods, and "chapterID" unless it is a duel's.
    explicit PKResultInfo(const Value& reward = {}, Exp exp = Exp::ToCome);
    PKResultInfo(bool hasWon, std::string chapter, const Value& reward);
    void updateDataByObject(bool hasWon, std::string chapter, const Value& reward);

    struct Item {
        std::string id;
        int num = 0;
        std::string name;
    };

    bool win = false;
    std::string chapterID;
    int rewardExp = 0;
    int rewardGamePoint = 0;
    std::vector<Item> getRewardItems; // What is listed, each id once; all of `sourceInfo` is credited.
    Value sourceInfo;
    bool isuserAddedExp = false;
};

} // namespace client::fight
