/*
 * Lays out the board with its caption, the clock and the force button. start() passes the owner's
 * callback and the seconds on to the clock. A tap on the button goes out through onForce.
 */
#include "client/subsys/mysteryShop/CountTimeTitle.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/subsys/mysteryShop/Atlas.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::mysteryShop {

namespace {

constexpr engine::Rectangle kCaption{24, 26, 128, 34};
constexpr engine::Point kClockPos{164, 26};

} // namespace

CountTimeTitle::CountTimeTitle() {
    add<engine::Image>({}, kMystery["timeBg"]);
    addLabel(*this, kCaption, LanguageHelper::T("MYSTERY_TO_NEXT_REFRESH_TIME"),
             outlined(18, ink::kPlain, engine::HAlign::Right));
    m_clock = add<CountTimeClock>(kClockPos);
    auto force = add<GameButton>(kButtonMiddle, kMystery["btn1"]);
    force->setPivotToCenter();
    force->setName("force");
    force->onClick(whileAlive([this] { tell(onForce); }));
}

void CountTimeTitle::start(std::function<void()> onComplete, double seconds) {
    // Set before the clock starts, so that its ticks find the new callback.
    m_clock->onComplete = std::move(onComplete);
    m_clock->start(seconds);
}

} // namespace client::mysteryShop
