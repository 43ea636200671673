/*
 * Carries a draw from the button press to its result on the screen. Card and event draws enter
 * through onSummon, equipment draws through onEquipSummon; a good reply leads to reveal, which
 * stores the goods and loads the animation, then onComplete plays it and showCardView puts up the
 * result. m_isDrawing blocks further draws from the request until the result appears or the
 * request fails. m_isResultOnTop tells whether the result itself takes touches or a detail view
 * lies over it.
 */
#include "client/subsys/summon/SummonPanel.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/SummonModule.h"
#include "client/net/Codes.h"
#include "client/subsys/card/CardPanel.h"
#include "client/subsys/summon/DrawnThings.h"
#include "client/subsys/summon/SummonTypeEnum.h"
#include "client/utils/LanguageHelper.h"

namespace client::summon {

using namespace SummonTypeEnum;

namespace {

constexpr std::string_view kSound = "texture/summon/startsummon.mp3";
constexpr std::string_view kShowFolder = "texture/ui_animations/summon";
constexpr std::string_view kEquipmentShow = "召唤动画-小丑01";
constexpr std::string_view kCardsShow = "召唤动画-小丑02";
constexpr std::string_view kEventShow = "召唤动画-小丑03";
constexpr engine::Point kShowPos{325, 400};
constexpr double kSecondsToResult = 1;
constexpr engine::Point kResultPos{60, 250};
constexpr double kCoveredAlpha = 0.5;

bool wasDrawn(const Value& reply) {
    return succeeded(reply, {{Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Recharge, "SUMMON_NO_MONEY"},
                             {Codes::ERR_SUMMON_TIMES, Tell::Alert, "SUMMON_NO_TIMES"},
                             {Codes::ERR_ITEM_IS_FULL, Tell::BagFull}});
}

// If not, the player has been shown the way to more.
bool canPay(int diamonds) {
    const bool isEnough = UserInfoManager::s_user()->paygold() >= diamonds;
    if (!isEnough)
        say::offerRecharge("SUMMON_NO_MONEY", "LABEL_YES");
    return isEnough;
}

} // namespace

void SummonPanel::onSummon(int kind, int count) {
    if (m_isDrawing)
        return;
    // The kind is kept because onSummonSuccess gets the reply alone and must still tell an event
    // draw from the others.
    p_summonType = kind;
    if (!canPay(kind == ACTIVITY ? p_activityView->summonGoldPoint()
                                 : p_platinumView->prices().of(count).diamonds))
        return;
    m_isDrawing = true;
    startSummon(kind, count,
                crediting("f", whileAlive([this](const Value& reply) { onSummonSuccess(reply); })));
}

void SummonPanel::startSummon(int kind, int count, RequestInfo::Callback onReply) {
    SummonModule::instance().SyncSummon(kind, count, std::move(onReply));
}

void SummonPanel::onSummonSuccess(const Value& reply) {
    // A failed draw frees the lock here; a successful one keeps it until showCardView.
    m_isDrawing = wasDrawn(reply);
    if (!m_isDrawing)
        return;
    if (p_summonType == ACTIVITY)
        p_activityView->updateView(reply);
    reveal(reply["f"], p_summonType == ACTIVITY ? kEventShow : kCardsShow);
}

void SummonPanel::onEquipSummon(int pool, int count) {
    if (count == FREE) {
        drawEquipment(pool, count);
        return;
    }
    const int cost = p_normalView->prices(pool).of(count).diamonds;
    // Payment is checked after the player agrees, against the cost that the question named. The
    // lock is not taken while the question is open, so drawEquipment checks it itself.
    say::ask(LanguageHelper::T2("SUMMON_DESC", cost), whileAlive([this, pool, count, cost] {
                 if (canPay(cost))
                     drawEquipment(pool, count);
             }));
}

void SummonPanel::drawEquipment(int pool, int count) {
    // Sets the lock and reads its former state in one step; while a draw is under way, this one is
    // dropped.
    if (std::exchange(m_isDrawing, true))
        return;
    auto show = whileAlive([this, pool](const Value& reply) { onEquipmentDrawn(pool, reply); });
    SummonModule::instance().EquipSummon(pool, count, crediting("reward", show));
}

void SummonPanel::onEquipmentDrawn(int pool, const Value& reply) {
    // The server may answer that the free draw is not due yet. wasDrawn is then skipped,
    // showFreeDraws gets the reply, and the player is asked about a paid single draw. The lock
    // must be free by then, or drawEquipment would ignore a yes.
    const bool isTooEarly = reply["r"] == Codes::ERR_SUMMON_NOT_CD;
    m_isDrawing = !isTooEarly && wasDrawn(reply);
    if (isTooEarly || m_isDrawing)
        showFreeDraws(reply);
    if (isTooEarly)
        onEquipSummon(pool, DRAW_1);
    else if (m_isDrawing)
        reveal(reply["reward"], kEquipmentShow);
}

void SummonPanel::reveal(const Value& goods, std::string_view armature) {
    // m_drawn must be filled before loading starts, because both outcomes of the load read it.
    m_drawn = drawnThings(goods);
    SoundManager::instance().stream(kSound);
    AnimationManager::instance().getAnimation(
        kShowFolder, armature, whileAlive([this](const Ref<AnimationSprite>& sprite) { onComplete(sprite); }),
        {.onFailed = whileAlive([this] {
             if (stage()) // Leaving the screen fails the load, too.
                 showCardView();
         })});
}

void SummonPanel::onComplete(const Ref<AnimationSprite>& animation) {
    // Things without a grade count as 0, so grades 0, 3 and 2 tint the rays for 3.
    int best = 0;
    for (const GoodsItemData& thing : m_drawn)
        best = std::max(best, gradeOf(thing.imageId));
    m_show = make<DrawShow>(animation, best);
    MessageBoxManager::instance().AddObject(m_show, {.x = kShowPos.x, .y = kShowPos.y, .hasEffect = false});
    // The wait of 1 second starts as the wheel stops and matches the length of the rays' burst.
    m_show->play(whileAlive([this] { later(*this, kSecondsToResult, [this] { showCardView(); }); }));
}

void SummonPanel::showCardView() {
    MessageBoxManager& messages = MessageBoxManager::instance();
    m_isDrawing = false;
    if (const Ref<DrawShow> show = std::exchange(m_show, nullptr))
        messages.RemoveObject(*show, {.disposes = true});
    // A result still open from the draw before is removed, even if there is nothing new to show.
    closeResult();
    if (m_drawn.empty())
        return;
    p_summonViewControl = make<SummonViewControl>();
    p_summonViewControl->onItemTouch = whileAlive([this](const std::string& id, bool isCard) {
        // The first touch clears the flag, so further touches do nothing until the detail view is
        // closed and sets it again.
        if (!std::exchange(m_isResultOnTop, false))
            return;
        if (isCard)
            showCard(id);
        else
            showEquipment(id);
    });
    if (m_drawn.size() == 1)
        p_summonViewControl->play1(m_drawn.front());
    else
        p_summonViewControl->play10(m_drawn);
    messages.AddObject(p_summonViewControl, {.x = kResultPos.x, .y = kResultPos.y, .hasEffect = false});
    m_isResultOnTop = true;
}

void SummonPanel::onTouchHandler(const engine::Touch& touch) {
    // A touch that begins on the result belongs to its items. A result must be open when this
    // runs, since p_summonViewControl is dereferenced.
    if (touch.phase != engine::TouchPhase::Began || touch.beganIn(*p_summonViewControl) ||
        !MessageBoxManager::instance().isSettled())
        return;
    onTouchStage();
    closeResult();
}

void SummonPanel::closeResult() {
    m_isResultOnTop = false;
    if (const Ref<SummonViewControl> result = std::exchange(p_summonViewControl, nullptr))
        result->dispose();
}

bool SummonPanel::hasDrawnCard() const {
    // closeResult leaves m_drawn alone, so the answer still holds after the result is closed; with
    // nothing drawn it is false.
    return std::ranges::any_of(
        m_drawn, [](const GoodsItemData& thing) { return CardInfoManager::IsRavikById(thing.imageId); });
}

void SummonPanel::showCard(const std::string& id) {
    const Ref<card::CardPanel> panel = Game::instance().getMenuAs<card::CardPanel>(MenuBtnEnum::CARD);
    panel->updateData(card::freshCard(id));
    // The panel is captured as a plain pointer, because a Ref inside its own onClose would keep it
    // alive.
    panel->onClose = whileAlive([this, panel = panel.get()] {
        m_isResultOnTop = p_summonViewControl != nullptr;
        MessageBoxManager::instance().RemoveObject(*panel);
        onCardPanelHide();
    });
    MessageBoxManager::instance().AddObject(panel);
    onCardPanelShow();
}

void SummonPanel::showEquipment(const std::string& id) {
    if (!m_equipment)
        m_equipment = make<EquipmentPopUps>(whileAlive([this] { onEquipmentClosed(); }));
    p_summonViewControl->setThingsAlpha(kCoveredAlpha);
    m_equipment->show(id);
}

void SummonPanel::onEquipmentClosed() {
    // The result may be gone by now, and then there is nothing to brighten or to touch.
    m_isResultOnTop = p_summonViewControl != nullptr;
    if (m_isResultOnTop)
        p_summonViewControl->setThingsAlpha(1);
}

} // namespace client::summon
