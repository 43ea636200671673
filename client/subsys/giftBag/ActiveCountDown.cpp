/*
 * Lays out a count-down as a row: a caption, then a figure field and its unit for each part of the
 * time.
 */
#include "client/subsys/giftBag/ActiveCountDown.h"

#include "client/components/Labels.h"

namespace client::giftBag {

namespace {

constexpr const char* kUnits[] = {"天", "时", "分", "秒"};
constexpr double kHeight = 36;
constexpr double kCaptionWidth = 90;
constexpr double kFigureWidth = 44;
constexpr double kUnitWidth = 28;

} // namespace

ActiveCountDown::ActiveCountDown(std::string_view key, Down down) : DaysLeft(key) {
    addLabel(*this, {0, 0, kCaptionWidth, kHeight}, "剩余时间", outlined(20, ink::kName));
    // ToMinutes drops the last unit, the seconds: 4 - 1 leaves 3 figures.
    const std::size_t figures = std::size(kUnits) - (down == Down::ToMinutes ? 1 : 0);
    for (std::size_t i = 0; i < figures; ++i) {
        // Each pair takes 44 + 28 = 72, so the figures begin at 90, 162, 234 and 306.
        const engine::Rectangle place{kCaptionWidth + i * (kFigureWidth + kUnitWidth), 0, kFigureWidth,
                                      kHeight};
        addGround(*this, place, Ground::Hollow);
        addField(place, 21);
        addLabel(*this, {place.x + kFigureWidth, 0, kUnitWidth, kHeight}, kUnits[i], centred(19, ink::kName));
    }
}

} // namespace client::giftBag
