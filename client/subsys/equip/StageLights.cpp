/*
 * Puts up the line and glow animations that match a card's stage. The config manager turns the
 * stage into a colour level, which is looked up in a small table; a level outside the table leaves
 * the container empty.
 */
#include "client/subsys/equip/StageLights.h"

#include "client/configs/EquipConfigManager.h"
#include "client/managers/animation/AnimationManager.h"

namespace client::equip {

namespace {

// `line` is passed together with the shared `kLines` path, while `glow` is a path of its own.
struct Light {
    int level;
    std::string_view line;
    std::string_view glow;
};
constexpr Light kLights[] = {
    {2, "green_line", "texture/animations/equip/green"},
    {3, "bluie_line", "texture/animations/equip/blue"},
    {4, "purple_line", "texture/animations/equip/purple"},
};
constexpr std::string_view kLines = "texture/animations/equip/nian";
constexpr engine::Point kLinePos{322, 502};
constexpr engine::Point kGlowPos{322, 470};

} // namespace

void StageLights::setColorEffect(int stage) {
    // The old lights go first, even when the new level has none, so repeated calls don't pile up.
    disposeChildren();
    const int level = EquipConfigManager::instance().getCardColorLvByCardColor(stage);
    for (const Light& light : kLights) {
        if (light.level != level)
            continue;
        // Their own container: the next call disposes it, together with lights that are still loading.
        const auto place = add<engine::Container>({});
        AnimationManager& animations = AnimationManager::instance();
        animations.addAnimationSprite(*place, {.xPosition = kLinePos.x, .yPosition = kLinePos.y}, kLines,
                                      light.line);
        animations.addAnimationSprite(
            *place, {.xPosition = kGlowPos.x, .yPosition = kGlowPos.y, .autoControledLoop = true},
            light.glow);
    }
}

} // namespace client::equip
