/*
 * Lets a random opponent above the player speak a random line at each tick of a timer that runs
 * while the frame is on the stage. updateData() sets how many rows can speak, and taunt() picks
 * among them.
 */
#include "client/subsys/skyArena/ProvokeFrame.h"

#include "client/components/Labels.h"
#include "client/subsys/skyArena/ListItem.h"
#include "client/subsys/skyArena/Looks.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Random.h"
#include "engine/display/Image.h"

namespace client::skyArena {

namespace {

constexpr int kTaunts = 8;
constexpr double kTauntMilliseconds = 10'000;
constexpr double kShownSeconds = 3;
constexpr engine::Point kTipInRow{186, 62};
constexpr double kFontSize = 19;

} // namespace

ProvokeFrame::ProvokeFrame() : m_bubble(add<engine::Container>({})) {
    setTouchable(false);
    m_text = makeBubble(*m_bubble, kFontSize);
    m_timer = tickOnStage(*this, kTauntMilliseconds, [this] { taunt(); });
}

void ProvokeFrame::updateData(int opponentsAbove) {
    m_rows = opponentsAbove;
    setVisible(m_rows > 0);
}

void ProvokeFrame::taunt() {
    // The timer goes on ticking while the frame is hidden, and without opponents there is no row
    // to pick.
    if (m_rows == 0)
        return;
    engine::Random& random = engine::Random::instance();
    const std::string key = "SKY_PRO_" + std::to_string(random.integer(0, kTaunts));
    m_text->setText(LanguageHelper::T(key));
    // The tip is given within a row and then moved down to the chosen one: row 2 starts at 45 +
    // 216 = 261, so the tip lies at y 323.
    m_bubble->setPosition(kTipInRow + engine::Point{0, ListItem::yOf(random.integer(0, m_rows))});
    pop(*m_bubble, kShownSeconds, engine::ease::easeOutElastic);
}

} // namespace client::skyArena
