#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/PanelInfo.h"

namespace client {

// What others ask of the tutorial. There is none yet: nothing is gated, and every screen is the plain one.
class GuideManager {
public:
    static GuideManager& instance();
    virtual ~GuideManager() = default;

    virtual bool isUpdateData() const { return false; } // Its data is loaded; before that it has no say.
    virtual bool isWeakGuiding() const { return false; }
    virtual bool isStrongGuiding() const { return false; }
    virtual IPanelChangeControl* getPanelChange(std::string_view) const { return nullptr; } // A key's gate.

    // After the login: loads its data, and names the step that must run now, if there is one.
    virtual void updateData(std::function<void()> done) { done(); }
    virtual std::string getFirstStrongStepName() const { return {}; }
    virtual void runStep(std::string_view) {}
};

} // namespace client
