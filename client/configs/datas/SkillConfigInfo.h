#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A card's skill.
struct SkillConfigInfo final : Record {
    using Record::Record;

    std::string id = row["id"].toText();
    std::string name = row["name"].toText();
    std::string desc = row["desc"].toText();
    int type = row["type"].toInt();
    std::string attStyle = row["attStyle"].toText(); // How its attack is shown.
};

} // namespace client
