#pragma once

#include <functional>

#include "client/Basics.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/components/VScrollList.h"
#include "engine/display/Touch.h"

namespace client::activity {

// The seven activities, one below the other; they are named "entry0" to "entry6".
class ActivityList : public VScrollList {
public:
    ActivityList();

    void updateData();                          // Asks the server.
    bool isOpen(std::string_view screen) const; // Whether its entry can be tapped.
    OptimizeScrollContainer& scrollContainer() const { return *p_scrollContainer; }

    std::function<void()> onUpdateDisplay;

protected:
    virtual void onItemTouch(engine::DisplayObject& item, const engine::Touch& touch);
    Ref<engine::DisplayObject> createItem(int index) override;

private:
    void show(const Value& states);
};

} // namespace client::activity
