/*
 * Drives the tutorial as chains of named steps whose running state lives in the state helper's
 * `stepsStateHash`. The "U_SetUser" message delivers the server's steps, and `updateData` hands
 * them to the state helper together with those the client has saved, then loads the assets. After
 * that `runStep` opens a step. `completeStep` closes it and runs its successor from the table,
 * while `endStep` closes it and leaves the choice to the state helper. `onRecorded` and
 * `onScreenLeft` work as a pair that ends a recorded step when its screen is left early.
 */
#include "client/managers/guide/GuideManager.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/GuideDataSaveHelper.h"
#include "client/managers/guide/core/GuideStateHelper.h"
#include "client/managers/guide/core/LessonRescue.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panelChange/StatePanelChangeControl.h"
#include "client/net/MessageBroadcaster.h"
#include "client/utils/Hooks.h"
#include "engine/base/Run.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace client {

namespace {

using namespace guide;
using namespace GuideType;

// Inclusive: a player of level 30 still gets hints, one of level 31 doesn't.
constexpr int kLastGuidedLevel = 30;

// An empty `nextStepName` ends the chain, an empty `panelType` runs the step on whatever screen is
// open, and an empty `saveClientStepName` means that completing it saves nothing through
// `m_saves`.
struct GuideStrongStepData {
    std::string_view stepName;
    std::string_view nextStepName = {};
    std::string_view panelType = {};
    std::string_view saveClientStepName = {};
};
// Running or completing a step needs an entry here, because `strongStep` throws for other names.
// For example, COPY_OPERATE opens MAIN, is saved under its own name when complete, and is followed
// by LEVEL_UP_OPERATE.
constexpr GuideStrongStepData kSteps[] = {
    {ROLL_OPERATE, COPY_OPERATE},
    {COPY_OPERATE, LEVEL_UP_OPERATE, MenuBtnEnum::MAIN, COPY_OPERATE},
    {LEVEL_UP_OPERATE, BREAK_OPERATE, MenuBtnEnum::MAIN},
    {BREAK_OPERATE, COPY_OPERATE_2, MenuBtnEnum::UPGRADE},
    {COPY_OPERATE_2, SUMMON_OPERATE, MenuBtnEnum::MAIN, COPY_OPERATE_2},
    {SUMMON_OPERATE, TEAM_TEAM_OPERATE, MenuBtnEnum::MAIN},
    {TEAM_TEAM_OPERATE, {}, MenuBtnEnum::MAIN},
    {REFINE_MEETING_OPERATE, STARTUP_OPERATE, MenuBtnEnum::MAIN},
    {STARTUP_OPERATE, {}, MenuBtnEnum::MAIN},
    {DARK_FIGHT, Use_EQUIP, MenuBtnEnum::MAIN},
    {Use_EQUIP},
    {FRAG_OPERATION_1, FRAG_OPERATION_2},
    {FRAG_OPERATION_2, FRAG_OPERATION_3},
    {FRAG_OPERATION_3},
    {JYCOPY, {}, MenuBtnEnum::FIGHT},
    {VIP, {}, MenuBtnEnum::SHOP},
};

struct Gate {
    std::string_view screen;
    std::string_view step;
    std::string_view tip;
};
// The screens are used as `string_view` keys of `m_gates`, which doesn't own their text, so they
// must be constants that outlive the manager.
constexpr Gate kGates[] = {
    {MenuBtnEnum::REFINE_MEETING, REFINE_MEETING_OPERATE, "GUIDEMAN_REIFNE"},
    {MenuBtnEnum::PRISON_ESCAPE, PRISONESCAPE_OPERATE, "GUIDEMAN_PRISON"},
    {MenuBtnEnum::SKY_ARENA, SKYARENA_OPERATE, "GUIDEMAN_SKY"},
    {MenuBtnEnum::TITLE, TITLE_OPERATE, "GUIDEMAN_TITLE"},
    {MenuBtnEnum::BOSS_FIGHT, BOSS_FIGHT_OPERATE, "GUIDEMAN_BOSS"},
    {MenuBtnEnum::TRADE, TRADE_OPERATION, "GUIDEMAN_TRADE"},
};

const GuideStrongStepData& strongStep(std::string_view name) {
    const auto found = std::ranges::find(kSteps, name, &GuideStrongStepData::stepName);
    if (found == std::end(kSteps))
        throw std::logic_error("不存在名为" + std::string(name) + "的引导步骤");
    return *found;
}

} // namespace

GuideManager& GuideManager::instance() {
    return engine::service<GuideManager>();
}

