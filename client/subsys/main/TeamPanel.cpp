/*
 * Pages through the cards of one team in a scroll container and makes a page only when it comes
 * near. m_page is the page last reached: turnTo asks reach to prepare a page and its neighbours
 * before it scrolls there, and the end of a scroll reports to reach as well. A tween that animates
 * nothing serves as the clock for turning the pages.
 */
#include "client/subsys/main/TeamPanel.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/HorizontalIgnoreWidthLayout.h"
#include "client/subsys/card/CardPanel.h"
#include "client/subsys/main/ComeIn.h"
#include "engine/app/App.h"

namespace client::main {

namespace {

constexpr engine::Size kView{660, 620};
constexpr double kPageSeconds = 3;
constexpr double kTurnSeconds = 0.5;
constexpr Arrival kArrival{.from = {100, 0}, .seconds = 0.3, .ease = engine::ease::easeOutBounce};

} // namespace

TeamPanel::TeamPanel() : m_container(add<OptimizeScrollContainer>({}, kView.width, kView.height)) {
    m_container->setLayout(make<HorizontalIgnoreWidthLayout>(kView.width));
    m_container->setScrolls(engine::Direction::Vertical, false);
    m_container->setPageSnap(engine::Direction::Horizontal, true);
    m_container->setIsCheckChildTouch(true);
    m_container->takesTapsWhileMoving = true;
    m_container->onChildTouch = [this](engine::DisplayObject& page, const engine::Touch&) { openCard(page); };
    // After a turn by the clock this changes nothing, as turnTo has already set m_page; it matters
    // for pages pulled by a finger.
    m_container->on(engine::event::kScrollComplete, whileAlive([this] { reach(m_container->page()); }));
    turnByItself();
}

void TeamPanel::turnByItself() {
    auto turn = whileAlive([this] {
        // Keeps the remainder below from dividing by zero. Of five cards, page 4 is followed by (4
        // + 1) % 5 = 0; a single card gives 0 again, and turnTo then does not scroll.
        if (!m_members.empty())
            turnTo((m_page + 1) % static_cast<int>(m_members.size()));
    });
    m_clock = engine::App::instance().gameClock().tween(
        *this, {.seconds = kPageSeconds, .runs = 0, .onRepeat = std::move(turn)}, {});
    m_clock->pause();
    on(engine::event::kAddedToStage, [this] { m_clock->resume(); });
    on(engine::event::kRemovedFromStage, [this] { m_clock->pause(); });
    m_container->on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
                        // A touch may end after the panel has left the stage, where the clock must
                        // stay paused.
                        const engine::TouchPhase phase = event.data<engine::Touch>()->phase;
                        if (phase == engine::TouchPhase::Began)
                            m_clock->pause();
                        else if (phase == engine::TouchPhase::Ended && stage())
                            m_clock->resume();
                    }));
}

void TeamPanel::setTeamInfo(std::span<const Ref<TeamInfo>> teams) {
    m_members.clear();
    // Empty places are left out, so pages count cards, not places: card, null, card gives pages 0
    // and 1.
    if (!teams.empty())
        std::ranges::copy_if(teams.front()->mebers(), std::back_inserter(m_members),
                             [](const Ref<CardInfo>& card) { return card != nullptr; });
    m_pages.resize(m_members.size());
    if (!m_members.empty())
        turnTo(0);
}

void TeamPanel::turnTo(int page) {
    if (reach(page))
        m_container->scrollToPage(page, kTurnSeconds);
}

// False when `page` is shown already. Makes its neighbours, too, as a finger may pull them into view; so
// pages are made in the order of the team.
bool TeamPanel::reach(int page) {
    if (page == m_page)
        return false;
    m_page = page;
    // A page's place in the container has to match its index. Page 0 makes 0 and 1, and page 1
    // then adds only 2.
    for (int near : {page, page - 1, page + 1})
        prepare(near);
    return true;
}

void TeamPanel::prepare(int page) {
    if (page < 0 || page >= static_cast<int>(m_members.size()))
        return;
    Ref<TeamPanelItem>& item = m_pages[page];
    if (!item) {
        item = make<TeamPanelItem>();
        m_container->addItem(item);
    }
    item->setCardInfo(m_members[page]);
}

void TeamPanel::openCard(const engine::DisplayObject& page) const {
    Ref<card::CardPanel> panel = Game::instance().getMenuAs<card::CardPanel>(MenuBtnEnum::CARD);
    // The cast to a reference throws for any other type; prepare adds nothing but TeamPanelItems.
    panel->updateData(dynamic_cast<const TeamPanelItem&>(page).cardInfo());
    panel->Alert();
}

Tweens TeamPanel::InComeEffect(std::function<void()> onComplete) {
    return comeIn(*this, kArrival, std::move(onComplete));
}

} // namespace client::main
