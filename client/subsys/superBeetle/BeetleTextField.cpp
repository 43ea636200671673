/*
 * Puts a sender's name beside a clipped window and runs a line of text through that window.
 * setText must come before run, because it sets the texts, the start and the clip from which run
 * works out where to end.
 */
#include "client/subsys/superBeetle/BeetleTextField.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "engine/app/App.h"
#include "engine/base/Text.h"

namespace client::superBeetle {

namespace {

constexpr double kHeight = 50;
constexpr double kLeastNameWidth = 100;
constexpr double kFontSize = 30;
constexpr engine::Color kNameColor = 0xE8BA00;
constexpr double kRunSeconds = 4;
constexpr int kRuns = 2;

Ref<engine::TextField> addGrowingText(engine::Container& parent, engine::Color color) {
    auto text = parent.add<engine::TextField>({}, kLeastNameWidth, kHeight, "", outlined(kFontSize, color));
    text->setAutoSize(engine::TextField::AutoSize::Horizontal);
    return text;
}

} // namespace

BeetleTextField::BeetleTextField()
    : m_name(addGrowingText(*this, kNameColor)),
      m_window(add<engine::Container>({})),
      m_content(addGrowingText(*m_window, ink::kPlain)) {}

void BeetleTextField::setText(const std::string& sender, const std::string& line, Room room) {
    m_name->setText(sender + ":");
    // The window is one line high, so line breaks become spaces.
    m_content->setText(engine::replaceAll(line, "\n", " "));
    m_content->setX(room.startX);
    m_window->setX(m_name->width());
    // A room of 430 and a name 150 wide leave 280 for the line. A name wider than the room leaves
    // 0, not a negative width.
    m_window->setClip(engine::Rectangle{0, 0, std::max(0.0, room.width - m_name->width()), kHeight});
}

void BeetleTextField::run(std::function<void()> onDone) {
    // With a name of 150, a start at 200 and a line of 600, the end is -650, where the line's
    // right edge is at -50, outside the window.
    const double end = m_name->width() - m_content->x() - m_content->width();
    engine::App::instance().gameClock().tween(*m_content,
                                              {.seconds = kRunSeconds,
                                               .runs = kRuns,
                                               .ease = engine::ease::linear,
                                               .onComplete = std::move(onDone)},
                                              {{engine::Property::X, end}});
}

} // namespace client::superBeetle
