/*
 * Short forms over GuideManager and its helpers, for asking which step runs and for recording that
 * one is done. Recording can go to the device, to the server, or to both; only reportThenComplete
 * waits for the server's reply before it ends the step.
 */
#include "client/managers/guide/core/Steps.h"

#include "client/managers/guide/core/GuideDataSaveHelper.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/net/Codes.h"
#include "client/utils/Hooks.h"

#include <algorithm>

namespace client::guide {

GuideStateHelper& steps() {
    return GuideManager::instance().stateHelper();
}

bool isRunning(std::string_view step) {
    return GuideManager::instance().isStepRunningByStepName(step);
}

std::string_view firstRunning(std::initializer_list<std::string_view> candidates) {
    const auto found = std::ranges::find_if(candidates, isRunning);
    return found == candidates.end() ? "" : *found;
}

std::string_view runningLesson() {
    using namespace GuideType;
    // The order decides which step is returned when several lines are running; naming a line's
    // first step stands for the whole line.
    for (std::string_view line :
         {ROLL_OPERATE, REFINE_MEETING_OPERATE, DARK_FIGHT, FRAG_OPERATION_1, VIP, JYCOPY}) {
        if (const std::string_view step = steps().getLineRunningStepByStepName(line); !step.empty())
            return step;
    }
    return {};
}

// A line that has ended still counts as open, so a step without a completed state in it remains
// due.
bool isHintDue(std::string_view step) {
    return !steps().getIsStepComplete(step) && steps().getIsLineStepOpen(step);
}

void markSeen(std::string_view key) {
    GuideManager::instance().saveHelper().saveClientRunningStep(key, kComplete);
}

void report(std::string_view key) {
    // The device is written first, so the mark holds whatever becomes of the request.
    markSeen(key);
    GuideBattleModule::instance().SaveStep(key, kComplete, {});
}

void reportThenComplete(std::string_view step, std::function<void()> onAnswer) {
    // The lambda keeps only a view of the step's name, so the text must outlive the request; the
    // GuideType constants do.
    auto end = [step, onAnswer = std::move(onAnswer)](const Value& reply) {
        // The step may have ended while the request was under way, so it is checked again before
        // it is completed.
        if (isDone(reply) && isRunning(step))
            GuideManager::instance().completeStep(step);
        tell(onAnswer);
    };
    GuideBattleModule::instance().SaveStep(step, kComplete, std::move(end));
}

} // namespace client::guide
