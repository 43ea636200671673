#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::superBeetle {

// The words on the banner: a sender that stands still, and a line that runs past behind it.
class BeetleTextField final : public engine::Container {
public:
    BeetleTextField();

    struct Room {
        double width;  // Of sender and line together.
        double startX; // Of the line, from the sender's end.
    };
    void setText(const std::string& sender, const std::string& line, Room room);
    void run(std::function<void()> onDone); // Runs the line past, twice.

private:
    Ref<engine::TextField> m_name;
    Ref<engine::Container> m_window;
    Ref<engine::TextField> m_content;
};

} // namespace client::superBeetle
