/*
 * Runs the page on which a card is starred up: it shows what the next star costs, checks a start,
 * sends it and plays the outcome. Choosing a card or showing the page goes through
 * onSelectRoleCardConfirm, which clears the slots and fills them again. A start goes from
 * startHandler to request, and the reply through onReply and perhaps celebrate to finish. The page
 * counts as running from request until onSelectRoleCardConfirm is called again, and each request
 * has a number by which a late ending is told from the current one.
 */
#include "client/subsys/upgrade/StarupPanel.h"

#include <numbers>

#include "client/components/Crediting.h"
#include "client/components/OnTap.h"
#include "client/components/Say.h"
#include "client/configs/FragConfigManager.h"
#include "client/configs/StarConfigManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/SuitInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BagModule.h"
#include "client/module/CardModule.h"
#include "client/net/Codes.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/subsys/upgrade/Growth.h"
#include "client/subsys/upgrade/Spending.h"
#include "client/subsys/upgrade/StarGains.h"
#include "client/utils/LanguageHelper.h"

namespace client::upgrade {

namespace {

// The five suit slots stand at 5, 9, 13, 17 and 21 thirteenths of pi, evenly about pi. That leaves
// 5/13 pi free on either side of angle 0, where the soul slot stands.
constexpr double kFirstSuitAngle = 5 * std::numbers::pi / 13;
constexpr double kSuitAngleStep = 4 * std::numbers::pi / 13;
constexpr double kSoulRingY = 235;
constexpr engine::Point kStartPos{235, 607};
constexpr engine::Point kCostPos{224, 666};
constexpr double kCostWidth = 160;
constexpr engine::Point kStarsPos{75, 75};
constexpr double kStarsScale = 0.75;
constexpr engine::Point kTipPos{5, 520};

double suitAngle(std::size_t slot) {
    return kFirstSuitAngle + kSuitAngleStep * static_cast<double>(slot);
}

} // namespace

StarupPanel::StarupPanel() {
    buildSlots();
    addAction(kStartPos, "starup_start", "start")->onClick(whileAlive([this] { startHandler(); }));
    m_costLabel = add<NumberLabel>(kCostPos, kCostWidth, NumberLabel::Currency::Coins);
    m_costLabel->setName("cost");
    m_animLayer = add<StarupAnimLayer>({}, p_behind, kTargetPos);
    m_starAnimation = add<StarsBar>(kStarsPos);
    m_starAnimation->setScale(kStarsScale);
    m_tipSprite = add<TipSprite>(kTipPos);
    m_tipSprite->updateData({LanguageHelper::T("STARUP_TIPS_0"), LanguageHelper::T("STARUP_TIPS_4"),
                             LanguageHelper::T("STARUP_TIPS_5"), LanguageHelper::T("STARUP_TIPS_6")});
    // Comes last, since it writes to the cost label and to the slots.
    showNoNeeds(HeadType1::kUnknownNeed);
}

void StarupPanel::starupServer(const std::string& cardId, int safeCards, OnReply done) {
    CardModule::instance().Star(cardId, safeCards, std::move(done));
}

void StarupPanel::onSelectRoleCardConfirm(const Ref<CardInfo>& card) {
    // Ends the running state for whichever card is shown now, even if the reply to an earlier
    // request is still to come.
    m_isStarUpFinish = true;
    p_roleTable->updateData(card);
    m_starAnimation->updateData(card);
    // Clears everything first, so that an empty page or a card at the star limit can stop below
    // with no cost or suit left over from the last card.
    showNoNeeds(card ? 0 : HeadType1::kUnknownNeed);
    if (!card || card->starLv >= CardInfo::starLimit)
        return;
    // The step is looked up by the stars the card has now: a card with 2 stars gets the row for 2,
    // which prices its third.
    const auto step = StarConfigManager::instance().GetStarConfig(card->statusConfig->color, card->starLv);
    m_costLabel->setValue(step->gamePoint);
    showSouls(*step);
    if (step->suit > 0)
        showSuit(*step);
    m_tipSprite->playByIndex(0);
}

void StarupPanel::buildSlots() {
    for (std::size_t i = 0; i < m_suitItems.size(); ++i) {
        m_suitItems[i] = add<HeadType1>({});
        m_suitItems[i]->setName("suit" + std::to_string(i));
        // The item is read at the tap, as the slot changes its content with the card. An empty
        // slot does nothing.
        onTap(*m_suitItems[i], [this, slot = m_suitItems[i].get()] {
            if (!slot->sourceId().empty())
                showItem(slot->sourceId());
        });
    }
    m_soulItem = add<HeadType1>({}, HeadType1::Type::SOUL);
    m_soulItem->setName("souls");
    m_fragItem = add<HeadType1>({}, HeadType1::Type::FRAG);
    m_fragItem->setName("fragments");
    // Both stand at the same place, so only one of them may be visible; showNoNeeds and showSouls
    // see to that.
    for (const Ref<HeadType1>& slot : {m_soulItem, m_fragItem}) {
        slot->angleYFrom = kSoulRingY;
        slot->setAngle(0);
        onTap(*slot, whileAlive([this] { showCard(); }));
    }
}

void StarupPanel::showNoNeeds(int suitNeed) {
    m_costLabel->setValue(0);
    m_fragItem->setVisible(false);
    m_soulItem->setVisible(true);
    m_soulItem->updateData("", 0, 0);
    for (std::size_t i = 0; i < m_suitItems.size(); ++i) {
        HeadType1& slot = *m_suitItems[i];
        // A glide begun by showSuit may still be under way and would go on moving the slot after
        // it has been reset.
        gameClock().stopTweens(slot);
        slot.updateData("", suitNeed, 0);
        slot.setAngle(suitAngle(i));
        slot.setAlpha(1);
        // One empty slot stays as a placeholder; showSuit reveals the others as needed.
        slot.setVisible(i == 0);
    }
}

void StarupPanel::showSouls(const StarConfigInfo& step) {
    const std::string& id = target()->sourceID;
    m_soulItem->updateData(id, step.cardCount, BagModule::instance().getItem(idAs(Form::Soul, id)));
    const Ref<FragConfigInfo> fragment = FragConfigManager::instance().getFragInfo(id);
    const int fragments = FragInfoManager::instance().getItem(fragment->sourceID);
    // Fragments take the place of the souls only if souls are short and there is at least one
    // fragment. With 3 of 5 souls and 12 fragments the fragment slot shows; with no fragments the
    // 3 of 5 stay.
    if (m_soulItem->isEnough() || fragments == 0)
        return;
    m_fragItem->updateData(fragment->sourceID, fragment->needNums, fragments);
    m_fragItem->setVisible(true);
    m_soulItem->setVisible(false);
}

void StarupPanel::showSuit(const StarConfigInfo& step) {
    const auto suit = StarConfigManager::instance().GetSuitConfig(std::to_string(step.suit));
    const std::string ids[] = {suit->item0Id, suit->item1Id, suit->item2Id, suit->item3Id, suit->item4Id};
    const Value needed = Stake(*target()).suit; // In all, where the set names an item twice.
    // Stops at the first empty id, so a set has to fill its places from the front. An item named
    // in two places shows the summed need in both.
    for (std::size_t i = 0; i < m_suitItems.size() && !ids[i].empty(); ++i) {
        HeadType1& slot = *m_suitItems[i];
        slot.updateData(ids[i], needed[ids[i]].toInt(), SuitInfoManager::instance().getItem(ids[i]));
        slot.setSuitTxt(true);
        slot.setVisible(true);
        slot.setAlpha(0);
        // All slots start out at the first one's place and fan out to their own.
        slot.setAngle(kFirstSuitAngle);
        slot.glideTo(suitAngle(i));
    }
}

void StarupPanel::showCard() {
    if (!target())
        return;
    card::showCard(target());
    onCardPanelShow();
}

void StarupPanel::showItem(const std::string& id) {
    if (!m_detailPanel)
        m_detailPanel = make<goodsPanels::type2::ItemDetailPanel>();
    m_detailPanel->updateData(id);
    m_detailPanel->show();
}

AnimLayer::Slots StarupPanel::items() const {
    // The soul slot comes along even while the fragment slot covers for it, and the suit slots
    // whether visible or not.
    AnimLayer::Slots slots{m_soulItem};
    slots.insert(slots.end(), m_suitItems.begin(), m_suitItems.end());
    return slots;
}

void StarupPanel::startHandler() {
    if (isRunning())
        return;
    if (!target())
        return say::tip("STARUP_NO_CARD");
    // Has to come before the look at the coins: at the limit the cost label holds 0, which says
    // nothing about a price.
    if (target()->starLv >= CardInfo::starLimit)
        return say::tip("STARUP_STAR_MAX");
    if (!affordsCoins(m_costLabel->value()))
        return;
    const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    // A member of the battle team for which this check holds is starred only after the player has
    // agreed, and that answer is carried on as Team::Leaves.
    if (team && team->checkInTeam(*target()) && team->checkIsLeaderOverByStarup(*target()))
        say::ask("STARUP_OVER_LEADER", whileAlive([this] { request(Team::Leaves); }));
    else
        request(Team::Stays);
}

void StarupPanel::request(Team team) {
    // Asked again because the answer to the question may come much later, when the card or the
    // state of the page has changed.
    if (isRunning() || !target())
        return;
    if (!Stake(*target()).hasMaterials())
        return say::tip("NO_ENOUGH_MATRAIL");

    confirmStart();
    m_isStarUpFinish = false;
    const Ref<CardInfo> card = target();
    // Keeps the card itself and nothing of the panel, so it can still run when the panel is gone.
    // Only the show below needs the panel alive.
    auto leaveTeam = [card, team](const Value&) {
        if (team == Team::Leaves)
            TeamInfo::removeFromTeamById(*card);
    };
    // The number is drawn here, once per request, and goes with the reply through to finish.
    auto show = whileAlive([this, card, run = ++m_runs](const Value& reply) { onReply(run, card, reply); });
    starupServer(card->id, 0, starring(card, settling(leaveTeam, show)));
}

void StarupPanel::onReply(int run, const Ref<CardInfo>& card, const Value& reply) {
    // Bad luck is an outcome with its own animation, so it is caught before succeeded() deals with
    // the other codes. Whichever branch is taken ends in finish, without which the page would stay
    // in the running state.
    if (reply["r"] == Codes::ERR_PLAYER_STAR_FAIL) {
        SoundManager::instance().stream("texture/upgrade/music/starupDef.mp3");
        m_animLayer->playFailedAnim(items(), whileAlive([this, run] {
                                        say::alert("STARUP_FAIL");
                                        finish(run);
                                    }));
    } else if (succeeded(reply, {{Codes::ERR_STAR_LEVEL_IS_MAX, Tell::Alert, "STARUP_STAR_MAX"}})) {
        SoundManager::instance().stream("texture/upgrade/music/starupSuccess.mp3");
        m_animLayer->playSuccessAnim(items(), whileAlive([this, run, card] { celebrate(run, card); }));
    } else {
        finish(run);
    }
}

void StarupPanel::celebrate(int run, const Ref<CardInfo>& card) {
    // Relies on the card already carrying its new star. If it went from 2 to 3, starLv is 3, the
    // row starts with 2 and the third strikes in.
    m_starAnimation->playSuccessAnim(card->starLv - 1, whileAlive([this, run, card] {
                                         // Rebuilds the page first, which puts the new star into
                                         // the row, and only then lets the gains slide over it.
                                         // They are left out if another card is on the table by
                                         // now.
                                         finish(run);
                                         if (target() == card)
                                             showStarGains(*this, *card);
                                         startupCompleteHandler();
                                     }));
}

// Whoever has turned to another tab and back may have chosen another card. If its star-up runs, that one's
// end shows the page.
void StarupPanel::finish(int run) {
    // If run 1 ends while run 2 is under way, 1 is not m_runs and the page is left alone. If run 2
    // is over already, run 1 may refresh the page.
    if (run == m_runs || !isRunning())
        show();
}

} // namespace client::upgrade
