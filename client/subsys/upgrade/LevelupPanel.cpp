/*
 * Lets the player choose a feed for the target card, previews what it would give, and sends it to
 * the server. Feed changes go through `onHelpCardChange`, and `showFigures` then derives
 * experience, cost, power and button states from the target and the feed. A successful reply
 * starts a chain: the success animation, the ring absorbing the feed, the bar running to the new
 * experience, and `finish`. `m_isRunning` stays set through the whole chain and keeps the feed and
 * figures from being replaced midway.
 */
#include "client/subsys/upgrade/LevelupPanel.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/CardExpConfig.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/CardModule.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/subsys/upgrade/Growth.h"
#include "client/subsys/upgrade/Spending.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/Card.h"

namespace client::upgrade {

namespace {

using namespace selectCardPanel;

constexpr double kLockedAlpha = 0.5;

constexpr engine::Point kPowerPos{153, 454};
constexpr engine::Rectangle kPane{40, 496, 536, 98};
constexpr engine::Point kBarPos{96, 506};
constexpr engine::Point kFeedExpPos{58, 546};
constexpr engine::Point kNeededExpPos{314, 546};
constexpr double kExpWidth = 244;
constexpr engine::Point kAutoPos{75, 602};
constexpr engine::Point kStartPos{398, 602};
constexpr engine::Point kCostPos{390, 664};
constexpr double kCostWidth = 160;
constexpr engine::Rectangle kLimitNote{30, 664, 350, 36};

int powerWith(const CardInfo& card, int moreExp) {
    // The experience is added to a clone, so the preview leaves the player's card as it is.
    const Ref<CardInfo> grown = card.Clone();
    grown->exp += moreExp;
    return Card(grown).cur_power();
}

void setUsable(GameButton& button, bool isUsable) {
    button.setTouchable(isUsable);
    button.setAlpha(isUsable ? 1 : kLockedAlpha);
}

} // namespace

LevelupPanel::LevelupPanel() {
    buildFigures();
    m_ring = add<FeedRing>({});
    m_ring->onTapped = [this] { selectHelpCardHandler(); };
    m_auto = addAction(kAutoPos, "auto_btn", "autoFeed");
    m_auto->onClick(whileAlive([this] { autoSelectHelpCardHandler(); }));
    m_start = addAction(kStartPos, "levelup_start", "start");
    m_start->onClick(whileAlive([this] { startHandler(); }));
    m_animLayer = add<LevelupAnimLayer>({}, p_behind, kTargetPos);

    m_feedPicker = makePicker(make<ExpCardMediator>(), p_helpSortField);
    m_feedPicker->onUpdateDataComplete = whileAlive([this] { helpItemUpdateDataCompleteHandler(); });
    m_feedPicker->mediator().onItemSelectStateChange =
        whileAlive([this](CardItem& row) { helpItemSelectStateChangeHandler(row); });
}

void LevelupPanel::show() {
    if (m_isRunning) // The effect still runs, and shows everything anew at its end.
        return;
    TargetPage::show();
    onHelpCardChange(stillHeld(m_feed)); // A new star, for example, uses up souls.
}

void LevelupPanel::selectHelpCardHandler() {
    SourceIds locked = busyCards();
    // The target can't be fed to itself; `lockedTargets` keeps the feed's cards from becoming the
    // target in turn.
    if (target())
        locked.push_back(target()->sourceID);
    m_feedPicker->open({.selected = idsOf(m_feed), .locked = locked, .maxSelectCount = kMostFeed},
                       whileAlive([this](const Choice& choice) { onHelpCardChange(choice); }));
}

void LevelupPanel::LevelupServer(const std::string& cardId, const Value& feed, OnReply done) {
    CardModule::instance().Level(cardId, feed, std::move(done));
}

void LevelupPanel::onDispose() {
    m_feedPicker->dispose();
    TargetPage::onDispose();
}

void LevelupPanel::onSelectRoleCardConfirm(const Ref<CardInfo>& card) {
    p_roleTable->updateData(card);
    // The bar needs the new card's limits before `showFigures`, which may start a level preview
    // computed from them.
    m_bar->updateData(card.get());
    showFigures();
}

void LevelupPanel::buildFigures() {
    m_power = add<PowerLabel>(kPowerPos);
    addGround(*this, kPane, Ground::Row);
    m_bar = add<LevelProgressBar>(kBarPos);
    m_bar->onCustomProgressUpdate = [this](int gained) {
        // Counts the feed's experience down as the bar takes it up: of 500, a gain of 200 leaves
        // 300. It stops at 0 if the gain is larger than the feed's worth.
        m_feedExp->setValue(std::max(0, expOf(m_feed) - gained));
    };
    m_bar->onCustomComplete = [this] { finish(); };
    m_feedExp = add<NumberLabel>(kFeedExpPos, kExpWidth, "LEVELUP_FEED_EXP");
    m_neededExp = add<NumberLabel>(kNeededExpPos, kExpWidth, "LEVELUP_NEEDED_EXP");
    m_cost = add<NumberLabel>(kCostPos, kCostWidth, NumberLabel::Currency::Coins);
    m_cost->setName("cost");
    m_limitNote = addLabel(*this, kLimitNote, LanguageHelper::T("LEVELUP_LV_MAX"), centred(20, ink::kBad));
}

void LevelupPanel::onHelpCardChange(const Feed& feed) {
    // The same ids leave ring and figures untouched, so a change of target has to refresh the
    // figures itself, as `onSelectRoleCardConfirm` does.
    if (idsOf(feed) == idsOf(m_feed))
        return;
    m_feed = feed;
    m_ring->show(m_feed);
    showFigures();
}

void LevelupPanel::autoSelectHelpCardHandler() {
    // The answer comes through a callback. It is dropped if a run has begun or the target has
    // changed since the search started. An empty answer brings a tip and also clears the present
    // feed.
    findCheapFeed(target() ? target()->sourceID : "", whileAlive([this, chosen = target()](const Feed& feed) {
                      if (m_isRunning || target() != chosen)
                          return;
                      if (feed.empty())
                          say::tip("LEVELUP_NO_BC_CARD");
                      onHelpCardChange(feed);
                  }));
}

void LevelupPanel::showFigures() {
    const Ref<CardInfo>& card = target();
    const int exp = expOf(m_feed);
    const bool canGrow = card && !p_roleTable->isCardLvMax();
    m_feedExp->setValue(exp);
    m_cost->setValue(coinsFor(m_feed));
    // The experience at which the highest reachable level begins. With an aim of 300 and 120 on
    // the card, 180 are needed; the chosen feed is not subtracted.
    const int aim =
        canGrow ? CardExpConfig::instance().GetCardMaxExp(card->statusConfig->color, reachOf(*card)) : 0;
    m_neededExp->setValue(canGrow ? std::max(0, aim - card->exp) : 0);
    m_limitNote->setVisible(card && !canGrow);
    // Without any experience from the feed there is no second power to show.
    m_power->show(card ? Card(card).cur_power() : 0,
                  card && exp > 0 ? std::optional(powerWith(*card, exp)) : std::nullopt);
    if (card && !m_feed.empty())
        m_bar->setGrowLv(card->exp + exp);
    else
        m_bar->removeEffect();
    chageBtnLockStatus();
}

void LevelupPanel::chageBtnLockStatus() {
    // Start needs a target, a feed and room to grow, while the automatic choice just needs the
    // page to be idle.
    setUsable(*m_start, canStart());
    setUsable(*m_auto, !m_isRunning);
    m_ring->setLocked(m_isRunning);
}

void LevelupPanel::startHandler() {
    if (m_isRunning)
        return;
    if (!target())
        return say::tip("LEVELUP_NO_CHOOSE_CARD");
    if (m_feed.empty())
        return say::tip("LEVELUP_NO_CHOOSE_EAT_CARD");
    // `canStart` doesn't look at coins, so the button stays usable when they are short and the
    // player is told here. The price is read back from the label that `showFigures` filled.
    if (!affordsCoins(m_cost->value()))
        return;
    if (p_roleTable->isCardLvMax())
        return say::tip("LEVELUP_LV_MAX");

    confirmLevelup();
    // Set before the request goes out, so that a second tap ends at the top of this method.
    m_isRunning = true;
    chageBtnLockStatus();
    auto show = whileAlive([this](const Value& reply) { onReply(reply); });
    LevelupServer(target()->id, countsOf(m_feed), feeding(target(), m_feed, show));
}

void LevelupPanel::onReply(const Value& reply) {
    if (!succeeded(reply)) {
        // After a failure the feed stays chosen, and the player can start again.
        m_isRunning = false;
        chageBtnLockStatus();
        return;
    }
    SoundManager::instance().stream("texture/upgrade/music/levelUp.mp3");
    // The target's experience is read when the bar starts, not when the reply arrives.
    const auto runBar = whileAlive([this] { m_bar->runTo(target()->exp); });
    m_animLayer->playSuccessAnim(m_ring->heads(), whileAlive([this, runBar] { m_ring->absorb(runBar); }));
}

void LevelupPanel::finish() {
    // Has to come first, because `show` returns at once while this is set. Emptying the feed next
    // makes the figures fresh before the completion hook is called.
    m_isRunning = false;
    onHelpCardChange({});
    show(); // Other tabs may have changed the card meanwhile.
    confirmLevelupComplete();
}

} // namespace client::upgrade
