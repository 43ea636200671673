/*
 * Paints the title ribbons and the VIP plates. addRanks numbers the ribbons by their place in
 * kRanks and the plates by level, and binds that rank or level by copy into the painter it
 * registers. A ribbon gets its number from nowhere else, so moving a row in kRanks gives its
 * picture another name.
 */
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

struct Rank {
    const char* name;
    Color color;
};
// By the picture number of the title table.
constexpr Rank kRanks[] = {
    {"岛民", 0x7C8A94}, {"水手", 0x4F8F86}, {"船员", 0x3F8E5A}, {"猎人", 0x5E9A3A}, {"勇士", 0x2F7FB8},
    {"骑士", 0x3A62C0}, {"船长", 0x6A4FC0}, {"领主", 0x9A45B8}, {"将军", 0xB53A7A}, {"侯爵", 0xC23A48},
    {"公爵", 0xD0562A}, {"岛王", 0xD98A1A}, {"海皇", 0xC8A020},
};
constexpr int kVipLevels = 16;

// The name above, room for the stars below.
void title(Canvas& canvas, const Rank& rank) {
    // Compares the text, so the first rank alone goes without stars; its name sits 4.5 lower, as
    // no stars need the room.
    const bool hasStars = std::string_view(rank.name) != kRanks[0].name;
    ribbon(canvas, {3, 3, 154, 44}, rank.color);
    canvas.write(rank.name, {36, hasStars ? 4.0 : 8.5, 88, 25},
                 {.size = 20,
                  .paint = Paint::down(-9, 9, 0xFFFFFF, kGoldLight),
                  .outline = {0x2A1010, 0.9},
                  .outlineWidth = 1.5,
                  .spacing = 4});
}

void vip(Canvas& canvas, int level) {
    const Path plate = Path::box({2, 3, canvas.width() - 4, 20}, 8);
    // Grey for 0, blue for 1 to 5, violet for 6 to 10 and red from 11 on.
    const Color color = level == 0 ? 0x7C8A94 : level < 6 ? 0x2F7FB8 : level < 11 ? 0x8E3AC0 : 0xC23A30;
    solid(canvas, plate, color, {.outline = 1.2, .shadow = 0.5});
    canvas.stroke(plate, kGold, 1.4);
    canvas.write("VIP" + std::to_string(level), {5, 2, canvas.width() - 10, 21},
                 {.size = 15,
                  .paint = Paint::down(-7, 7, 0xFFFFFF, kGold),
                  .face = Lettering::Face::Sans,
                  .outline = {0x200A18, 0.9},
                  .outlineWidth = 1});
}

} // namespace

void addRanks(AtlasPlan& atlas) {
    int number = 0;
    for (const Rank& rank : kRanks)
        atlas.add("title/" + std::to_string(number++), {160, 50},
                  [rank](Canvas& canvas) { title(canvas, rank); });
    atlas.add("title/s", {16, 16}, picture(Icon::Star));
    // Gives vip/0 to vip/15.
    for (int level = 0; level < kVipLevels; ++level)
        atlas.add("vip/" + std::to_string(level), {54, 26}, [level](Canvas& canvas) { vip(canvas, level); });
}

} // namespace content::common
