#include "client/components/TimeDigits.h"

namespace client {

namespace {

std::string twoDigits(int number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

} // namespace

TimeDigits::TimeDigits(engine::Size field, double step, const engine::TextStyle& style) {
    setTouchable(false);
    double x = 0;
    for (Ref<engine::TextField>& text : m_fields) {
        text = add<engine::TextField>({x, 0}, field.width, field.height, "", style);
        x += step;
    }
}

TimeDigits::~TimeDigits() = default;

void TimeDigits::show(double seconds) {
    const int whole = static_cast<int>(seconds);
    if (whole == std::exchange(m_shown, whole))
        return;
    m_fields[0]->setText(twoDigits(whole / 3600) + ":");
    m_fields[1]->setText(twoDigits(whole / 60 % 60) + ":");
    m_fields[2]->setText(twoDigits(whole % 60));
}

} // namespace client
