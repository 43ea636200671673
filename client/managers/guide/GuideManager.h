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
    // The same in an unplanned way: the next step, or the next line, begins wherever the player goes.
    void endStep(std::string_view stepName);

    // The server has recorded a step, so it can't be done again. Usually its lesson completes it a little
    // later; if the player is taken to another screen before that, it is complete all the same.
    void onRecorded(std::string_view stepName);
    void onScreenLeft();

    guide::GuideControlHelper& controlHelper() const { return *m_controls; }
    guide::GuideStateHelper& stateHelper() const { return *m_states; }
    guide::GuideDataSaveHelper& saveHelper() const { return *m_saves; }
    guide::LessonRescue& rescue() const { return *m_rescue; }

private:
    void markComplete(std::string_view stepName);

    Ref<guide::GuideControlHelper> m_controls;
    Ref<guide::GuideStateHelper> m_states;
    Ref<guide::GuideDataSaveHelper> m_saves;
    Ref<guide::LessonRescue> m_rescue; // Once the data is loaded.
    std::map<std::string_view, std::unique_ptr<IPanelChangeControl>> m_gates;
    Value m_serverSteps;
    std::string m_recordedStep;
    bool m_isForcedOff = true; // Until the server has said otherwise.
    bool m_isUpdateData = false;
};

} // namespace client
