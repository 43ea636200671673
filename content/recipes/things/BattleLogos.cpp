#include <stdexcept>

#include "content/bake/Recipe.h"
#include "content/kit/Places.h"
#include "engine/base/Json.h"

// A small view of each battle of the dark land, for the list of where a piece is found.
namespace content::things {
namespace {

constexpr const char* kTable = "tables/ah.json";
constexpr Size kSize{96, 66};
constexpr double kSceneScale = 0.3; // Places are drawn for larger pictures.
constexpr Place kPlaces[] = {Place::Beach, Place::Ship, Place::Grotto, Place::Jungle, Place::Temple};

Draw logo(int number) {
    return [=](Canvas& canvas) {
        const Path edge = Path::box({2, 2, kSize.width - 4, kSize.height - 4}, 9);
        canvas.inside(edge, [&] {
            canvas.placed({.scale = kSceneScale}, [&] {
                paintPlace(canvas, {0, 0, kSize.width / kSceneScale, kSize.height / kSceneScale},
                           kPlaces[number % std::size(kPlaces)], {.hour = Hour::Night, .seed = number});
            });
            canvas.fill(Tone{palette::kViolet, 0.18});
        });
        canvas.stroke(edge, palette::kGold, 2);
    };
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string text = Plan::source(kTable);
    if (text.empty())
        return;
    const auto table = engine::parseJson(text, kTable);
    if (!table)
        throw std::runtime_error(table.reason());
    for (const auto& [id, row] : (*table)["BATTLEFIELD_INFO"].entries())
        plan.picture("texture/darkWorldMap/logo/" + id + ".png", kSize, logo(row["id"].toInt()));
}};

} // namespace
} // namespace content::things
