/*
 * Builds one level's row from pictures chosen by the level number, with two counters and a play
 * button. The constructor gives the counters no figures; show() writes them and can be called
 * again to change them.
 */
#include "client/subsys/activity/LevelRow.h"

#include <string>

#include "client/components/GameButton.h"
#include "client/components/Glyphs.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"

namespace client::activity {

namespace {

constexpr engine::Point kNamePos{160, 18};
constexpr engine::Point kEnergyPos{164, 92};
constexpr engine::Point kTriesPos{330, 92};
constexpr engine::Point kPlayPos{440, 30};
constexpr engine::Size kNumber{48, 34};

} // namespace

LevelRow::LevelRow(const Pictures& pictures, int level) {
    const std::string number = std::to_string(level);
    add<engine::Image>({}, pictures["item_bg" + number]);
    add<engine::Image>(kNamePos, pictures["item_names/" + number]);
    // The caption is the font's picture "l", and the number starts at its right edge: a caption 40
    // wide at x 164 puts the energy figure at x 204.
    const auto addCounter = [&](engine::Point at, const std::string& font) {
        const double captionWidth = add<engine::Image>(at, pictures[font + "l"])->width();
        return addGlyphs(*this, {at.x + captionWidth, at.y, kNumber.width, kNumber.height}, pictures, font);
    };
    m_energy = addCounter(kEnergyPos, "font1/");
    m_tries = addCounter(kTriesPos, "font/");
    auto play = add<GameButton>(kPlayPos, pictures["btn"]);
    play->setName("play" + number);
    play->onClick(whileAlive([this] { tell(onPlay); }));
}

void LevelRow::show(int energy, int triesLeft) {
    m_energy->setText(std::to_string(energy));
    m_tries->setText(std::to_string(triesLeft));
}

} // namespace client::activity
