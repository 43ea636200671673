/*
 * Turns a story into nested dialogs and into the cell parameters that point to them. For each
 * variant a condition is written first, and its number becomes the suffix of the parameters that
 * follow. Each dialog is then built as a tree, stored under a new id, and that id put into the
 * cell. The cell's growing size supplies the ids, so the order of these steps matters.
 */
#include "content/boards/Stories.h"

namespace content::boards {
namespace {

constexpr std::string_view kHinter = "13000005";
constexpr int kOnTheRight = 1;
constexpr int kOnTheLeft = 2;

struct Moment {
    std::string_view lines;     // In a variant of the story.
    std::string_view parameter; // Of the cell, before the variant's number.
};
constexpr Moment kMonsterMoments[] = {
    {"before", "befordialogid"}, {"won", "afterwindialogid"}, {"lost", "afterlosedialogid"}};

// Fills in every field with a neutral value; chain() then overwrites those that a line really
// uses. Only the player speaks from the right.
Value entry(const std::string& id, std::string_view speaker, const Value& message) {
    return Value::object({{"id", id},
                          {"img", speaker},
                          {"type", speaker == "player" ? kOnTheRight : kOnTheLeft},
                          {"msg", message},
                          {"section", ""},
                          {"rewardid", ""},
                          {"sendto", Value::object({{"x", 0}, {"y", 0}, {"d", ""}})},
                          {"child", Value::list()}});
}

// The first line, with all the others hanging below it.
Value chain(const Telling& telling, const std::string& id, std::span<const Value> lines) {
    // A line is a list of speaker, message and optional extras. The hint in tellAtEvent() has no
    // extras, so a missing third element must read as a value without keys.
    const Value& more = lines.front()[2];
    const std::string_view speaker = lines.front()[0].text();
    Value first = entry(id, speaker == "foe" ? telling.foe : speaker, lines.front()[1]);
    if (more.has("reward"))
        first.set("rewardid", more["reward"]);
    // Only the presence of "send" counts; the target comes from the telling, as one story can be
    // told on different tiles.
    if (more.has("send"))
        first.set("sendto", telling.sendTo);
    for (const char* rule : {"takes", "weakens"}) {
        if (more.has(rule))
            first.set(rule, more[rule]);
    }
    Value children = first["child"];
    for (const auto& [label, following] : more["answers"].entries()) {
        // Answers are numbered by how many children exist already. Below "s1" they become "s1.0"
        // and "s1.1", and what follows the first begins at "s1.0.0".
        const std::string answerId = id + "." + std::to_string(children.size());
        Value answer = entry(answerId, "player", label);
        answer.set("section", label);
        answer.set("child", Value::list({chain(telling, answerId + ".0", following.items())}));
        children.append(answer);
    }
    if (lines.size() > 1)
        children.append(chain(telling, id + ".0", lines.subspan(1)));
    return first;
}

void addDialog(const Telling& telling, const Value& lines, const std::string& parameter, Value& cell,
               Value& dialogs) {
    // A moment without lines leaves neither a dialog nor a parameter.
    if (lines.isEmpty())
        return;
    // Setting the parameter below makes the cell larger, which keeps the next id different. After
    // "active1" alone the size is 1, so the first dialog ends in 1 and the next in 2. A parameter
    // used twice would break this.
    const std::string id = telling.id + std::to_string(cell.size());
    dialogs.set(id, chain(telling, id, lines.items()));
    cell.set(parameter, id);
}

// Variants count from 1: for a monster the client reads the number from the end of "active1".
std::string addCondition(const Value& variant, int number, Value& cell) {
    const std::string suffix = std::to_string(number);
    // A variant that names no needs holds at any time.
    cell.set("active" + suffix, variant.has("needs") ? variant["needs"] : Value("always"));
    return suffix;
}

} // namespace

Value tellAtMonster(const Telling& telling, Value& dialogs) {
    Value cell = Value::object();
    int number = 0;
    for (const Value& variant : telling.story["variants"].items()) {
        const std::string suffix = addCondition(variant, ++number, cell);
        for (const Moment& moment : kMonsterMoments)
            addDialog(telling, variant[moment.lines], std::string(moment.parameter) + suffix, cell, dialogs);
    }
    return cell;
}

Value tellAtEvent(const Telling& telling, Value& dialogs) {
    Value cell = Value::object({{"icon", telling.story["icon"]}});
    // The text is the same for every variant, but each stores it as a dialog of its own.
    const Value hint = Value::list({Value::list({kHinter, telling.story["about"]})});
    int number = 0;
    for (const Value& variant : telling.story["variants"].items()) {
        const std::string suffix = addCondition(variant, ++number, cell);
        addDialog(telling, variant["talk"], "dialog.active" + suffix, cell, dialogs);
        addDialog(telling, hint, "activetips" + suffix, cell, dialogs);
    }
    // Belongs to no single variant, so it is added once and without a number.
    addDialog(telling, telling.story["otherwise"], "dialog.unactive", cell, dialogs);
    return cell;
}

} // namespace content::boards
