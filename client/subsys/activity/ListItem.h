#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "client/components/ImageLoader.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::activity {

// What the server says of one activity.
struct ListItemData {
    std::string id;
    std::string name;
    int openLevel = 1;        // Below 0: open at any level.
    double time = 0;          // Seconds until it opens or closes; below 0: no clock.
    bool isReadyOpen = true;  // Announced, and not open yet.
    int count = 1;            // Tries left; below 0: not counted.
    std::string timeLabelKey; // A picture in place of the clock.
};

// An entry of the hub: a large picture with what locks it, its tries and its clock.
class ListItem final : public engine::Container {
public:
    ListItem();

    void updateData(ListItemData data);
    void advanceTime(double seconds);

    std::function<void(const ListItemData& data)> onReach; // The clock has run out.
    bool canNoCountTouch = false;

private:
    void showLevel(bool isLocked);
    void showTime();
    void writeTime();
    void stopClock();
    void onDispose() override { stopClock(); }

    ListItemData m_data;
    Ref<ImageLoader> m_picture;
    Ref<engine::Container> m_signs;
    Ref<engine::TextField> m_time;
};

} // namespace client::activity
