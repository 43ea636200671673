#pragma once

#include "client/Basics.h"
#include "client/PanelInfo.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace client {

namespace guide {
class GuideControlHelper;
class GuideDataSaveHelper;
class GuideStateHelper;
class LessonRescue;
} // namespace guide

// The tutorial's one door: which step runs and which follows it, and which screens are still closed.
class GuideManager {
public:
    static GuideManager& instance();
    GuideManager();
    virtual ~GuideManager();

    virtual bool isUpdateData() const {
        return m_isUpdateData;
    }                             // The data is loaded; without it, the tutorial changes nothing.
    bool isWeakGuiding() const;   // The player may get hints.
    bool isStrongGuiding() const; // A lesson leads the player step by step.
    virtual IPanelChangeControl* getPanelChange(
        std::string_view key) const; // Null for a screen without a gate.

    // After the login: loads its data, and names the step that must run now, if there is one.
    void updateData(std::function<void()> onComplete = {});
    std::string getFirstStrongStepName() const;

    bool isStepRunningByStepName(std::string_view stepName) const;
    // Opens the step's screen. Throws for a step of a closed line, and for one that is only a hint.
    void runStep(std::string_view stepName);
    void completeStep(std::string_view stepName); // Runs the next one. Throws unless it is running.

    guide::GuideControlHelper& controlHelper() const { return *m_controls; }
    guide::GuideStateHelper& stateHelper() const { return *m_states; }
    guide::GuideDataSaveHelper& saveHelper() const { return *m_saves; }

private:
    Ref<guide::GuideControlHelper> m_controls;
    Ref<guide::GuideStateHelper> m_states;
    Ref<guide::GuideDataSaveHelper> m_saves;
    Ref<guide::LessonRescue> m_rescue;
    std::map<std::string_view, std::unique_ptr<IPanelChangeControl>> m_gates;
    Value m_serverSteps;
    bool m_isForcedOff = true; // Until the server has said otherwise.
    bool m_isUpdateData = false;
};

} // namespace client
