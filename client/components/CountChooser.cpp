/*
 * Keeps one count in step between a text field and four step buttons. Typing, stepping and a new
 * maximum all end in setCount, which limits the count, corrects the field and tells onCountChange.
 */
#include "client/components/CountChooser.h"

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/Pictures.h"
#include "client/utils/Hooks.h"

namespace client {

namespace {

constexpr engine::Rectangle kFieldPlace{150, 2, 120, 50};
constexpr std::ptrdiff_t kFewestDigits = 2;
constexpr int kLastByOnes = 99; // Tens go on.

struct Step {
    std::string_view name; // Of the button and its picture.
    double x;
    int by;
};
constexpr Step kSteps[] = {{"minus10", 0, -10}, {"minus1", 88, -1}, {"plus1", 278, 1}, {"plus10", 340, 10}};

} // namespace

CountChooser::CountChooser(Buttons buttons, int maxCount) : m_buttons(buttons), m_maxCount(maxCount) {
    setReportedSize(kSize.width, kSize.height);
    m_field = add<InputField>(
        {kFieldPlace.x, kFieldPlace.y},
        InputField::Form{.size = {kFieldPlace.width, kFieldPlace.height}, .kind = InputField::Kind::Count});
    m_field->input().on(LayoutTextEvent::INPUT_TEXTCHANGE, whileAlive([this] {
                            const int typed = Value(m_field->text()).toInt();
                            // Typing 0 gives the count 1 and writes "1" into the field. As that is
                            // then selected, typing 5 next gives 5 and not 15.
                            setCount(typed);
                            if (typed < 1) // The 1 was not typed, so that the next digit replaces it.
                                m_field->input().selectAll();
                        }));
    for (const Step& row : kSteps) {
        auto button = add<GameButton>({row.x, 0}, kCommon["count/" + std::string(row.name)]);
        button->setName(std::string(row.name));
        button->onClick(whileAlive([this, by = row.by] { step(by); }));
    }
    // Runs last because it needs the field: it sets the digit limit and shows the first count.
    setMaxCount(maxCount);
}

void CountChooser::setCount(int count) {
    // The lower limit is applied last and so wins: even a maximum of 0 gives 1.
    m_count = std::max(1, std::min(count, m_maxCount));
    if (const std::string digits = std::to_string(m_count); m_field->text() != digits)
        m_field->setText(digits);
    tell(onCountChange);
}

void CountChooser::setMaxCount(int maxCount) {
    m_maxCount = maxCount;
    // A maximum of 250 allows three digits. One of 5 still allows two, and a typed 12 is then cut
    // to 5 by setCount.
    m_field->input().setMaxChars(std::max(kFewestDigits, std::ssize(std::to_string(maxCount))));
    setCount(m_count);
}

void CountChooser::step(int by) {
    // Stops +1 at 99, even when the maximum is higher; +10 still goes from 99 to 109.
    if (by == 1 && m_count >= kLastByOnes)
        return;
    const int wanted = m_count + by;
    // From 95 with a maximum of 99, +10 wants 105: TensMustFit stays at 95, the other kind goes to
    // 99.
    if (m_buttons != Buttons::TensMustFit || (wanted >= 1 && wanted <= m_maxCount))
        setCount(wanted);
}

} // namespace client
