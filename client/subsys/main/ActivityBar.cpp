/*
 * Shows a row of posters one page at a time, turned by a timer, by a swipe or by the dots below.
 * The timer and the dots go through turnTo, which starts a scroll; onTurned then takes the page
 * from the container, which covers swipes as well. m_page is the shared record of the current
 * page. A scroll's start stops the timer and its end starts it again.
 */
#include "client/subsys/main/ActivityBar.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/HorizontalIgnoreWidthLayout.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/main/ComeIn.h"
#include "client/subsys/main/HomePictures.h"
#include "engine/display/Image.h"

namespace client::main {

namespace {

constexpr engine::Point kPostersPos{11, 10};
constexpr engine::Size kPoster{291, 97};
constexpr engine::Point kFirstDotPos{65, 130};
constexpr double kDotStep = 28;
constexpr double kPageMilliseconds = 3000;
constexpr double kTurnSeconds = 0.5;
constexpr Arrival kArrival{.from = {0, -50}};

} // namespace

ActivityBar::ActivityBar() : m_timer(make<engine::Timer>(kPageMilliseconds)) {
    add<engine::Image>({}, kHome["activity_frame"]);
    addPosters();
    addDots();
    m_timer->on(engine::event::kTimer, whileAlive([this] { turnByItself(); }));
    // Listens for the first entry to the stage alone; later starts come from onTurned.
    once(engine::event::kAddedToStage, [this] { m_timer->start(); });
}

void ActivityBar::addPosters() {
    m_container = add<OptimizeScrollContainer>(kPostersPos, kPoster.width, kPoster.height);
    // The layout's width equals the container's, 291, so that one page holds one poster.
    m_container->setLayout(make<HorizontalIgnoreWidthLayout>(kPoster.width));
    m_container->setScrolls(engine::Direction::Vertical, false);
    m_container->setPageSnap(engine::Direction::Horizontal, true);
    m_container->setIsCheckChildTouch(true);
    m_container->takesTapsWhileMoving = true;
    // The touched poster isn't looked at: they lead to the same screen.
    m_container->onChildTouch = [](engine::DisplayObject&, const engine::Touch&) {
        Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY);
    };
    for (int i = 0; i < ACT_LEN; ++i)
        m_container->addItem(make<engine::Image>(kHome[std::to_string(i)]));
    m_container->on(engine::event::kScrollStart, whileAlive([this] { m_timer->stop(); }));
    m_container->on(engine::event::kScrollComplete, whileAlive([this] { onTurned(); }));
}

void ActivityBar::addDots() {
    m_dots = make<engine::RadioGroup>(engine::RadioGroup::Rule::AlwaysOne);
    for (int i = 0; i < ACT_LEN; ++i) {
        auto dot = add<engine::Toggle>({kFirstDotPos.x + i * kDotStep, kFirstDotPos.y}, kHome["toggle_btn"],
                                       kHome["toggle_btn1"]);
        // The sound hangs on the click, not on the group's change event, which turns the page.
        dot->onClick([] { SoundManager::instance().play(SoundManager::kClickSound); });
        m_dots->add(dot);
    }
    m_dots->on(engine::event::kChange, whileAlive([this] { turnTo(m_dots->selectedIndex()); }));
}

void ActivityBar::turnByItself() {
    // With seven posters, going up from page 6 would give 7, so the direction turns and page 5
    // follows. Going down from 0 would give -1 and leads to page 1 instead.
    if (m_page + m_direction < 0 || m_page + m_direction >= ACT_LEN)
        m_direction = -m_direction;
    turnTo(m_page + m_direction);
}

void ActivityBar::turnTo(int page) {
    if (page == m_page)
        return;
    // Must be set before the dots: if their change event calls turnTo again, it finds the page
    // already current and returns.
    m_page = page;
    m_dots->setSelectedIndex(page);
    m_container->scrollToPage(page, kTurnSeconds);
}

void ActivityBar::onTurned() {
    // Again the page comes before the dots, so that their change event starts no second scroll.
    m_page = m_container->page();
    m_dots->setSelectedIndex(m_page);
    if (stage())
        m_timer->start(); // Starts anew, so that each page is shown for its whole time.
}

void ActivityBar::onDispose() {
    m_timer->stop();
}

Tweens ActivityBar::InComeEffect(std::function<void()> onComplete) {
    return comeIn(*this, kArrival, std::move(onComplete));
}

} // namespace client::main
