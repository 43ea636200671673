#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/base/Living.h"
#include "engine/base/Timer.h"

namespace client::guide {

// A command may fail for the client although the server has carried it out. The lesson then asks the player
// to do something that can't be done twice, and allows nothing else. When the player is stuck like this, this
// class offers to start the game anew: after the login, the tutorial goes on where the server stands.
class LessonRescue final : public engine::Living {
public:
    void hear(std::string_view command, const Value& reply); // Call it with every reply of the server.

private:
    void offerAfter(double milliseconds);
    void offer();

    std::string m_lesson;
    std::string m_doubted; // The command; empty when there is none.
    Ref<engine::Timer> m_timer;
};

} // namespace client::guide
