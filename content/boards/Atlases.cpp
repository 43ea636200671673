/*
 * Plans the atlases that boards are drawn from: a ground for each board and scenery shared between
 * boards, besides an overview picture of each. planAtlases reads the boards, plans grounds and
 * overviews one by one, and groups the boards by scenery name on the way; the groups follow when
 * they are complete. Drawing functions hold copies of the board plans but refer to lands and
 * props, which must therefore outlive them.
 */
#include "content/boards/Atlases.h"

#include <cmath>
#include <map>
#include <set>

#include "content/bake/Recipe.h"
#include "content/boards/Ground.h"
#include "content/boards/MapTable.h"

namespace content::boards {
namespace {

constexpr const char* kFolder = "texture/maps/";
constexpr const char* kFrame = "0000"; // The client adds it to every name in a map.
// The ground is one soft picture that the client stretches; all that must be sharp stands on it.
constexpr double kGroundScale = 0.66;
constexpr double kLongestGround = 1880;
constexpr double kOverviewSize = 670;
constexpr Color kDusk = 0xF2CBD2; // Elite boards lie in the evening light.
constexpr Color kDuskHue = 0xB8608A;
constexpr double kDuskShare = 0.16;

// A picture to be drawn around its own origin; `add` moves that origin to the pivot within the
// box.
struct Sprite {
    std::string name;
    Size size;
    Point pivot;
    Draw draw; // Around the pivot.
};

void add(AtlasPlan& atlas, const Sprite& sprite, double duskShare = 0) {
    // The closure copies the sprite, because callers pass temporaries.
    atlas.add(sprite.name + kFrame, sprite.size, sprite.pivot, [=](Canvas& canvas) {
        canvas.placed({.at = sprite.pivot}, [&] { sprite.draw(canvas); });
        // The tint comes after the drawing, so that it colours what is already there.
        if (duskShare > 0)
            canvas.tint(kDuskHue, duskShare);
    });
}

// The pivot lies kStoneLift below the point (54, 36), and the painting is raised by as much, so
// the stone is painted around that point. The land is held by reference.
Sprite stone(const char* name, const Land& land, Stone kind) {
    return {name, {108, 84}, {54, 36 + kStoneLift}, [&land, kind](Canvas& canvas) {
                canvas.placed({.at = {0, -kStoneLift}}, [&] { paintStone(canvas, land, kind); });
            }};
}

// The boat is in both atlases, as the client takes it from the first one that the board names.
void addSkiff(AtlasPlan& atlas, const Land& land) {
    if (land.way == Way::Water)
        add(atlas, {"skiff", {144, 208}, {72, 108}, paintSkiff});
}

void addGround(AtlasPlan& atlas, const BoardPlan& plan) {
    const Size size = plan.size();
    // The longer side is capped at 1880: at 4000 the scale is 1880 / 4000 = 0.47 instead of 0.66.
    // The cap takes over from a length of about 2848.
    const double scale = std::min(kGroundScale, kLongestGround / std::max(size.width, size.height));
    const Size picture{std::floor(size.width * scale), std::floor(size.height * scale)};
    // The plan is copied into the closure, and its Terrain is built only when the ground is
    // painted.
    atlas.add(std::string("ground") + kFrame, picture, [plan, scale](Canvas& canvas) {
        canvas.placed({.scale = scale}, [&] { paintGround(canvas, plan, Terrain(plan)); });
        if (plan.isElite())
            canvas.layer({.blend = Blend::Multiply}, [&] { canvas.fill(kDusk); });
    });
    // The client loads only atlases that a tile of the grid names, so this one holds the first tile's stone.
    add(atlas, stone("start", *plan.land, Stone::Start));
    addSkiff(atlas, *plan.land);
}

void addScenery(AtlasPlan& atlas, const std::vector<const BoardPlan*>& plans) {
    // The group must not be empty. Its first plan speaks for all in land and evening light, as
    // sceneryAtlas builds the shared name from just these two.
    const Land& land = *plans.front()->land;
    // A set, because a prop may be in the land's lists and also a landmark on several boards, yet
    // must enter the atlas once.
    std::set<std::string_view> names{"gate"};
    for (const auto* list : {&land.afloat, &land.ashore, &land.growing})
        names.insert(list->begin(), list->end());
    for (const BoardPlan* plan : plans) {
        for (const auto& [name, mark] : plan->landmarks)
            names.insert(name);
    }
    for (std::string_view name : names) {
        const Prop& prop = propNamed(name);
        // The pivot is the foot of the prop, halfway across and `height` down, with kBelowFoot of
        // room beneath it.
        add(atlas,
            {std::string(name),
             {prop.halfWidth * 2, prop.height + Prop::kBelowFoot},
             {prop.halfWidth, prop.height},
             [&prop, &land](Canvas& canvas) { prop.paint(canvas, land); }},
            plans.front()->isElite() ? kDuskShare : 0);
    }
    // Stones and the skiff are added without a dusk share, so they keep their colours on elite
    // boards too.
    add(atlas, stone("stone", land, Stone::Plain));
    add(atlas, stone("end", land, Stone::End));
    addSkiff(atlas, land);
}

// The board as the game puts it together, without its cells.
void paintWhole(Canvas& canvas, const BoardPlan& plan) {
    const Terrain terrain(plan);
    // Ground, stones, then scenery: each is painted over the one before.
    paintGround(canvas, plan, terrain);
    for (const RoadTile& tile : plan.tiles) {
        const Stone kind = tile.mark == BoardPlan::kStart ? Stone::Start
                           : tile.mark == BoardPlan::kEnd ? Stone::End
                                                          : Stone::Plain;
        canvas.placed({.at = tile.spot.middle()}, [&] { paintStone(canvas, *plan.land, kind); });
    }
    for (const Standing& standing : terrain.scenery())
        canvas.placed({.at = standing.foot, .isMirrored = standing.isMirrored},
                      [&] { standing.prop->paint(canvas, *plan.land); });
}

// This job ships no file; `bake --sheet` shows its picture.
Job overview(const BoardPlan& plan) {
    // The closure owns a copy of the plan, so it does not depend on the list of boards, which is
    // local to planAtlases.
    return {.name = "board" + plan.id,
            .make = [] { return std::vector<File>(); },
            .paint =
                [plan] {
                    // The longer side becomes 670: a board of 1340 by 1000 is scaled by 0.5, to
                    // 670 by 500. Smaller boards are enlarged, unlike in addGround.
                    const double scale = kOverviewSize / std::max(plan.size().width, plan.size().height);
                    Canvas canvas(
                        {std::floor(plan.size().width * scale), std::floor(plan.size().height * scale)});
                    canvas.placed({.scale = scale}, [&] { paintWhole(canvas, plan); });
                    std::vector<Picture> pictures;
                    pictures.push_back({plan.id, std::move(canvas)});
                    return pictures;
                }};
}

void planAtlases(Plan& plan) {
    const std::string source = Plan::source(kPlansFile);
    const std::vector<BoardPlan> boards = readPlans();
    // Holds pointers into `boards`, so that vector must not change while the map is in use.
    std::map<std::string, std::vector<const BoardPlan*>> byScenery;
    for (const BoardPlan& board : boards) {
        // The function passed here refers to locals, so it must run before planAtlases returns.
        plan.atlas(
            kFolder + groundAtlas(board), [&](AtlasPlan& atlas) { addGround(atlas, board); }, source);
        plan.add(overview(board));
        byScenery[sceneryAtlas(board)].push_back(&board);
    }
    // Runs after the loop above, as a group may gain a board until the last one is read.
    for (const auto& [name, sharing] : byScenery)
        plan.atlas(
            kFolder + name, [&](AtlasPlan& atlas) { addScenery(atlas, sharing); }, source);
}

// Constructing this object at program start is what hands planAtlases to Recipe.
const Recipe kRecipe{planAtlases};

} // namespace

std::string sceneryAtlas(const BoardPlan& plan) {
    // The "2" keeps elite boards in a group of their own; their props are tinted, so they cannot
    // share pictures with the plain ones.
    return std::string(plan.land->name) + (plan.isElite() ? "2" : "");
}

std::string groundAtlas(const BoardPlan& plan) {
    return "ground" + plan.id;
}

} // namespace content::boards
