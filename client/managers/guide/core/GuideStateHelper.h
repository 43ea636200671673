#pragma once

#include "client/managers/guide/core/LinePrompts.h"
#include "client/managers/guide/data/GuideType.h"
#include "engine/base/Living.h"

#include <string>
#include <string_view>

namespace client::guide {

// How far the player has come: a state for each step, and from these the state of each line of steps.
// Only "complete" is stored; what is open is worked out again at every login.
class GuideStateHelper final : public engine::Living {
public:
    static constexpr std::string_view SERVER_LINE_LOCK = "0";
    static constexpr std::string_view SERVER_LINE_OPEN = "1";
    static constexpr std::string_view SERVER_LINE_COMPLETE = "-1";
    // Before a step's name, on the device: the player has skipped it, and the server refuses to record that.
    static constexpr std::string_view kSkipped = "skipped:";

    // At the login. The server's states win over the device's, but for what was skipped.
    void updateData(const Value& clientObject, const Value& serverObject);

    std::string getStepStateByStepName(std::string_view key) const; // Empty when it has none.
    bool getIsStepComplete(std::string_view key) const;
    bool getIsLineStepComplete(std::string_view key) const; // A key in no line is a line by itself.
    bool getIsLineStepOpen(std::string_view stepName) const;
    std::string_view getLineStateByStepName(std::string_view stepName) const;
    std::string_view getLineRunningStepByStepName(std::string_view stepName) const;
    bool isStepRunning(std::string_view stepName) const;
    bool isStrongLineOpen() const;

    void openLine(std::string_view firstStep); // For this run; a line that has begun stays as it is.
    void openDueLine(); // The one that is due because the line before it has ended, if there is one.
    void onLineComplete() { m_prompts->look(); }

    Value stepsStateHash = Value::object();

private:
    std::string_view nextChainedLine() const;
    void applyRules();
    void onExperience(const Value& change);
    void onCopyComplete(std::string_view copy);

    Ref<LinePrompts> m_prompts = make<LinePrompts>();
};

} // namespace client::guide
