/*
 * Turns a goods object, which nests numbers by section and key, into a flat list with picture,
 * name and number, and that list into a line of words. The picture's id doubles as the row in
 * which the name is looked up.
 */
#include "server/gifts/Contents.h"

#include <algorithm>

namespace server::gifts {

namespace {

// Goods that are kept under a word instead of an id, and the ids of their pictures.
struct Picture {
    std::string_view key;
    std::string_view id;
};
constexpr Picture kPictures[] = {
    {"gamepoint", "50000004"}, {"goldpoint", "50000005"}, {"point", "50000006"},   {"summon", "50000018"},
    {"energy", "50000019"},    {"beetle", "50000020"},    {"train", "50000021"},   {"gold", "50000026"},
    {"silver", "50000027"},    {"dice", "50000066"},      {"healing", "50000067"}, {"redisCard", "50000080"}};

Value nameOf(const World& world, std::string_view section, std::string_view id) {
    // Sections other than these three find their names among the general goods descriptions.
    const Value rows = section == "item"   ? world.tables["ci"]
                       : section == "frag" ? world.tables["frag"]
                       : section == "suit" ? world.tables["cs"]["STAR_ALL_ITEM"]
                                           : world.tables["cs"]["GOODS_DESC"];
    return rows[id]["name"];
}

} // namespace

Value contentsOf(const World& world, const Value& goods) {
    Value contents = Value::list();
    for (const auto& [section, things] : goods.entries()) {
        for (const auto& [key, number] : things.entries()) {
            // Word keys are swapped for picture ids and other keys are already ids. So
            // "gamepoint": 500 gets the icon "50000004", the name in that row and the number 500.
            const auto picture = std::ranges::find(kPictures, key, &Picture::key);
            const std::string_view id = picture == std::end(kPictures) ? std::string_view(key) : picture->id;
            contents.append(
                Value::object({{"icon", id}, {"desc", nameOf(world, section, id)}, {"num", number}}));
        }
    }
    return contents;
}

std::string wordsOf(const Value& contents) {
    std::string words;
    // The gap goes before each thing but the first, so an empty list gives an empty string.
    for (const Value& thing : contents.items())
        words += (words.empty() ? "" : "  ") + thing["desc"].toText() + "*" + thing["num"].toText();
    return words;
}

} // namespace server::gifts
