/*
 * Turns one fight entry into ready markup for the list, worded from the player's side. Names and
 * ranks are escaped before they are put between the font tags.
 */
#include "client/subsys/skyArena/RecordData.h"

#include "engine/base/Text.h"
#include "engine/base/Time.h"

namespace client::skyArena {

namespace {

std::string colored(const std::string& color, const std::string& text) {
    return "<font color='" + color + "'>" + engine::escapeMarkup(text) + "</font>";
}

} // namespace

RecordData::RecordData(const Value& entry) : isWin(entry["isWin"] == "1"), recid(entry["recid"].toText()) {
    const bool isLead = entry["isLead"] == "1";
    const std::string other = colored("#ffdb4a", entry["other"].toText());
    const std::string rank = colored("#ffdb4a", entry["rank"].toText());
    dec = isLead ? "你挑战" + other : other + "挑战你";
    dec += isWin ? ",被你打得满地找牙,胜利而归!" : ",把你打得满地找牙,失败而归!";
    // The rank stays when a challenger loses or a defender wins. It changes only when the two
    // flags agree: a challenger who wins rises, a defender who loses drops.
    if (isLead != isWin)
        dec += "保持第" + rank + "名不变!";
    else
        dec += (isWin ? "升上了第" : "跌至第") + rank + "名!";

    using std::to_string;
    const engine::LocalTime at =
        engine::Time::instance().localAt(static_cast<double>(entry["time"].toInt64()));
    time = colored("#B76728", to_string(at.year) + "/" + to_string(at.month) + "/" + to_string(at.day) + "/" +
                                  to_string(at.hour) + ":" + to_string(at.minute));
}

} // namespace client::skyArena
