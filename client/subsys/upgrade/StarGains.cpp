/*
 * Works out how much a star adds to three properties, in whole percent, and slides these gains
 * over a page as lines of text. The order of the array from `gainsOfStar` has to match
 * `kCaptions`, because `showStarGains` pairs them by index.
 */
#include "client/subsys/upgrade/StarGains.h"

#include <cmath>

#include "client/components/Labels.h"
#include "client/components/SlideThrough.h"
#include "client/components/TextureTextField.h"
#include "client/configs/StarConfigManager.h"
#include "client/subsys/upgrade/Controls.h"

namespace client::upgrade {

namespace {

constexpr std::string_view kCaptions[] = {"<str_add>", "<int_add>", "<com_add>"};
constexpr engine::Point kFirstPos{400, 200};
constexpr double kLineHeight = 30;
constexpr engine::Rectangle kPlate{-10, -1, 148, 32};
constexpr double kGlyphGap = -4;

int percent(double before, double after) {
    constexpr double kTolerance = 1e-6; // 0.3 - 0.2 is a little less than 0.1.
    const double gain = (after - before) * 100;
    // The cast cuts towards zero, so 0.2 to 0.3 would give 9 instead of 10. The tolerance takes
    // the gain's sign, so that losses come out right too.
    return static_cast<int>(gain + std::copysign(kTolerance, gain));
}

} // namespace

std::array<int, 3> gainsOfStar(int color, int star) {
    // Compares with the star just below, so both rows have to exist in the table.
    const auto before = StarConfigManager::instance().GetStarPropChange(color, star - 1);
    const auto after = StarConfigManager::instance().GetStarPropChange(color, star);
    return {percent(before->str1, after->str1), percent(before->int1, after->int1),
            percent(before->com1, after->com1)};
}

void showStarGains(engine::Container& page, const CardInfo& card) {
    // The card must already have its new star: at 3, this shows the step from 2 to 3.
    const std::array<int, 3> gains = gainsOfStar(card.statusConfig->color, card.starLv);
    std::vector<Ref<engine::DisplayObject>> lines;
    for (int i = 0; i < std::ssize(gains); ++i) {
        // The lines stand at heights 200, 230 and 260.
        const auto line = page.add<engine::Container>(kFirstPos + engine::Point{0, kLineHeight * i});
        addGround(*line, kPlate, Ground::Row);
        line->add<TextureTextField>({}, kUpgrade.atlas(), "font4/",
                                    std::string(kCaptions[i]) + std::to_string(gains[i]) + "a", kGlyphGap);
        lines.push_back(line);
    }
    slideThrough(lines);
}

} // namespace client::upgrade
