/*
 * Joins the guild's progress and points to two pages, the skills and the slots, and slides between
 * them. The skill page fetches the data and hands it to updateDisplay() through
 * onNeedUpdateTopInfo; its bubbling event reaches turnTo(). While m_slide is set, a slide is
 * running and further page changes are ignored. hide() puts the slots away and show() brings the
 * skills back.
 */
#include "client/subsys/trade/technology/TechnologyPanel.h"

#include "client/Game.h"
#include "client/components/FillBar.h"
#include "client/components/Labels.h"
#include "client/configs/TradeConfigManager.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/controls/TopInfoBar.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "client/subsys/trade/technology/MatchPointPanel.h"
#include "client/subsys/trade/technology/TechnologyMainPanel.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::trade {

namespace {

constexpr engine::Point kBarPos{10, 114};
constexpr engine::Rectangle kPane{10, 246, 620, 648};
constexpr engine::Rectangle kProgressCaption{36, 260, 100, 36};
constexpr engine::Rectangle kProgress{140, 264, 242, 28};
constexpr double kLeastFill = 5;
constexpr engine::Rectangle kPointsCaption{450, 260, 80, 36};
constexpr engine::Point kPointsPos{534, 265};
constexpr double kSlideSeconds = 0.2;

} // namespace

TechnologyPanel::TechnologyPanel() {
    p_updateDataEventHash = {TradeEvent::CHANGE_JOB};
    m_bar = add<TopInfoBar>(kBarPos);
    addGround(*this, kPane, Ground::Pane);
    buildProgress();
    m_main = add<TechnologyMainPanel>({});
    m_main->onNeedUpdateTopInfo = whileAlive([this](const TechnologyData& data) { updateDisplay(data); });
    on(TechnologyEvent::CHANGE_TEC_PANEL,
       [this](engine::Event& event) { turnTo(event.data<TechnologyEvent>()->type); });
}

TechnologyPanel::~TechnologyPanel() = default;

void TechnologyPanel::show(const Value& data) {
    // The panel may have been hidden with the slots open and the skills invisible, so each showing
    // starts on the skills.
    m_main->setVisible(true);
    PanelBase::show(data);
}

void TechnologyPanel::hide() {
    // A slide can only run once m_slots exists, so the dereference holds. The lines below give
    // back touch and hide the slots themselves and don't count on the slide's own ending.
    if (std::exchange(m_slide, nullptr))
        engine::App::instance().gameClock().stopTweens(*m_slots);
    setTouchable(true);
    if (m_slots)
        m_slots->setVisible(false);
}

void TechnologyPanel::updateData(const Value&) {
    m_main->updateData();
}

void TechnologyPanel::buildProgress() {
    addLabel(*this, kProgressCaption, LanguageHelper::T("TECH_PROGRESS"), outlined(22, ink::kName));
    m_progress = add<FillBar>({kProgress.x, kProgress.y}, engine::Size{kProgress.width, kProgress.height});
    m_progressText = addLabel(*this, kProgress, "", centred(18));
    addLabel(*this, kPointsCaption, LanguageHelper::T("TECH_POINTS"), outlined(22, ink::kName));
    m_points = addDigits(*this, kPointsPos);
    m_points->setName("skillPoints");
}

void TechnologyPanel::updateDisplay(const TechnologyData& data) {
    m_bar->updateData(data.summary);
    m_points->setText(std::to_string(data.tradeSkillPoint));
    // The goal comes from the row of the next level: a guild at level 4 is measured against the
    // donation of level 5.
    const Ref<TradeLevelConfigInfo> next =
        TradeConfigManager::instance().getTradeConfigByLv(data.tradeLv + 1);
    const int goal = next ? next->donation : 0;
    m_progressText->setText(std::to_string(data.donate) + "/" + std::to_string(goal));
    const double share = static_cast<double>(data.donate) / goal;
    // A filling under 5 units wide is left out: 10 of 1000 donations gives 0.01 * 242 = 2.42 and
    // shows nothing, while 30 gives 7.26 and shows.
    m_progress->setShare(share * kProgress.width < kLeastFill ? 0 : share);
}

void TechnologyPanel::turnTo(TechnologyEvent::Page page) {
    if (m_slide)
        return;
    if (page == TechnologyEvent::Page::Main) {
        // On the way back the skills appear only once the slots have slid out; on the way in they
        // are hidden at once.
        return slideSlots(Game::GAME_WIDTH, {.seconds = kSlideSeconds, .onComplete = [this] {
                                                 m_slots->setVisible(false);
                                                 m_main->setVisible(true);
                                             }});
    }
    if (!m_slots) {
        m_slots = add<MatchPointPanel>({});
        m_slots->onOutdated = whileAlive([this] { m_main->updateData(); });
    }
    // openSlots() raises this page only after a good reply, so data() holds a value.
    m_slots->show(*m_main->data());
    m_main->setVisible(false);
    m_slots->setVisible(true);
    // Placed past the right edge first, so that the slide to 0 brings the page in from there.
    m_slots->setX(Game::GAME_WIDTH);
    slideSlots(0, {.seconds = kSlideSeconds, .ease = engine::ease::easeOutBack});
}

void TechnologyPanel::slideSlots(double x, engine::TweenOptions options) {
    setTouchable(false);
    // The caller's onComplete moves into the wrapper that takes its place. m_slide is cleared
    // before it runs, so by then turnTo() accepts another page.
    options.onComplete = whileAlive([this, then = std::move(options.onComplete)] {
        m_slide = nullptr;
        setTouchable(true);
        if (then)
            then();
    });
    m_slide =
        engine::App::instance().gameClock().tween(*m_slots, std::move(options), {{engine::Property::X, x}});
}

} // namespace client::trade
