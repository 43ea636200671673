#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// What somebody says in a dungeon, with the answers that the player can pick.
struct DialogConfigInfo final : Record {
    explicit DialogConfigInfo(Value row = {});

    std::string id = row["id"].toText();
    std::string img = row["img"].toText(); // Who speaks.
    std::string rewardid;
    std::string section = row["section"].toText(); // Its label as an answer.
    Value sendto; // [x, y, direction] where it sends the party; null: nowhere.
    std::vector<Ref<DialogConfigInfo>> child;
    int type = row["type"].toInt(); // Where the speaker stands: 1 right, 2 left.
    std::string msg = row["msg"].toText();
};

} // namespace client
