#pragma once

#include <functional>

#include "engine/base/Ref.h"

namespace client {

class PanelBase_SL;

// May refuse a change of screen; then it tells the player why itself.
class IPanelChangeControl {
public:
    virtual ~IPanelChangeControl() = default;
    virtual bool checkStart() = 0;
};

using MakePanel = std::function<engine::Ref<PanelBase_SL>()>;

// What the root screen knows of one screen key.
struct PanelInfo {
    int priority = 0; // -1: a bar that stays for the whole run.
    MakePanel panelClass;
    MakePanel strongGuidePanelClass = {}; // While a strong tutorial runs.
    MakePanel weakGuidePanelClass = {};   // While a weak tutorial runs.
    IPanelChangeControl* panelChangeControl = nullptr;
};

} // namespace client
