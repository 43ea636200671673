/*
 * Teaches card growth by hanging callbacks on the hooks of the page in view, each of which sets
 * the next mask, lock or talk. updateGuide finds the running step: levels start at once, while the
 * others first point at a tab and are armed by skipToPanel when that page opens. Within a page the
 * usual path is card slot, picker, start button, server reply and effect. m_picker and m_onPicked
 * are shared by all pickers and always refer to the one opened last. At its end, a level or star
 * lesson returns its page to Normal and clears its hooks.
 */
#include "client/managers/guide/panels/upgrade/StrongUpgradePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/Holes.h"
#include "client/net/Codes.h"
#include "client/subsys/selectCardPanel/CardItem.h"
#include "client/subsys/upgrade/UpgradePanel.h"
#include "client/utils/Hooks.h"

#include <string>
#include <utility>

namespace client::guide {

namespace {

using namespace GuideType;

constexpr engine::Rectangle kStarTab{165, 113, 160, 64};
constexpr engine::Rectangle kBreakTab{320, 113, 160, 64};
constexpr engine::Rectangle kCardSlot{215, 355, 212, 276};
constexpr engine::Rectangle kFeedSlot{30, 540, 120, 120};
constexpr engine::Rectangle kLevelStart{395, 775, 175, 80};
constexpr engine::Rectangle kStarStart{236, 786, 162, 66};
constexpr engine::Rectangle kSecondStarStart{242, 790, 162, 61};
constexpr engine::Rectangle kFirstBreakPoint{280, 700, 80, 80};
constexpr engine::Rectangle kUndo{240, 780, 165, 84};
constexpr engine::Rectangle kSouls{236, 642, 163, 145};
constexpr engine::Rectangle kWayToGet{190, 460, 180, 60};

constexpr double kMoment = 0.5;
constexpr double kAfterPicker = 0.7;
constexpr double kPause = 1;
constexpr double kLongPause = 1.5;
constexpr double kAfterStar = 2;
// The undone break counts as well, so the lesson is break, undo, break.
constexpr int kBreaksToLearn = 2;

} // namespace

void StrongUpgradePanel::onShow() {
    UpgradePanel::onShow();
    updateGuide();
}

void StrongUpgradePanel::skipToPanel(int index) {
    UpgradePanel::skipToPanel(index);
    const bool isOfBreaks = m_stepName == BREAK_OPERATE;
    // The exchange stands last so that the flag is set only when the right page opens. During
    // STARTUP_OPERATE, a visit to the break page returns before it, and the star page can still be
    // armed later.
    if (m_stepName.empty() || m_stepName == LEVEL_UP_OPERATE || index != (isOfBreaks ? kBreak : kStarup) ||
        std::exchange(m_hasArmedPage, true))
        return;
    p_script->removeMask();
    // The first hole is the same for all four lessons; the teach methods only prepare what happens
    // after the card slot is tapped.
    p_script->maskAfter(kMoment, kCardSlot);
    if (isOfBreaks)
        teachBreaks(shown<StrongBreakPanel>());
    else if (m_stepName == STARTUP_OPERATE)
        teachStars(shown<StrongStarupPanel>());
    else if (m_stepName == FRAG_OPERATION_2)
        teachSouls(shown<StrongStarupPanel>());
    else
        teachSecondStar(shown<StrongStarupPanel>());
}

void StrongUpgradePanel::updateGuide() {
    // If several steps are running, the one named first here wins.
    m_stepName =
        firstRunning({LEVEL_UP_OPERATE, STARTUP_OPERATE, BREAK_OPERATE, FRAG_OPERATION_2, FRAG_OPERATION_3});
    if (m_stepName == LEVEL_UP_OPERATE)
        teachLevels(shown<StrongLevelupPanel>());
    else if (!m_stepName.empty())
        p_script->maskAfter(kMoment, m_stepName == BREAK_OPERATE ? kBreakTab : kStarTab);
}

// All pickers of a page share one set of hooks. These call the guide of the picker that is open.
void StrongUpgradePanel::followPickers(TargetHooks& page) {
    // m_picker is read when the hook fires, so one set of hooks serves whichever picker is open.
    // An opening hook made by guidePicker must have run before, or the pointer is still empty.
    page.onSelectCardPanelShow = [this] { m_picker->onShow(); };
    page.onUpdateDataComplete = [this] { m_picker->onRowsBuilt(); };
    page.onItemSelectStateChange = [this](const selectCardPanel::CardItem& row) {
        m_picker->onRowChanged(row);
    };
    page.onSelectCardPanelHide = [this] { m_picker->onHide(); };
    page.onSelectCardPanelHideComplete = [this] { tell(m_onPicked); };
}

std::function<void()> StrongUpgradePanel::guidePicker(std::function<void()> onPicked) {
    // The guide is made once per opening hook and used again each time that picker opens. On the
    // level page, the target and the feed thus keep separate guides.
    return [this, picker = make<PickerGuide>(*p_script), onPicked = std::move(onPicked)] {
        m_picker = picker;
        m_onPicked = onPicked;
    };
}

void StrongUpgradePanel::pickTarget(TargetHooks& page, const upgrade::RoleTable& table,
                                    std::function<void()> onPicked) {
    // During the effect he could turn to another page, where the next hole would lie wrong.
    page.onRecorded = [this] { p_script->hold(); };
    followPickers(page);
    // The table is held by reference and checked only when the picker has closed, as the player
    // may leave without choosing. He is then sent back to the card slot.
    page.onSelectCard = guidePicker([this, &table, onPicked = std::move(onPicked)] {
        if (table.isEmpty())
            p_script->maskAfter(kAfterPicker, kCardSlot);
        else
            onPicked();
    });
}

// After a refusal, the box unlocks the screen as it closes, and the player may try again.
void StrongUpgradePanel::awaitServer() {
    p_script->removeMask();
    p_script->after(0, [this] { p_script->lock(); }); // Not now: the box just answered unlocks as it closes.
}

void StrongUpgradePanel::teachLevels(StrongLevelupPanel& page) {
    page.setNamespace(PageMode::Tutorial);
    p_script->lockFor(kMoment, [this] { p_script->talk("shenji", [this] { p_script->mask(kCardSlot); }); });
    pickTarget(page, page.roleTable(), [this] { p_script->maskAfter(kPause, kFeedSlot); });
    // If the chosen feed is not enough to start, the hole goes back to the feed slot, and the
    // picker can be opened again.
    page.onSelectHelpCard = guidePicker(
        [this, &page] { p_script->maskAfter(kLongPause, page.canStart() ? kLevelStart : kFeedSlot); });
    page.onLevelupStart = [this] { awaitServer(); };
    page.onLevelupComplete = [this, &page] {
        // Back to Normal first, so that later level-ups use the usual request and no longer carry
        // the guide step.
        page.setNamespace(PageMode::Normal);
        page.forgetHooks();
        // forgetHooks clears only the members of TargetHooks; the hooks that the page adds itself
        // are cleared by hand.
        page.onSelectHelpCard = page.onLevelupStart = page.onLevelupComplete = nullptr;
        p_script->lockFor(kLongPause, [this] {
            p_script->talk("shenji_max", [this] {
                GuideManager::instance().completeStep(LEVEL_UP_OPERATE);
                // Must follow completeStep, or firstRunning would find the level step again
                // instead of the next lesson.
                updateGuide();
            });
        });
    };
}

void StrongUpgradePanel::teachBreaks(StrongBreakPanel& page) {
    page.setNamespace(PageMode::Tutorial);
    pickTarget(page, page.roleTable(), [this, &page] { goOnBreaking(page, kAfterPicker); });
    page.onBreakStart = page.onUnbreakStart = [this] { awaitServer(); };
    // A break and an undo share one continuation, but only a break raises breakCount.
    page.onBreakComplete = page.onUnbreakComplete = [this, &page] { goOnBreaking(page, kPause); };
}

// Goes by what the card shows, so that an interrupted lesson can go on from there.
void StrongUpgradePanel::goOnBreaking(StrongBreakPanel& page, double seconds) {
    // In a fresh lesson, the first break gives count 1 with a break on the card, so the undo is
    // shown. After the undo the count is still 1 but the card has none, so the break point is
    // shown. The second break gives 2 and ends the lesson. A lesson resumed at 1 enters at
    // whichever of these states the card is in.
    if (page.breakCount >= kBreaksToLearn) {
        p_script->lockFor(kPause, [this] {
            p_script->talk("tupo_max", [] {
                GuideManager::instance().completeStep(BREAK_OPERATE);
                steps().onLineComplete();
            });
        });
    } else if (page.roleTable().cardInfo()->breaks.empty()) {
        p_script->maskAfter(seconds, kFirstBreakPoint);
    } else {
        p_script->lockFor(kPause, [this] { p_script->talk("chexiao", [this] { p_script->mask(kUndo); }); });
    }
}

void StrongUpgradePanel::teachStars(StrongStarupPanel& page) {
    page.setNamespace(PageMode::Tutorial);
    pickTarget(page, page.roleTable(), [this] { p_script->maskAfter(kAfterPicker, kStarStart); });
    page.onStarupStart = [this] { awaitServer(); };
    page.onStarupComplete = [this, &page] {
        // Done before the delay and the talk, so that nothing the player does on the page
        // afterwards counts as part of the lesson.
        endStarLesson(page);
        p_script->lockFor(kAfterStar, [this] {
            p_script->talk("jinjiewan", [this] {
                p_script->mask(holes::kHome);
                // StrongGuideWorldMapPanel looks for this step and points at its button.
                steps().openLine(DARK_FIGHT);
                GuideManager::instance().completeStep(STARTUP_OPERATE);
                steps().onLineComplete();
            });
        });
    };
}

void StrongUpgradePanel::teachSouls(StrongStarupPanel& page) {
    page.setNamespace(PageMode::Fragment);
    // No start button is shown in this lesson: it goes from the souls to the card panel and from
    // there to the place where they are found.
    pickTarget(page, page.roleTable(), [this] { p_script->maskAfter(kAfterPicker, kSouls); });
    page.onShowCardPanel = [this, &page] {
        // The link leads to a sweep only when the journey is cleared. Otherwise a tap opens the sea chart.
        const std::string& way = page.roleTable().cardInfo()->statusConfig->gettedWayId;
        // With the journey still open, the hole over the link remains, but the tap is caught and
        // leads to the world map instead.
        if (!CopyProgressManager::instance().isDone(way))
            p_script->catchTaps([] { Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP); });
        p_script->maskAfter(kAfterPicker, kWayToGet);
    };
}

void StrongUpgradePanel::teachSecondStar(StrongStarupPanel& page) {
    page.setNamespace(PageMode::Fragment);
    pickTarget(page, page.roleTable(), [this] { p_script->maskAfter(kAfterPicker, kSecondStarStart); });
    page.onStarupComplete = [this, &page] {
        endStarLesson(page);
        p_script->removeMask();
        // Reported before the menu changes, since the battle opened below takes the player away
        // from this panel.
        report(FRAG_OPERATION_3);
        p_script->lockFor(kAfterStar, [] {
            Game::instance().ChangeMenu(MenuBtnEnum::FIGHT, Value::list({journeys::kThird}));
        });
    };
}

void StrongUpgradePanel::endStarLesson(StrongStarupPanel& page) {
    // An empty name makes skipToPanel return early, so later tab changes set no more masks.
    m_stepName = {};
    page.setNamespace(PageMode::Normal);
    page.forgetHooks();
    // onShowCardPanel is not cleared here, because only teachSouls sets it and that lesson does
    // not end through this method.
    page.onStarupStart = page.onStarupComplete = nullptr;
}

} // namespace client::guide
