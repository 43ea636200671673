/*
 * Merges the device's and the server's step states at login into one table and answers all
 * questions about steps and lines from it. A line has no state of its own: its last step tells
 * whether it is complete, and any step with a state other than lock makes it open. After the
 * merge, applyRules adjusts the table by level, opens the next line of the chain and subscribes to
 * experience, finished journeys and panel changes. These events open further lines and let the
 * prompts look again.
 */
#include "client/managers/guide/core/GuideStateHelper.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/NotificationEvent.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/data/UserInfo.h"

#include <algorithm>
#include <span>
#include <vector>

namespace client::guide {

namespace {

using namespace GuideType;

using Line = std::vector<std::string_view>;
// The order within a line matters: the running step is the one after the last completed step, and
// only the last step completes the line.
const Line kLines[] = {
    {ROLL_OPERATE, COPY_OPERATE, LEVEL_UP_OPERATE, BREAK_OPERATE, COPY_OPERATE_2, SUMMON_OPERATE,
     TEAM_TEAM_OPERATE},
    {REFINE_MEETING_OPERATE, STARTUP_OPERATE},
    {DARK_FIGHT, Use_EQUIP},
    {FRAG_OPERATION_1, FRAG_OPERATION_2, FRAG_OPERATION_3},
    {VIP},
    {JYCOPY},
    {PRISONESCAPE_OPERATE, TRAIN_OPERATE},
    {SKYARENA_OPERATE, TITLE_OPERATE},
    {BOSS_FIGHT_OPERATE, MYSTERY_SHOP_OPERATE},
    {TRADE_OPERATION},
    {VIP_GIFT_OPERATION},
};
constexpr std::string_view kStrongLines[] = {ROLL_OPERATE, REFINE_MEETING_OPERATE, DARK_FIGHT, VIP, JYCOPY};
// The names stand for whole lines: REFINE_MEETING_OPERATE falls due when TEAM_TEAM_OPERATE, the
// last step of the ROLL_OPERATE line, is complete.
constexpr std::string_view kChain[] = {ROLL_OPERATE, REFINE_MEETING_OPERATE, DARK_FIGHT,
                                       VIP}; // Each line opens the next.

struct Threshold {
    int level;
    std::string_view step;
    std::string_view words;
    std::string_view screen;
};
// The screen is where a "yes" to the prompt leads, and the words are both its text key and its
// identity in the queue.
constexpr Threshold kThresholds[] = {
    {10, PRISONESCAPE_OPERATE, "GUIDE_STATE_PRISON", MenuBtnEnum::PRISON_ESCAPE},
    {15, SKYARENA_OPERATE, "GUIDE_STATE_SKY", MenuBtnEnum::SKY_ARENA},
    {18, BOSS_FIGHT_OPERATE, "GUIDE_STATE_BOSS", MenuBtnEnum::ACTIVITY},
    {25, TRADE_OPERATION, "GUIDE_STATE_TRADE", MenuBtnEnum::TRADE},
};

// Empty for a key that is no step.
std::span<const std::string_view> lineOf(std::string_view step) {
    for (const Line& line : kLines) {
        if (std::ranges::count(line, step) > 0)
            return line;
    }
    return {};
}

} // namespace

void GuideStateHelper::updateData(const Value& clientObject, const Value& serverObject) {
    // Starting from an empty table keeps states of an earlier login from leaking into this one.
    stepsStateHash = Value::object();
    // The server comes second, so its state replaces the device's for the same key.
    for (const Value* states : {&clientObject, &serverObject}) {
        for (const auto& [key, state] : states->entries())
            stepsStateHash.set(key, state.toText());
    }
    // This has to follow the merge, or the server's state would undo the skip. The entry
    // "skipped:X" completes X.
    for (const auto& [key, state] : clientObject.entries()) {
        if (key.starts_with(kSkipped))
            stepsStateHash.set(key.substr(kSkipped.size()), SERVER_LINE_COMPLETE);
    }
    if (isStepRunning(ROLL_OPERATE)) // It ended with the character's creation, and has no screen to open.
        stepsStateHash.set(ROLL_OPERATE, SERVER_LINE_COMPLETE);
    applyRules();
}

std::string GuideStateHelper::getStepStateByStepName(std::string_view key) const {
    return stepsStateHash[key].toText();
}

bool GuideStateHelper::getIsStepComplete(std::string_view key) const {
    return getStepStateByStepName(key) == SERVER_LINE_COMPLETE;
}

// Only the last step is asked, so a line counts as complete even if an earlier step has no state.
bool GuideStateHelper::getIsLineStepComplete(std::string_view key) const {
    const auto line = lineOf(key);
    return getIsStepComplete(line.empty() ? key : line.back());
}

// A completed step counts as open too, so this really tells whether the line has begun. A key in
// no line gives false.
bool GuideStateHelper::getIsLineStepOpen(std::string_view stepName) const {
    return std::ranges::any_of(lineOf(stepName), [this](std::string_view step) {
        const std::string state = getStepStateByStepName(step);
        return !state.empty() && state != SERVER_LINE_LOCK;
    });
}

std::string_view GuideStateHelper::getLineStateByStepName(std::string_view stepName) const {
    // Completeness is tested first because a completed line would also pass as open.
    if (getIsLineStepComplete(stepName))
        return SERVER_LINE_COMPLETE;
    return getIsLineStepOpen(stepName) ? SERVER_LINE_OPEN : SERVER_LINE_LOCK;
}

std::string_view GuideStateHelper::getLineRunningStepByStepName(std::string_view stepName) const {
    const auto line = lineOf(stepName);
    // Walking from the end lets the furthest progress win. If only FRAG_OPERATION_1 is complete,
    // the two later steps are passed over and FRAG_OPERATION_2 is returned; if the last step is
    // complete, the result is empty.
    for (std::size_t i = line.size(); i-- > 0;) {
        if (getStepStateByStepName(line[i]) == SERVER_LINE_OPEN)
            return line[i];
        if (getIsStepComplete(line[i]))
            return i + 1 < line.size() ? line[i + 1] : "";
    }
    return {};
}

bool GuideStateHelper::isStepRunning(std::string_view stepName) const {
    return !stepName.empty() && getLineRunningStepByStepName(stepName) == stepName;
}

bool GuideStateHelper::isStrongLineOpen() const {
    return std::ranges::any_of(kStrongLines, [this](std::string_view step) {
        return getLineStateByStepName(step) == SERVER_LINE_OPEN;
    });
}

void GuideStateHelper::openLine(std::string_view firstStep) {
    if (!getIsLineStepOpen(firstStep))
        stepsStateHash.set(firstStep, SERVER_LINE_OPEN);
}

void GuideStateHelper::openDueLine() {
    if (const std::string_view due = nextChainedLine(); !due.empty()) {
        openLine(due);
        m_prompts->look();
    }
}

// The first step of the line that is due because the one before it has ended; empty when none is.
std::string_view GuideStateHelper::nextChainedLine() const {
    // The first gap in the chain is returned, so one call of openDueLine opens at most one line.
    for (std::size_t i = 1; i < std::size(kChain); ++i) {
        if (getIsLineStepComplete(kChain[i - 1]) && !getIsLineStepOpen(kChain[i]))
            return kChain[i];
    }
    return {};
}

void GuideStateHelper::applyRules() {
    // Thresholds already reached at login are completed without a prompt. For level 16 these are
    // 10 and 15; with PRISONESCAPE_OPERATE complete, TRAIN_OPERATE becomes the running step of its
    // line if it has no state yet.
    for (const Threshold& threshold : kThresholds) {
        if (UserInfoManager::s_user()->level() >= threshold.level)
            stepsStateHash.set(threshold.step, SERVER_LINE_COMPLETE);
    }
    openDueLine();
    NotificationManager& notices = NotificationManager::instance();
    notices.on(NotificationEvent::USER_INFO_EXP,
               whileAlive([this](const engine::Event& event) { onExperience(event.value()); }));
    notices.on(NotificationEvent::COPY_COMPLETE,
               whileAlive([this](const engine::Event& event) { onCopyComplete(event.value().toText()); }));
    Game::instance().on(GameEvent::PANEL_CHANGED_END, whileAlive([this] { m_prompts->look(); }));
}

void GuideStateHelper::onExperience(const Value& change) {
    const int before = UserInfo::GetLvByExpValue(change["oldValue"].toInt());
    const int now = UserInfo::GetLvByExpValue(change["newValue"].toInt());
    for (const Threshold& threshold : kThresholds) {
        // Only thresholds crossed by this gain count: going from level 9 to 16 opens those of 10
        // and 15, but not 18. A gain within level 10 opens nothing, as 10 is not above the level
        // before.
        if (threshold.level <= before || threshold.level > now || getIsStepComplete(threshold.step))
            continue;
        m_prompts->add(threshold.words, threshold.screen);
        stepsStateHash.set(threshold.step, SERVER_LINE_OPEN);
    }
    m_prompts->look();
}

void GuideStateHelper::onCopyComplete(std::string_view copy) {
    // A second way to VIP besides the chain; it needs the whole FRAG_OPERATION line finished, not
    // just its first step.
    if (copy == journeys::kFifth && getIsLineStepComplete(FRAG_OPERATION_1) && !getIsLineStepOpen(VIP)) {
        openLine(VIP);
        m_prompts->look();
    }
}

} // namespace client::guide
