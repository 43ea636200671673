/*
 * Shows the gains, the gold and the cool-down of a record it shares with its owner, and the button
 * that issues a challenge. updateData copies the record into the labels and sets the clock; each
 * tick then writes the time left back into the record as well as into a label. The owner must set
 * both callbacks, and call updateData after changing the record.
 */
#include "client/subsys/trade/tradeFight/TopOpenBar.h"

#include <string>

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/controls/WarParts.h"
#include "client/utils/FormatHelper.h"
#include "engine/display/Image.h"

namespace client::trade::tradeFight {

namespace {

constexpr engine::Point kHeadMiddle{74, 80};
constexpr engine::Rectangle kGuildGain{252, 20, 116, 36};
constexpr engine::Rectangle kOwnGain{252, 62, 116, 36};
constexpr engine::Point kGoldPos{252, 109};
constexpr engine::Point kChallengeMiddle{472, 66};
constexpr engine::Rectangle kRest{384, 104, 176, 36};

} // namespace

TopOpenBar::TopOpenBar(TradeFightData& record)
    : m_record(record), m_clock(make<KeyedClock>(std::string(countDownName))) {
    add<engine::Image>({}, kWar["trade_fight/top_bg"])->setTouchable(false);
    m_head = addHead(*this, kHeadMiddle);
    m_guildGain = addLabel(*this, kGuildGain, "", outlined(23, ink::kName));
    m_ownGain = addLabel(*this, kOwnGain, "", outlined(23, ink::kName));
    m_gold = addDigits(*this, kGoldPos);
    addTextButton(*this, kChallengeMiddle, Dialog::Purpose::Main, "TRADE_FIGHT_CHALLENGE")
        ->onClick(whileAlive([this] { onChallenge(); }));
    m_clock->onTick = whileAlive([this, rest = addLabel(*this, kRest, "", centred(22)).get()](double left) {
        // The owner reads this field to decide whether a challenge is allowed and what clearing
        // the cool-down costs, so it has to follow the clock.
        m_record.challengeLeaveTime = left;
        rest->setText("挑战CD:" + FormatHelper::formatTimeBySecondToMinute(left));
    });
    m_clock->onTimeOver = whileAlive([this] { onTimeArrive(); });
}

void TopOpenBar::updateData() {
    m_head->setHead(m_record.tradeIcon);
    m_guildGain->setText(signedText(m_record.tradeDonates));
    m_ownGain->setText(signedText(m_record.myDonates));
    m_gold->setText(std::to_string(m_record.unionsGold));
    // Since ticks keep this value current, an update made for another figure goes on from the
    // seconds left: 120 of 300, say, not 300 again.
    if (m_record.challengeLeaveTime > 0)
        m_clock->start(m_record.challengeLeaveTime);
    else
        m_clock->cancel();
}

} // namespace client::trade::tradeFight
