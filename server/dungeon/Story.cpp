/*
 * Finds which dialog a cell plays and which of its lines the player hears. The variant chosen from
 * the player's items picks the cell parameter that holds the dialog's id. follow() then walks the
 * dialog's tree from the root, using the answers in order, while linesOf() gathers every branch
 * regardless of answers.
 */
#include "server/dungeon/Story.h"

#include "server/Commands.h"

namespace server::dungeon {

namespace {

constexpr std::string_view kVariants[] = {"active", "active1", "active2", "active3"};
constexpr std::string_view kAlways = "always";

// The tables may add a remark to an id.
std::string idOf(const Value& text) {
    // "12-gate" gives "12"; without a hyphen find() returns npos and the whole text is kept.
    return std::string(text.text().substr(0, text.text().find('-')));
}

void collect(const std::string& dialog, const Value& entry, std::vector<Line>& lines) {
    lines.push_back({dialog, entry});
    for (const Value& child : entry["child"].items())
        collect(dialog, child, lines);
}

} // namespace

std::string Line::rewardKey() const {
    return gift().empty() ? "" : dialog + "_" + gift();
}

std::string Line::gift() const {
    return idOf(entry["rewardid"]);
}

std::string activeVariant(const Cell& cell, const Value& items) {
    for (std::string_view variant : kVariants) {
        const std::string needed = cell.parameters[variant].toText();
        // The order of kVariants decides when several needs are met: "active" wins over "active1".
        if (needed == kAlways || items[needed].toInt() > 0)
            return std::string(variant);
    }
    return {};
}

std::string firstVariant(const Cell& cell) {
    for (std::string_view variant : kVariants) {
        if (cell.parameters[variant].isTrue())
            return std::string(variant);
    }
    return {};
}

std::string eventDialog(const Cell& cell, std::string_view variant) {
    return idOf(cell.parameters["dialog." + std::string(variant.empty() ? "unactive" : variant)]);
}

std::string monsterDialog(const Cell& cell, std::string_view moment, std::string_view variant) {
    if (variant.empty())
        return {};
    // Only what follows "active" is added to the moment: "active2" leads to "befordialogid2", and
    // plain "active" to "befordialogid".
    return idOf(cell.parameters[std::string(moment) + std::string(variant.substr(kVariants[0].size()))]);
}

std::vector<Line> follow(const Value& dialogs, const std::string& id, const Value& answers) {
    std::vector<Line> lines;
    std::size_t answered = 0;
    for (Value entry = dialogs[id]; entry.isObject();) {
        lines.push_back({id, entry});
        const Value children = entry["child"];
        // An entry with neither text nor children takes no answer, so `answered` doesn't move for
        // it.
        const bool isShown = entry["msg"].isTrue() || !children.isEmpty();
        const Value& answer = answers[answered];
        if (isShown && answers.isList() && !answer.isText())
            throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
        answered += isShown;
        // An entry that sends the player away ends the dialog, even if it has children.
        if (children.isEmpty() || Arrival::ofDialog(entry))
            break;
        // The answer is the index of the chosen child; one that points at no entry is refused
        // below.
        entry = children[answer.toInt()];
        if (!entry.isObject())
            throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    }
    // Answers left over mean that the client went on past the end of this way.
    if (answers.size() > answered)
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return lines;
}

std::vector<Line> linesOf(const Value& dialogs, const Cell& cell) {
    std::vector<Line> lines;
    for (const auto& [name, value] : cell.parameters.entries()) {
        // Any parameter with "dialog" in its name counts, so all variants and moments are covered,
        // if the table has the id.
        if (const std::string id = idOf(value); name.find("dialog") != name.npos && dialogs.has(id))
            collect(id, dialogs[id], lines);
    }
    return lines;
}

} // namespace server::dungeon
