/*
 * Reads the worlds and their battles from a JSON table. For each world it goes through the whole
 * battle section and keeps the rows that match, in the order in which the table yields them.
 */
#include "content/recipes/chart/Worlds.h"

#include <stdexcept>

#include "content/bake/Recipe.h"
#include "engine/base/Json.h"

namespace content::chart {

std::vector<World> readWorlds(const std::string& path, std::string_view section, char first, Point toMiddle) {
    const auto table = engine::parseJson(Plan::source(path), path);
    // A table that cannot be parsed ends the reading with the parser's reason.
    if (!table)
        throw std::runtime_error(table.reason());
    std::vector<World> worlds;
    for (const auto& [number, row] : (*table)["W"].entries()) {
        World world{.number = std::stoi(number), .name = row["name"].toText()};
        world.rows = world.name;
        for (const auto& [id, battle] : (*table)[section].entries()) {
            if (!id.starts_with(first) || battle["seid"].toInt() != world.number)
                continue;
            const std::string place = battle["position"].toText();
            // stod stops at the comma, so "120,340" gives 120 and then 340. Without a comma, find
            // + 1 wraps to 0 and both become the first number.
            const Point position{std::stod(place), std::stod(place.substr(place.find(',') + 1))};
            world.spots.push_back({id, position + toMiddle});
            world.rows += " " + id + ":" + place;
        }
        worlds.push_back(std::move(world));
    }
    return worlds;
}

} // namespace content::chart
