/*
 * Runs the page from which the boss is fought. updateData() loads everything into m_data and
 * redraws, while refreshRanking() renews only the health and ranking, on a timer and after a chain
 * of fights. m_data is empty until the first good reply, so whatever a tap or the timer can start
 * checks it first. Fights themselves are left to p_fightControl, which works on a copy and reports
 * back through callbacks.
 */
#include "client/subsys/bossFight/MainPanel.h"

#include <string>

#include "client/components/Glyphs.h"
#include "client/components/Labels.h"
#include "client/components/PlayOnce.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BossFightModule.h"
#include "client/net/Codes.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::bossFight {

namespace {

constexpr engine::Point kBossPos{16, 66};
constexpr engine::Point kRankingPos{324, 66};
constexpr engine::Point kFightsLeftPos{30, 582};
constexpr engine::Point kEnergyPos{30, 638};
constexpr engine::Point kInspirePos{320, 570};
constexpr engine::Point kInspireMiddle{380, 630};
constexpr engine::Point kInspireNotePos{448, 586};
constexpr engine::Point kInspireCostPos{448, 638};
constexpr engine::Point kFightPos{228, 710};
constexpr engine::Point kScreenMiddle{320, 360};
constexpr engine::Size kNumber{100, 42};
// A million milliseconds is 16 minutes and 40 seconds.
constexpr double kRefreshMilliseconds = 1'000'000;

} // namespace

MainPanel::MainPanel()
    : p_fightControl(make<FightControl>()),
      m_boss(add<BossControl>(kBossPos)),
      m_ranking(add<RankList>(kRankingPos)),
      m_timer(make<engine::Timer>(kRefreshMilliseconds)) {
    m_fightsLeft = addCounter(kFightsLeftPos, "label0");
    m_energy = addCounter(kEnergyPos, "label4");
    m_inspireCost = addCounter(kInspireCostPos, "coin_icon");
    add<engine::Image>(kInspireNotePos, kPictures["inspireNote"]);
    addButtons();
    p_fightControl->onFirstGetFightData = whileAlive([this] {
        // The control has counted down in its own copy, so the new number must be brought over
        // here.
        m_data->fightCount = p_fightControl->fightCount();
        m_fightsLeft->setText(std::to_string(m_data->fightCount));
    });
    // A chain uses up fights and can change the boss's health, so both the page's data and the
    // ranking are asked for again.
    p_fightControl->onCancelRevive = whileAlive([this](const Value&) {
        updateData();
        refreshRanking();
    });
    m_timer->on(engine::event::kTimer, whileAlive([this] { refreshRanking(); }));
    m_timer->start();
    catchUp::whenOutdated(*this, [this] { updateData(); });
}

void MainPanel::updateData() {
    BossFightModule::instance().GetMainInfo(whileAlive([this](const Value& reply) {
        if (!succeeded(reply, {{Codes::ERR_ITEM_IS_FULL, Tell::BagFull},
                               {Codes::ERR_NOT_ENOUGH_LEVEL, Tell::Alert, "ERROR_CODE_NOT_ENOUGH_LEVEL"}}))
            return;
        // Replaces everything at once; after a failed reply the old data stay in place and on
        // display.
        m_data.emplace(reply["curFbInfo"]);
        updateDisplay();
    }));
}

void MainPanel::onDispose() {
    // The timer and the fight control are not children on the display, so they are ended here by
    // hand.
    m_timer->stop();
    p_fightControl->dispose();
}

Ref<TextureTextField> MainPanel::addCounter(engine::Point at, std::string_view label) {
    const double labelWidth = add<engine::Image>(at, kPictures[label])->width();
    // The box begins where its label ends: a label 90 wide at x 30 puts the number at x 120.
    const engine::Rectangle place{at.x + labelWidth, at.y, kNumber.width, kNumber.height};
    addGround(*this, place, Ground::Hollow);
    return addGlyphs(*this, place, kPictures, "font1/");
}

void MainPanel::addButtons() {
    p_addBtn = add<ImageButton>(kInspirePos, kPictures["inspireBtn1"]);
    p_addBtn->setDisabledTexture(kPictures["inspireBtn3"]);
    p_addBtn->setName("inspire");
    p_addBtn->onClick(whileAlive([this] { inspire(); }));
    m_highlight = add<activity::LoopingEffect>(kInspireMiddle, "texture/animations/boss_fight/att_button");
    p_fightBtn = add<ImageButton>(kFightPos, kPictures["btn"], nullptr, kPictures["ready_fight_btn"]);
    p_fightBtn->setDisabledTexture(kPictures["btn_hui"]);
    p_fightBtn->setName("fight");
    p_fightBtn->onClick(whileAlive([this] { startFight(); }));
}

