#pragma once

#include "client/configs/datas/Record.h"

namespace client {

// A card as the card table "ci" describes it; what a player owns of it is a `CardInfo`.
struct CardConfigInfo final : Record {
    using Record::Record;

    std::string souceID = row["id"].toText();
    std::string imageID = row["img"].toText();
    std::string name = row["name"].toText();
    int color = row["color"].toInt(); // Its grade.
    int com = row["com"].toInt();
    int str = row["str"].toInt();
    int int_ = row["int"].toInt();
    Value skills = row["skills"]; // The kind of ordinary attack (1 or 2), then two or three skill ids.
    Value fates = row["fate"];
    int sellPrice = row["sellprice"].toInt();
    int comExp = row["compound"].toInt(); // What it gives as upgrade material.
    Value leaders = row["starleader"];    // Leadership that it costs, by star level.
    std::string desc = row["desc"].toText();
    std::string talkpoint = row["talkpoint"].toText();
    std::string gettedWay = row["comeon"].toText();
    std::string gettedWayId = row["skipId"].toText();
    double skillPercent = row["skillpro"].toReal(); // A fraction.
    int evolveID = row["evloveId"].toInt();         // The card it evolves into, or 0.
    std::string attackStyleID = row["attacktype"].toText();
    std::string cardType = row["shit"].toText(); // Picture "type" + this; may be empty.
    int type = row["series"].toInt();            // Selects its equipment colours.
    double fragNum = row["fragNum"].toReal();    // Both for each (star level + 1), when it is broken down.
    double fragPoint = row["fragPoint"].toReal();

    int armtype = 0;
    int group = 0;
    double power = 0;
    int kind = 0;
    int army = 0;

    int getLeader(int star = 0) const { return leaders[star].toInt(); }
    const Value& sourceInfo() const { return row; } // For keys that have no field here.
};

} // namespace client
