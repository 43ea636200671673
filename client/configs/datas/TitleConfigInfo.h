#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A title, earned with exploit.
struct TitleConfigInfo final : Record {
    using Record::Record;

    int id = row["id"].toInt();
    int starlv = row["starlv"].toInt();
    std::string name = row["name"].toText();
    double lv = row["lv"].toReal();
    double needvalue = row["needvalue"].toReal(); // Exploit that it takes.
    double decvalue = realOrZero(row["decvalue"]);
    double frewardgamepoint = row["frewardgamepoint"].toReal(); // The first reward, then the daily one.
    double frewardpoint = row["frewardpoint"].toReal();
    double dayrewardgamepoint = row["dayrewardgamepoint"].toReal();
    double dayrewardpoint = row["dayrewardpoint"].toReal();
    double uppro1 = row["uppro1"].toReal();
    double uppro2 = row["uppro2"].toReal();
    double uppro3 = row["uppro3"].toReal();
    double uppro4 = row["uppro4"].toReal();
    double uptype1 = row["uptype1"].toReal();
    double uptype2 = row["uptype2"].toReal();
    double uptype3 = row["uptype3"].toReal();
    double uptype4 = row["uptype4"].toReal();
    double upparma1 = row["upparma1"].toReal(); // Share by which the captain's figures rise.
    double upparma2 = row["upparma2"].toReal();
    double upparma3 = row["upparma3"].toReal();
    double upparma4 = row["upparma4"].toReal(); // Added to the captain's skill rate.
    int ctlValue = row["ctlvalue"].toInt();     // Leadership on top of the level's.
    std::string desc = row["desc"].toText();
};

} // namespace client
