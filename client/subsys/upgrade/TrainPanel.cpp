/*
 * Runs the page on which a card is trained in one of three modes. The controls are built at the
 * first show, and choosing a card fills the rows and the price. startHandler checks item and
 * money, locks the page through m_canClick and sends the training; onReply shows the changes and
 * plays the animation. onTrainTypeChanged refreshes item, price and tip after a choice of card or
 * mode and after the animation, and unlocks the page.
 */
#include "client/subsys/upgrade/TrainPanel.h"

#include "client/components/Say.h"
#include "client/configs/CardTrainConfigManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/CardModule.h"
#include "client/net/Codes.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/subsys/upgrade/Growth.h"
#include "client/subsys/upgrade/Spending.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/Card.h"

namespace client::upgrade {

namespace {

using Currency = NumberLabel::Currency;

constexpr engine::Point kItemPos{14, 246};
constexpr engine::Point kModesPos{440, 180};
constexpr engine::Point kFirstRowPos{212, 462};
constexpr engine::Point kRowStep{0, 47};
constexpr engine::Point kStartPos{235, 607};
constexpr engine::Point kCostPos{224, 666};
constexpr double kCostWidth = 160;
constexpr engine::Point kTipPos{5, 452};

// In the order of the mode buttons, as selectIndex picks from here. The tips set in build follow
// the same order.
constexpr std::string_view kModes[] = {Card::TRAIN_GENERAL, Card::TRAIN_STRONG, Card::TRAIN_EXTREME};

} // namespace

void TrainPanel::show() {
    // Must come before the base's show, which calls onSelectRoleCardConfirm and so reaches for the
    // rows, the modes and the cost label.
    if (!std::exchange(p_isCreated, true))
        build();
    TargetPage::show();
}

void TrainPanel::trainServer(const std::string& cardId, std::string_view mode, std::string_view currency,
                             OnReply done) {
    CardModule::instance().Train(cardId, mode, currency, std::move(done));
}

void TrainPanel::onSelectRoleCardConfirm(const Ref<CardInfo>& card) {
    p_roleTable->updateData(card);
    if (card)
        onConfirmSelectedCard();
    for (std::size_t i = 0; i < m_rows.size(); ++i) {
        // Without a card the rows show 0. With one, the figure is read through the getter that
        // kTrainedStats names for this row.
        m_rows[i]->updateCount(card ? (Card(card).*kTrainedStats[i].current)() : 0);
        m_rows[i]->clearChange();
    }
    // The price depends on the card's colour, so a new card needs a new price even in the same
    // mode.
    onTrainTypeChanged();
}

void TrainPanel::build() {
    m_item = add<HeadType2>(kItemPos);
    addAction(kStartPos, "train_start", "start")->onClick(whileAlive([this] { startHandler(); }));
    m_cost = add<NumberLabel>(kCostPos, kCostWidth, Currency::None);
    m_cost->setName("cost");
    m_modes = add<TrainTypeBtnsGroup>(kModesPos);
    m_modes->onSelect = [this] { onTrainTypeChanged(); };
    for (int i = 0; i < std::ssize(m_rows); ++i)
        m_rows[i] = add<TrainCardPropertyItem>(kFirstRowPos + kRowStep * i, kTrainedStats[i].key);
    m_animLayer = add<TrainAnimLayer>({}, p_behind, kTargetPos);
    m_tip = add<TipSprite>(kTipPos);
    m_tip->updateData({LanguageHelper::T("TRAIN_TYPE_0"), LanguageHelper::T("TRAIN_TYPE_1"),
                       LanguageHelper::T("TRAIN_TYPE_2")});
}

// Needs a target. The table counts modes from 1 and the buttons from 0, so the second button,
// index 1, asks for row 2.
Ref<CardTrainConfigInfo> TrainPanel::price() const {
    return CardTrainConfigManager::instance().GetTrainConfig(target()->statusConfig->color,
                                                             m_modes->selectIndex() + 1);
}

void TrainPanel::onTrainTypeChanged() {
    // Without a target the need is 0, as price() could not be asked. The stock is read anew, so
    // the item count is right after a training too.
    m_item->updateData(std::string(GoodsExpandInfoManager::GetGoodsId(kTrainingItem)),
                       target() ? price()->train : 0,
                       GoodsExpandInfoManager::instance().getItem(kTrainingItem));
    m_cost->setVisible(!p_roleTable->isEmpty());
    if (target()) {
        const Ref<CardTrainConfigInfo> row = price();
        // A row with a coin price is shown in coins, any other in diamonds. startHandler names the
        // currency to the server by the same test, and the two have to agree.
        m_cost->setCurrency(row->needGamePoint > 0 ? Currency::Coins : Currency::Diamonds);
        m_cost->setValue(row->needGamePoint > 0 ? row->needGamePoint : row->needGlodPoint);
    }
    m_tip->playByIndex(m_modes->selectIndex());
    // The end of the success animation comes here as well, which is what allows the next training.
    m_canClick = true;
}

void TrainPanel::startHandler() {
    if (!m_canClick)
        return;
    onStartTarin();
    if (!target())
        return say::tip("TRAIN_CHOOSE_CARD_YET");
    if (!m_item->isEnough())
        return say::tip("TRAIN_NOT_ENOUGH_METRAIL");
    const Ref<CardTrainConfigInfo> row = price();
    // Both prices are checked, whichever of them the mode uses.
    if (!affordsCoins(row->needGamePoint) || !affordsPaygold(row->needGlodPoint, "ERR_7004"))
        return;

    // Locked only after the last check, so that a refused start leaves the button usable.
    m_canClick = false;
    auto show = whileAlive([this](const Value& reply) { onReply(reply); });
    trainServer(target()->id, kModes[m_modes->selectIndex()],
                row->needGamePoint > 0 ? "gamepoint" : "goldpoint", training(target(), row->train, show));
}

void TrainPanel::onReply(const Value& reply) {
    if (!succeeded(reply, {{Codes::ERR_LEVEL_IS_MAX, Tell::Alert, "TRAIN_MAX"},
                           {Codes::ERR_NOT_ENOUGH_VIP_LV, Tell::Alert, "TRAIN_VIP_NOT_ENOUGH"}})) {
        // No animation follows a failure, so the lock has to be lifted here.
        m_canClick = true;
        return;
    }
    const Value& outcome = reply["p"];
    // The table may have been emptied in the meantime; the figures are then skipped.
    for (std::size_t i = 0; target() && i < m_rows.size(); ++i) {
        // A figure at its limit gets the mark instead of a change, and its value stays as it is.
        if (outcome[kTrainedStats[i].atLimit].isTrue()) {
            m_rows[i]->showMax();
            continue;
        }
        m_rows[i]->updateAddCount(outcome[kTrainedStats[i].key].toInt());
        // The reply gives the change, but the value is read from the card, which has to hold the
        // new figures by now.
        m_rows[i]->updateCount((Card(target()).*kTrainedStats[i].current)(),
                               TrainCardPropertyItem::Pace::Counted);
    }
    SoundManager::instance().stream("texture/upgrade/music/train.mp3");
    m_animLayer->playSuccessAnim(*m_item, whileAlive([this] { onTrainTypeChanged(); }));
}

} // namespace client::upgrade
