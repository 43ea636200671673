/*
 * Guides the player over the sea chart to the journey, button or menu that the running step calls
 * for. onShow picks the step and either leaves at once, marks a single button, or keeps the step
 * in m_stepName and points at a journey. For a kept step, addSelectPanel and pointInPopUp carry
 * the lesson into the pop-up, and for FRAG_OPERATION_2 it goes on through the sweep panel to the
 * upgrade menu. With no step kept, the pop-up opens as usual.
 */
#include "client/managers/guide/panels/worldMap/StrongGuideWorldMapPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/subsys/worldMap/WorldMap.h"
#include "client/subsys/worldMap/WorldMapBtn.h"
#include "client/subsys/worldMap/WorldMapSelectPanel.h"

namespace client::guide {

namespace {

using namespace GuideType;

constexpr engine::Rectangle kChallenge{123, 610, 154, 87};
constexpr engine::Rectangle kSweep{347, 610, 154, 87};
constexpr engine::Rectangle kEliteSwitch{20, 226, 350, 96};
constexpr engine::Rectangle kStartSweep{267, 598, 135, 60};
constexpr engine::Rectangle kShopMenu{531, 847, 113, 117};
constexpr double kJourneyPadding = 20;
constexpr double kTabPadding = 5;
constexpr double kMoment = 0.5;
constexpr double kPause = 1;

} // namespace

void StrongGuideWorldMapPanel::onShow() {
    WorldMapPanel::onShow();
    const std::string_view step = firstRunning({COPY_OPERATE, COPY_OPERATE_2, REFINE_MEETING_OPERATE,
                                                DARK_FIGHT, FRAG_OPERATION_1, FRAG_OPERATION_2, VIP});
    if (step == REFINE_MEETING_OPERATE)
        return Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    if (step == DARK_FIGHT)
        return m_script->maskAround(*p_turnDarkBtn, kTabPadding);
    if (step == VIP)
        return m_script->mask(kShopMenu);
    m_stepName = step;
    // If the first journey is already on record, a tap on the chart itself opens the prologue.
    // Otherwise the pop-up opens first, and addSelectPanel catches the tap there.
    if (step == COPY_OPERATE && CopyProgressManager::instance().fileRecord().has(journeys::kFirst))
        leadToPrologue();
    // Must be set before the sweep panel is made, because onWipePanelShow casts to this type
    // without a check.
    if (step == FRAG_OPERATION_2)
        p_wipePanelClass = [] { return make<StrongGuideWipePanel>(); };
    // The index counts buttons on the chart: 1 for COPY_OPERATE_2, 2 for FRAG_OPERATION_1, and 0
    // for COPY_OPERATE and FRAG_OPERATION_2.
    if (!step.empty())
        pointAtJourney(step == COPY_OPERATE_2 ? 1 : step == FRAG_OPERATION_1 ? 2 : 0);
}

void StrongGuideWorldMapPanel::scrollToPage(int, int verticalPage, double seconds) {
    // The horizontal page is dropped, so a call for page 3 still shows page 0, the one where
    // pointAtJourney looks for its button.
    WorldMapPanel::scrollToPage(0, verticalPage, seconds);
}

void StrongGuideWorldMapPanel::addSelectPanel() {
    if (m_stepName.empty())
        return WorldMapPanel::addSelectPanel();
    m_script->removeMask();
    m_script->lock();
    // The hole waits until the pop-up has finished opening and half a second more; until then the
    // lock keeps taps away from moving buttons.
    auto onGrown = m_script->whileAlive([this] { m_script->lockFor(kMoment, [this] { pointInPopUp(); }); });
    MessageBoxManager::instance().AddObject(p_selectPanel, {.onDone = onGrown});
    if (m_stepName == COPY_OPERATE)
        leadToPrologue();
}

void StrongGuideWorldMapPanel::onShowWipeFromSelect(const std::string& id, const std::string& type) {
    WorldMapPanel::onShowWipeFromSelect(id, type);
    m_script->removeMask();
    // Stays locked until onWipePanelShow sets the hole for the start button.
    if (m_stepName == FRAG_OPERATION_2)
        m_script->lock();
}

void StrongGuideWorldMapPanel::onChallenge(const std::string& id) {
    m_script->removeMask();
    WorldMapPanel::onChallenge(id);
}

void StrongGuideWorldMapPanel::onWipePanelShow() {
    if (m_stepName != FRAG_OPERATION_2)
        return;
    static_cast<StrongGuideWipePanel&>(*p_wipePanel).onWipeFinish =
        m_script->whileAlive([this] { endSweepLesson(); });
    m_script->maskAfter(kPause, kStartSweep);
}

void StrongGuideWorldMapPanel::pointAtJourney(std::size_t index) {
    const auto& page = static_cast<worldMap::WorldMap&>(*p_chapterMaps->findPage(0));
    // at() throws if the chart has fewer buttons than the index needs.
    m_script->maskAround(page.btnList.at(index)->main(), kJourneyPadding);
}

// The prologue has no place on the chart: it stands in for the first journey.
void StrongGuideWorldMapPanel::leadToPrologue() {
    m_script->catchTaps(
        [] { Game::instance().ChangeMenu(MenuBtnEnum::FIGHT, Value::list({journeys::kPrologue})); });
}

void StrongGuideWorldMapPanel::pointInPopUp() {
    if (m_stepName != FRAG_OPERATION_2)
        return m_script->mask(kChallenge);
    // Only a normal journey can be swept.
    const bool isNormal =
        CopyConfigManager::instance().getBattleInfoByID(p_selectPanel->currentId())->isNormal();
    // Switching the type runs this method again, so the hole moves from the elite switch to the
    // sweep button once a normal journey is selected.
    p_selectPanel->onTypeChange = m_script->whileAlive([this] { pointInPopUp(); });
    m_script->mask(isNormal ? kSweep : kEliteSwitch);
}

void StrongGuideWorldMapPanel::endSweepLesson() {
    m_script->removeMask();
    // The step is closed before the talk, so the upgrade menu opened after it no longer depends on
    // this lesson.
    reportThenComplete(FRAG_OPERATION_2);
    m_script->lockFor(kPause, [this] {
        m_script->talk("suipian", [] { Game::instance().ChangeMenu(MenuBtnEnum::UPGRADE); });
    });
}

} // namespace client::guide