void MainPanel::updateDisplay() {
    // This is the one place that can switch inspiring back on; the other callers of
    // setInspirable() only switch it off.
    setInspirable(!m_data->isFightAdd && m_data->fightCount > 0);
    showBoss();
    p_fightBtn->setTouchable(m_data->fightCount > 0);
    m_fightsLeft->setText(std::to_string(m_data->fightCount));
    m_energy->setText(std::to_string(m_data->energyCount));
    m_inspireCost->setText(std::to_string(m_data->gamePointCost));
}

void MainPanel::showBoss() {
    m_boss->updateData(m_data->bossName, m_data->bossId, m_data->bossHp);
    m_ranking->updateData(m_data->attackListData, m_data->lastAttackListItemData);
}

void MainPanel::refreshRanking() {
    // Before the first main reply there is nothing for readRanking() to write into.
    if (!m_data)
        return;
    BossFightModule::instance().GetMainListInfo("1", whileAlive([this](const Value& reply) {
                                                    if (!isDone(reply)) // The clock asks again.
                                                        return;
                                                    // On a new day the counts may be out of date as
                                                    // well, so the whole page is loaded and this reply
                                                    // is dropped.
                                                    if (reply["isNextDay"].isTrue())
                                                        return updateData();
                                                    // Changes the health and ranking inside m_data and
                                                    // leaves counts and prices alone, so showBoss() is
                                                    // enough to redraw.
                                                    m_data->readRanking(reply);
                                                    showBoss();
                                                }));
}

void MainPanel::setInspirable(bool isPossible) {
    p_addBtn->setTouchable(isPossible);
    m_highlight->setShown(isPossible);
}

void MainPanel::inspire() {
    // Comes before the checks, so it runs on each tap, even one that is then refused.
    onAddHandler();
    if (!m_data)
        return;
    // A player with exactly the price can pay. If both money and fights are lacking, the message
    // speaks of money.
    const bool isPoor = UserInfoManager::s_user()->gamePoint < m_data->gamePointCost;
    if (isPoor || m_data->fightCount <= 0) {
        // The button stays off until updateDisplay() judges again from fresh data.
        setInspirable(false);
        return say::tip(isPoor ? "ERROR_CODE_NOT_MONEY" : "ERROR_CODE_NOT_TIMES");
    }
    BossFightModule::instance().AddStr(whileAlive([this](const Value& reply) { onInspired(reply); }));
}

void MainPanel::onInspired(const Value& reply) {
    const std::string code = reply["r"].toText();
    // Being inspired already closes the button just as success does; after other refusals it stays
    // open for another try.
    if (code == Codes::DONE || code == Codes::ERR_BOSS_FIGHT_MUTI)
        setInspirable(false);
    // The last entry has no code of its own; its words end with the code received, so that an
    // unexpected one can be told apart.
    if (succeeded(reply, {{Codes::ERR_NO_LEFTTIMES, Tell::Tip, "ERROR_CODE_NOT_TIMES"},
                          {Codes::ERR_NOT_ENOUGH_ENERGY, Tell::Tip, "ERROR_CODE_NOT_ENERGY"},
                          {Codes::ERR_NOT_ENOUGH_GAMEPOINT, Tell::Tip, "ERROR_CODE_NOT_MONEY"},
                          {Codes::ERR_BOSS_FIGHT_MUTI, Tell::Tip, "BOSSFIGHT_HAD_INSPRIE"},
                          {Codes::ERR_BOSS_DEADED, Tell::Tip, "BOSSFIGHT_BOSS_DEAD"},
                          {Codes::ERR_NOT_IN_MATCH_TIME, Tell::Tip, "ERROR_CODE_NOT_IN_MATCH_TIME"},
                          {.words = LanguageHelper::T("BOSSFIGHT_INSPRIE_FAIL") + code}}))
        playOnce(*this, {.folder = "texture/animations/boss_fight/buff_success", .at = kScreenMiddle});
}

void MainPanel::startFight() {
    onFightBtnClickHanlder();
    if (!m_data)
        return;
    // Energy equal to the cost is enough, and energy is checked before the number of fights.
    if (UserInfoManager::s_user()->energy < m_data->energyCount)
        return say::tip("ERROR_CODE_NOT_ENERGY");
    if (m_data->fightCount <= 0)
        return say::tip("ERROR_CODE_NOT_TIMES");
    // The control copies the data and ignores the call while a chain is under way.
    p_fightControl->updateData(*m_data);
}

} // namespace client::bossFight
