/*
 * Plans what the particle effects need: small pictures drawn in code and descriptions written as
 * text files beside them. Four descriptions stand complete in a table; the rays of a break point
 * come from one template that is filled in with a colour, once for each rank. The y axis points up
 * here, as negative gravity pulls down. How long a burst lasts is its duration plus the life of
 * its last particle: 0.45 and 0.6 for the new star give about a second.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Palette.h"
#include "content/motion/figures/Lights.h"

namespace content {
namespace {

using namespace palette;

struct Effect {
    const char* path; // Of the description, without extension.
    // Written to the file exactly as it stands, so whatever is put between the raw string's
    // brackets ends up in the description.
    const char* description;
};

// Bursts last about a second: the player waits for some of them.
constexpr Effect kEffects[] = {
    // Sparks that well up from a new star.
    {"upgrade/star_up/light", R"(<particles>
    <duration value="0.45"/>
    <emission perSecond="90" atStart="12"/>
    <area shape="ring" width="46" height="46"/>
    <life value="0.6" spread="0.2"/>
    <direction value="0" spread="25" outward="1"/>
    <speed value="90" spread="50"/>
    <gravity x="0" y="70"/>
    <size value="0.7" spread="0.35" end="0.1"/>
    <turn value="0" spread="45" perSecond="120"/>
    <color start="FFFFFF" end="FFC74A"/>
    <fade in="0.1" out="0.5"/>
</particles>
)"},
    // The pieces of a star that did not hold.
    {"upgrade/star_failed/failed", R"(<particles>
    <duration value="0.08"/>
    <emission perSecond="60" atStart="16"/>
    <area shape="box" width="30" height="30"/>
    <life value="0.8" spread="0.2"/>
    <direction value="90" spread="85"/>
    <speed value="150" spread="80"/>
    <gravity x="0" y="-620"/>
    <size value="0.8" spread="0.4" end="0.6"/>
    <turn value="0" spread="180" perSecond="400"/>
    <color start="FFFFFF" end="8A93A6"/>
    <fade in="0" out="0.4"/>
</particles>
)"},
    // Sparks that leave a break point when it is taken back.
    {"upgrade/break_point/cancel_break", R"(<particles>
    <duration value="0.3"/>
    <emission perSecond="60" atStart="8"/>
    <area shape="ring" width="30" height="30"/>
    <life value="0.7" spread="0.2"/>
    <direction value="-90" spread="30"/>
    <speed value="60" spread="40"/>
    <gravity x="0" y="-160"/>
    <size value="0.8" spread="0.3" end="0.2"/>
    <color start="FFFFFF" end="7FA6C8"/>
    <fade in="0.1" out="0.6"/>
</particles>
)"},
    // A shine that runs along the frame of a lucky offer.
    {"mystery_shop/frame", R"(<particles>
    <duration value="1.2"/>
    <emission perSecond="110"/>
    <area shape="frame" width="112" height="112"/>
    <life value="0.6" spread="0.25"/>
    <direction value="0" spread="20" outward="1"/>
    <speed value="16" spread="12"/>
    <gravity x="0" y="24"/>
    <size value="0.55" spread="0.3" end="0.1"/>
    <turn value="0" spread="45"/>
    <color start="FFFFFF" end="FFD35A"/>
    <fade in="0.25" out="0.5"/>
</particles>
)"},
};

// Rays that come together on a new break point, in the colour of its rank.
constexpr const char* kBreakColors[] = {"8BE052", "4FB4FF", "C77BFF", "FFD23A", "FF5A4A"};

// The particles start on a ring and fly at 180 degrees from outward, which is inward. At a speed
// of 180 for 0.38 s they cover about 68 units, just short of the ring's radius of 75, so they
// vanish near the middle. The colour is six hexadecimal digits without a sign in front; the rays
// begin in it and end white.
std::string breakRays(const std::string& color) {
    return R"(<particles>
    <duration value="0.5"/>
    <emission perSecond="80" atStart="10"/>
    <area shape="ring" width="150" height="150"/>
    <life value="0.38" spread="0.06"/>
    <direction value="180" outward="1"/>
    <speed value="180" spread="20"/>
    <size value="0.9" spread="0.3" end="0.3"/>
    <turn along="1"/>
    <color start=")" +
           color + R"(" end="FFFFFF"/>
    <fade in="0.4" out="0.2"/>
</particles>
)";
}

void splinter(Canvas& canvas) {
    const Path path = Path::polygon({{14, 3}, {25, 12}, {18, 27}, {5, 20}});
    canvas.fill(path, Paint::down(3, 27, lit(kGold, 0.5), kGoldDeep));
    // Half of the line's width falls outside the shape, and the corners keep at least 3 units from
    // the border of the 30 wide picture for it.
    canvas.stroke(path, Tone{kInk, 0.6}, 1.5);
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string folder = "texture/particles/";
    plan.picture(folder + "upgrade/star_up/light.png", {40, 40}, spark(0xFFE9A0));
    plan.picture(folder + "upgrade/star_failed/failTexture.png", {30, 30}, splinter);
    // Long and flat because the rays are turned along their flight; a round picture would not show
    // that.
    plan.picture(folder + "upgrade/break_point/innray_image.png", {72, 16}, streak(0xFFFFFF));
    plan.picture(folder + "upgrade/break_point/cancel_break.png", {32, 32}, glow(0xDCEBFA));
    plan.picture(folder + "mystery_shop/frame.png", {36, 36}, spark(0xFFDF80));
    // The lambda may keep a reference after the loop has ended, because the table it points into
    // lives as long as the program.
    for (const Effect& effect : kEffects)
        plan.file(Plan::assetFile(folder + effect.path + ".pex"), [&effect] { return effect.description; });
    // The position in the list gives the rank in the file name, counted from 1, so changing the
    // order gives the ranks other colours.
    for (std::size_t i = 0; i < std::size(kBreakColors); ++i) {
        const std::string name = folder + "upgrade/break_point/innray-" + std::to_string(i + 1) + ".pex";
        // Takes the colour by value, since i is gone once the loop is over.
        plan.file(Plan::assetFile(name), [color = kBreakColors[i]] { return breakRays(color); });
    }
}};

} // namespace
} // namespace content