GuideManager::GuideManager()
    : m_controls(make<GuideControlHelper>()),
      m_states(make<GuideStateHelper>()),
      m_saves(make<GuideDataSaveHelper>(m_states)) {
    for (const Gate& gate : kGates)
        m_gates[gate.screen] = std::make_unique<StatePanelChangeControl>(gate.step, gate.tip);
    // The manager has no `whileAlive` of its own, so the listener is tied to the life of
    // `m_states`.
    MessageBroadcaster::addNetMsgListener("U_SetUser",
                                          m_states->whileAlive([this](const NetInfoBase& message) {
                                              // A message whose first parameter isn't an object
                                              // changes neither the steps nor the switch.
                                              if (!message.params()[0].isObject())
                                                  return;
                                              m_serverSteps = message.params()[1];
                                              m_isForcedOff = message.params()[2].isTrue();
                                          }));
}

// Defined here because the header only declares the helper types, which are complete in this file.
GuideManager::~GuideManager() = default;

bool GuideManager::isWeakGuiding() const {
    return !m_isForcedOff && UserInfoManager::s_user() &&
           UserInfoManager::s_user()->level() <= kLastGuidedLevel;
}

bool GuideManager::isStrongGuiding() const {
    return m_states->isStrongLineOpen();
}

IPanelChangeControl* GuideManager::getPanelChange(std::string_view key) const {
    const auto found = m_gates.find(key);
    return found == m_gates.end() ? nullptr : found->second.get();
}

void GuideManager::updateData(std::function<void()> onComplete) {
    // Until the first call `getPanelChange` gives null for FORMATION. Each later call destroys the
    // former gate and puts a new one in its place.
    m_gates[MenuBtnEnum::FORMATION] =
        std::make_unique<TeamPanelChangeControl>(Use_EQUIP, "GUIDEMAN_OPEN_FORMTION");
    // The order matters: the state helper needs the saved steps, and `m_isUpdateData` and
    // `m_rescue` are set before `onComplete`, which may rely on both.
    m_saves->updateData([this, onComplete = std::move(onComplete)] {
        m_states->updateData(m_saves->clientRunningSteps(), m_serverSteps);
        m_controls->loadGuideAssets([this, onComplete] {
            m_isUpdateData = true;
            m_rescue = make<LessonRescue>();
            tell(onComplete);
        });
    });
}

std::string GuideManager::getFirstStrongStepName() const {
    // The line that holds ROLL_OPERATE comes first; the one with REFINE_MEETING_OPERATE is asked
    // only if nothing runs there. The result is empty if neither has a running step.
    const std::string_view step = m_states->getLineRunningStepByStepName(ROLL_OPERATE);
    return std::string(step.empty() ? m_states->getLineRunningStepByStepName(REFINE_MEETING_OPERATE) : step);
}

bool GuideManager::isStepRunningByStepName(std::string_view stepName) const {
    return m_states->isStepRunning(stepName);
}

void GuideManager::runStep(std::string_view stepName) {
    if (!m_states->getIsLineStepOpen(stepName))
        throw std::logic_error(std::string(stepName) + "还没有开锁！");
    // Looked up before the state changes, so an unknown name throws and leaves nothing half done.
    const GuideStrongStepData& step = strongStep(stepName);
    m_states->stepsStateHash.set(stepName,
                                 GuideStateHelper::SERVER_LINE_OPEN); // Before `ChangeMenu`, which reads it.
    if (!step.panelType.empty() && Game::instance().getCurrentPanelType() != step.panelType)
        Game::instance().ChangeMenu(step.panelType);
}

// The step is already marked complete when the next one starts, and stays so if `runStep` throws.
void GuideManager::completeStep(std::string_view stepName) {
    markComplete(stepName);
    if (const std::string_view next = strongStep(stepName).nextStepName; !next.empty())
        runStep(next);
}

void GuideManager::endStep(std::string_view stepName) {
    markComplete(stepName);
    // A due line is opened before the check, so `onLineComplete` is called only if no strong line
    // is open even then.
    m_states->openDueLine();
    if (!isStrongGuiding())
        m_states->onLineComplete();
}

void GuideManager::onRecorded(std::string_view stepName) {
    if (isStepRunningByStepName(stepName)) // Else it is a detail of a step.
        m_recordedStep = stepName;
}

void GuideManager::onScreenLeft() {
    // The name is cleared before `endStep`, so one record can't end a step twice. If the lesson
    // has completed the step meanwhile, it no longer runs and nothing happens.
    if (const std::string step = std::exchange(m_recordedStep, {}); isStepRunningByStepName(step))
        endStep(step);
}

void GuideManager::markComplete(std::string_view stepName) {
    if (!isStepRunningByStepName(stepName))
        throw std::logic_error(std::string(stepName) + "没有正在执行");
    // The lookup also throws for a step without a table entry, before anything is saved or marked.
    if (const std::string_view key = strongStep(stepName).saveClientStepName; !key.empty())
        m_saves->saveClientRunningStep(key, GuideStateHelper::SERVER_LINE_COMPLETE);
    m_states->stepsStateHash.set(stepName, GuideStateHelper::SERVER_LINE_COMPLETE);
}

} // namespace client
