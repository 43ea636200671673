#pragma once

#include "client/module/Command.h"
#include "client/subsys/upgrade/Feed.h"
#include "client/utils/data/Card.h"

// What feeding, a star and a training cost, and what their replies change in the stores and the card's
// record, whatever has become of the view.
namespace client::upgrade {

int coinsFor(const Feed& feed);
OnReply feeding(Ref<CardInfo> card, const Feed& feed, OnReply toView);

// What an attempt at the card's next star takes, whether it succeeds or not.
struct Stake {
    explicit Stake(const CardInfo& card);

    bool hasMaterials() const;

    Value souls = Value::object();
    Value suit = Value::object();
    int coins = 0;
};
OnReply starring(Ref<CardInfo> card, OnReply toView);

inline constexpr std::string_view kTrainingItem = "train";
struct TrainedStat {
    std::string_view key;
    std::string_view atLimit; // The reply's flag for a figure at its limit.
    int CardInfo::*trained;
    int (Card::*current)() const;
};
inline constexpr TrainedStat kTrainedStats[] = {{"com", "isComMax", &CardInfo::train_com, &Card::cur_com},
                                                {"str", "isStrMax", &CardInfo::train_str, &Card::cur_str},
                                                {"int", "isIntMax", &CardInfo::train_int, &Card::cur_int}};
OnReply training(Ref<CardInfo> card, int items, OnReply toView);

} // namespace client::upgrade
