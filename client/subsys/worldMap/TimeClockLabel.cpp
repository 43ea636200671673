/*
 * Shows a time in the middle one of three stacked rows and can roll to a neighbour. A roll moves
 * the whole drum by one row; `endRoll` then puts the drum back and reorders the rows, so that the
 * time rolled into view is in the middle row again. A new text ends a running roll first, as row
 * numbers hold only for a drum at rest.
 */
#include "client/subsys/worldMap/TimeClockLabel.h"

#include <algorithm>

#include "client/subsys/worldMap/Atlases.h"
#include "client/utils/FormatHelper.h"
#include "engine/app/App.h"

namespace client::worldMap {

namespace {

constexpr engine::Size kRow{319, 130};
constexpr double kRollSeconds = 0.3;

std::string timeText(double seconds) {
    return FormatHelper::formatTimeBySecondToMinute(Value(std::max(seconds, 0.0)).toInt(), "l");
}

} // namespace

TimeClockLabel::TimeClockLabel() : m_drum(add<engine::Container>({})) {
    setClip(engine::Rectangle{0, 0, kRow.width, kRow.height});
    setTouchable(false);
    for (int row = 0; Ref<TextureTextField> & digits : m_rows) {
        digits =
            m_drum->add<TextureTextField>({0, (row++ - kMiddleRow) * kRow.height}, kWipe.atlas(), "font/");
        digits->setWidth(kRow.width);
        digits->setHeight(kRow.height);
        digits->setText(timeText(0));
    }
}

void TimeClockLabel::updateTimeLabel(int row, double seconds) {
    endRoll();
    m_rows.at(row)->setText(timeText(seconds));
}

void TimeClockLabel::updateTimeLabelTween(double topTime, double centerTime, double bottomTime,
                                          Roll direction) {
    for (int row = 0; double seconds : {topTime, centerTime, bottomTime})
        updateTimeLabel(row++, seconds);
    // Set after the texts, since `updateTimeLabel` calls `endRoll`, which would otherwise end this
    // roll before it began.
    m_roll = direction;
    engine::App::instance().gameClock().tween(
        *m_drum, {.seconds = kRollSeconds, .onComplete = whileAlive([this] { endRoll(); })},
        {{engine::Property::Y, direction == Roll::Down ? kRow.height : -kRow.height}});
}

void TimeClockLabel::endRoll() {
    const std::optional<Roll> roll = std::exchange(m_roll, std::nullopt);
    if (!roll)
        return;
    engine::App::instance().gameClock().stopTweens(*m_drum);
    m_drum->setY(0);
    // Rows a, b, c become c, a, b after rolling down, with a in the middle, and b, c, a after
    // rolling up, with c there.
    std::ranges::rotate(m_rows, m_rows.begin() + (*roll == Roll::Down ? 2 : 1));
    for (int row = 0; const Ref<TextureTextField>& digits : m_rows)
        digits->setY((row++ - kMiddleRow) * kRow.height);
}

} // namespace client::worldMap
