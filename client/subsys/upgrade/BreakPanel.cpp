/*
 * Shows a card's ten breaks on a ring and lets the player buy the next one or undo the newest.
 * Both follow one path: a touch, a price check, a question, a request, and a reply that changes
 * the card's record before the effects play. m_isAnimating is set when the request goes out and
 * cleared by a reply that isn't done or by the end of the effects, so only one request runs at a
 * time. Labels and points are drawn from the record and have to be refreshed after it changes.
 */
#include "client/subsys/upgrade/BreakPanel.h"

#include <algorithm>
#include <numbers>

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/BreakConfigManager.h"
#include "client/configs/CardExpConfig.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/CardModule.h"
#include "client/subsys/upgrade/Spending.h"
#include "client/utils/LanguageHelper.h"

namespace client::upgrade {

namespace {

constexpr engine::Point kRingCentre{260, 257};
constexpr double kRingRadius = 254;
// A tenth of a full turn, so ten points close the circle, with point 0 at the bottom and point 5
// at the top.
constexpr double kAngleStep = std::numbers::pi / 5;
constexpr engine::Rectangle kLevel{214, 460, 184, 38};
constexpr double kGlyphGap = -3;
constexpr engine::Point kUndoPos{240, 608};
constexpr engine::Point kUndoCostPos{240, 669};
constexpr double kUndoCostWidth = 139;
constexpr engine::Point kCountPos{22, 619};
constexpr double kCountWidth = 194;
constexpr engine::Rectangle kHint{400, 600, 200, 76};

// Rows are found by the number of breaks made before: the fourth break is priced by row 3, and
// undoing it reads row 3 again.
Ref<BreakConfigInfo> rowOf(const CardInfo& card, int breaksBefore) {
    return BreakConfigManager::instance().GetConfig(card.statusConfig->color, breaksBefore);
}

std::string levelText(const CardInfo& card) {
    return "<Lv>" + std::to_string(levelOf(card)) + "l" + std::to_string(card.lvLimit);
}

// Where the limit will stand in the label, once that shows the card as it is now.
engine::Point middleOfLimit(const CardInfo& card) {
    const auto widthOf = [](const std::string& text) {
        return make<TextureTextField>(kUpgrade.atlas(), "font/", text, kGlyphGap)->textWidth();
    };
    // This holds for a text centred in kLevel, whose last part is the limit. If the text is 100
    // wide and the limit 30, the text ends at 214 + 142 = 356, and the limit's middle is 15 to the
    // left, at 341.
    return {kLevel.x + (kLevel.width + widthOf(levelText(card)) - widthOf(std::to_string(card.lvLimit))) / 2,
            kLevel.y + kLevel.height / 2};
}

} // namespace

BreakPanel::BreakPanel() {
    for (int i = 0; i < std::ssize(m_points); ++i) {
        m_points[i] = add<BreakPoint>(onRing(kRingCentre, kRingRadius, kAngleStep * i));
        m_points[i]->setName("point" + std::to_string(i));
        m_points[i]->button().onClick(whileAlive([this] { pointTouchHandler(); }));
    }
    m_hint = add<BreakHintPoint>({});
    addGround(*this, kLevel, Ground::Hollow);
    m_level = add<TextureTextField>({kLevel.x, kLevel.y}, kUpgrade.atlas(), "font/", "", kGlyphGap);
    m_level->setName("level");
    m_level->setWidth(kLevel.width);
    m_level->setHeight(kLevel.height);
    m_count = add<NumberLabel>(kCountPos, kCountWidth, "BREAK_COUNT");
    addLabel(*this, kHint, LanguageHelper::T("BREAK_HINT"), outlined(19, ink::kName));
    addAction(kUndoPos, "undo_btn", "undo")->onClick(whileAlive([this] { unBreakHandler(); }));
    m_undoCost = add<NumberLabel>(kUndoCostPos, kUndoCostWidth, NumberLabel::Currency::Diamonds);
    m_undoCost->setName("cost");
}

// An override has to pass a reply to `done` in the end, as m_isAnimating stays set until one
// arrives.
void BreakPanel::breakServer(const std::string& cardId, OnReply done) {
    CardModule::instance().Break(cardId, std::move(done));
}

void BreakPanel::onSelectRoleCardConfirm(const Ref<CardInfo>& card) {
    p_roleTable->updateData(card);
    showLevel();
    updatePoints();
    showCounts();
}

int BreakPanel::breakCount() const {
    return target() ? static_cast<int>(target()->breaks.size()) : 0;
}

int BreakPanel::undoPrice() const {
    return breakCount() > 0 ? rowOf(*target(), breakCount() - 1)->cancelGoldPoint : 0;
}

// With three breaks made, points 0 to 2 show their levels and only point 3 can be touched. With
// ten, no point is next, so none can be touched. Without a target `made` is 0, which keeps the
// loop from reading its breaks.
void BreakPanel::updatePoints() {
    const int made = breakCount();
    for (int i = 0; i < std::ssize(m_points); ++i) {
        const bool isNext = target() && i == made;
        m_points[i]->setState(i < made ? target()->breaks[i]
                              : isNext ? BreakPoint::kNext
                                       : BreakPoint::kLater);
        m_points[i]->setTouchable(isNext);
    }
    m_hint->setVisible(!p_roleTable->isEmpty());
    // After the tenth break there is no point 10, so the hint stays on the last one.
    m_hint->setPosition(m_points[std::min<std::size_t>(made, m_points.size() - 1)]->position() +
                        BreakPoint::kMiddle);
}

void BreakPanel::showCounts() {
    m_count->setText(target() ? std::to_string(breakCount()) + "l" + std::to_string(m_points.size()) : "0");
    m_undoCost->setValue(undoPrice());
}

void BreakPanel::showLevel() {
    m_level->setText(target() ? levelText(*target()) : "");
}

void BreakPanel::pointTouchHandler() {
    if (m_isAnimating)
        return;
    const int price = rowOf(*target(), breakCount())->gamepoint;
    if (affordsCoins(price))
        say::ask(LanguageHelper::T2("BREAK_COST", price), whileAlive([this] { breakByCardInfo(); }));
}

void BreakPanel::breakByCardInfo() {
    // The question may have been open for a while, so the target is checked again. It is checked
    // first, so that a missing one doesn't leave the flag set.
    if (!target() || std::exchange(m_isAnimating, true))
        return;
    confirmBreak();
    // Holds the card itself and not the panel, so the record can be updated even if the panel has
    // gone. `show` relies on this having run, as it reads the new break from the record.
    auto settle = [card = target()](const Value& reply) { card->FormatBreakValue(reply["b"].toInt()); };
    auto show = whileAlive([this](const Value& reply) {
        if (!accept(reply))
            return;
        const int levels = breakCount() > 0 ? target()->breaks.back() : 1;
        const Burst rays{"break_point/innray-" + std::to_string(levels), "break_point/innray_image"};
        playEffects(breakCount() - 1, rays, [this] { breakCompleteHandler(); });
    });
    breakServer(target()->id, settling(settle, show));
}

void BreakPanel::unBreakHandler() {
    if (m_isAnimating || breakCount() == 0 || !affordsPaygold(undoPrice(), "NO_ENOUGH_GOLDGAME_POINT"))
        return;
    const CardInfo& card = *target();
    std::vector<std::string> questions;
    if (card.breaks.back() == BreakPoint::kBest)
        questions.push_back(LanguageHelper::T("BREAK_MAX_CANCEL"));
    // Asks when the level is above the limit that would remain: with a limit of 40 and a last
    // break of 3, level 38 asks and level 37 doesn't.
    if (levelOf(card) > card.lvLimit - card.breaks.back())
        questions.push_back(LanguageHelper::T("BREAK_CANCEL_TIPS_0"));
    questions.push_back(LanguageHelper::T2("BREAK_CANCEL_COST", undoPrice()));
    askToUndo(std::move(questions));
}

// Puts the questions one after the other, each confirmation passing on the rest, and sends the
// request once none is left.
void BreakPanel::askToUndo(std::vector<std::string> questions) {
    if (questions.empty())
        return unBreakByCardInfo();
    const std::vector<std::string> rest(questions.begin() + 1, questions.end());
    say::ask(questions.front(), whileAlive([this, rest] { askToUndo(rest); }));
}

void BreakPanel::unBreakByCardInfo() {
    if (!target() || std::exchange(m_isAnimating, true))
        return;
    confirmUnbreak();
    auto settle = [card = target()](const Value& reply) {
        card->FormatBreakValue(reply["b"].toInt());
        // Compared after FormatBreakValue, so that a level at or above the limit left by the undo
        // gets the experience listed for that limit.
        if (levelOf(*card) >= card->lvLimit)
            card->exp = CardExpConfig::instance().GetExpByLv(card->lvLimit, card->statusConfig->color);
    };
    auto show = whileAlive([this](const Value& reply) {
        if (!accept(reply))
            return;
        // The undone point goes dark before its effect, while a new break lights up only when the
        // effects end. The count now equals the index of the undone point.
        updatePoints();
        playEffects(breakCount(), {"break_point/cancel_break", "break_point/cancel_break"},
                    [this] { unbreakCompleteHandler(); });
    });
    CardModule::instance().UnBreak(target()->id, "point", settling(settle, show));
}

// A done reply keeps the flag set for the effects, which clear it; any other reply frees the panel
// for another try.
bool BreakPanel::accept(const Value& reply) {
    m_isAnimating = isDone(reply);
    return succeeded(reply);
}

void BreakPanel::playEffects(int point, const Burst& burst, std::function<void()> onDone) {
    SoundManager::instance().stream("texture/upgrade/music/break.mp3");
    showCounts();
    playBurst(*this, burst,
              m_points[std::clamp<int>(point, 0, m_points.size() - 1)]->position() + BreakPoint::kMiddle);
    // playBurst also calls back when the particles can't be had, so the flag can't stay set for
    // lack of a picture. It is cleared before onDone, which therefore finds the panel idle.
    playBurst(*this, kStarLight, middleOfLimit(*target()), [this, onDone = std::move(onDone)] {
        showLevel();
        updatePoints();
        m_isAnimating = false;
        onDone();
    });
}

} // namespace client::upgrade
