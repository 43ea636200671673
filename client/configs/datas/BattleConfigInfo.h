#pragma once

#include "client/configs/datas/IdList.h"
#include "client/configs/datas/Record.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client {

// What the battles of both campaigns have in common.
struct CampaignBattle : Record {
    using Record::Record;

    std::string id = row["id"].toText();
    std::string name = row["name"].toText();
    std::string desc = row["desc"].toText();
    std::string battleDesc = desc;              // For the pop-up.
    std::string parentID = row["pid"].toText(); // The battle before it.
    std::string worldid = row["seid"].toText();
    int needlv = row["needlv"].toInt();
    std::string map = row["map"].toText(); // Its tile map in the map table.
    std::vector<std::string> dropCards = idList(row["cardlist"]);
    std::string type = row["type"].toText();         // "normal" or "pro".
    std::string position = row["position"].toText(); // "x,y" on the map screen.
    std::string copyStatus{CopyStatusEnum::LOCK};    // Set by the class that learns the player's progress.
    std::vector<std::string> chapters;

    bool isNormal() const { return type == "normal"; }
    // An elite battle hangs under the normal one of the same place.
    const std::string& normalid() const { return isNormal() ? id : parentID; }
};

// A battle of the world map.
struct BattleConfigInfo final : CampaignBattle {
    using CampaignBattle::CampaignBattle;

    int totalFightTimes = row["fights"].toInt();
    std::vector<Ref<BattleConfigInfo>> childBattles; // Those that it opens.
};

// A battle of the dark land.
struct DarkBattleConfigInfo final : CampaignBattle {
    using CampaignBattle::CampaignBattle;

    int enegy = row["enegy"].toInt(); // Energy that one fight costs.
    std::string extra = row["extra"].toText();
    int battleType = row["battlefieldType"].toInt(); // 1: main line, 0: a side battle.
    std::vector<Ref<DarkBattleConfigInfo>> childBattles;
};

} // namespace client
