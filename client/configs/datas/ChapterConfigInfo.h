#pragma once

#include "client/configs/datas/BattleConfigInfo.h"
#include "client/configs/datas/Record.h"

namespace client {

// A chapter of a campaign: the stages of one dungeon run and who waits at them.
struct ChapterConfigInfo final : Record {
    using Record::Record;

    std::string id = row["id"].toText();
    std::string name = row["name"].toText();
    std::string map = row["map"].toText();
    std::string parentID = row["pid"].toText();
    std::string battle = row["bid"].toText();
    Value drops = row["drops"];
    std::string path = row["path"].toText();
    Value masters = row["roundmaster"]; // The monster's card of each stage, side by side with `rounds`.
    Value roundmap = row["roundmap"];
    Value rounds = row["round"]; // Stage ids: the chapter's id, "_" and a number.
    std::string virPath = row["path2"].toText();
    int needEnergy = row["energy"].toInt();
    std::string questPath = row["quest"].toText();
    std::string copyStatus{CopyStatusEnum::NONE};
    std::vector<Ref<ChapterConfigInfo>> childChapters;
};

} // namespace client
