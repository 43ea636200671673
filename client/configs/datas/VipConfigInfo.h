#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What a VIP level allows.
struct VipConfigInfo final : Record {
    using Record::Record;

    int energyCount = row["energy_count"].toInt(); // Purchases of energy.
    int pvpCount = row["pvp_count"].toInt();       // Purchases of arena challenges.
    double train = row["train"].toReal();
    int prestige = row["prestige"].toInt();
    int exp = row["exp"].toInt(); // Gold points that must have been bought in all.
    int goldPoint = row["exp"].toInt();
    int bag = row["bag"].toInt();                    // Cards that the bag holds.
    int copyCanBuyNum = row["risks"].toInt();        // Resets of one campaign copy.
    std::string cardId = row["cardid"].toText();     // The level's reward.
    std::string cardDesc = row["carddesc"].toText(); // A backslash and "n" separate lines.
    std::string suitDesc = row["suitdesc"].toText();
    std::string beeteDesc = row["beetedesc"].toText();
    std::string exploitDesc = row["exploitdesc"].toText();
    std::string gamePointDesc = row["gamepointdesc"].toText();
    std::string bagDesc = row["bagdesc"].toText();
    std::string trainDesc = row["traindesc"].toText();
    std::string eneryDesc = row["enerydesc"].toText();
    std::string pvpDesc;
    int following = row["following"].toInt();
    int follower = row["follower"].toInt();
    int canSend = row["handsels"].toInt();
    int canGet = row["gets"].toInt();
    int canConvert = row["oldMan"].toInt(); // At the bank.
    Value darksFreeWipeTimes = row["darks"];
};

} // namespace client
