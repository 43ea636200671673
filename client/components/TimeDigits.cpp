/*
 * Writes a time into three text fields, one step apart, and rewrites them only when the whole
 * second changes.
 */
#include "client/components/TimeDigits.h"

#include "client/utils/FormatHelper.h"

namespace client {

TimeDigits::TimeDigits(engine::Size field, double step, const engine::TextStyle& style) : m_step(step) {
    setTouchable(false);
    double x = 0;
    for (Ref<engine::TextField>& text : m_fields) {
        text = add<engine::TextField>({x, 0}, field.width, field.height, "", style);
        x += step;
    }
}

void TimeDigits::show(double seconds) {
    const int whole = static_cast<int>(seconds);
    // `m_shown` starts at -1, so a first time of 0 is drawn too.
    if (whole == std::exchange(m_shown, whole))
        return;
    // 3725.9 is cut to 3725 and gives "01:", "02:" and "05".
    m_fields[0]->setText(FormatHelper::twoDigits(whole / 3600) + ":");
    m_fields[1]->setText(FormatHelper::twoDigits(whole / 60 % 60) + ":");
    m_fields[2]->setText(FormatHelper::twoDigits(whole % 60));
    const bool isLong = whole >= 100 * 3600; // The hours have a third digit.
    // Minutes then start where the hours' text ends, and the seconds follow one step later.
    m_fields[1]->setX(isLong ? m_fields[0]->textBounds().width : m_step);
    m_fields[2]->setX(m_fields[1]->x() + m_step);
}

} // namespace client
