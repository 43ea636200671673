#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/base/Living.h"
#include "engine/base/Timer.h"

namespace client::guide {

// A command that has failed may have been carried out all the same. A lesson then asks for what can't be done
// twice, and allows nothing else. When it gets no further, this offers to start the game anew: the login
// takes the tutorial up where the server stands.
class LessonRescue final : public engine::Living {
public:
    void hear(std::string_view command, const Value& reply); // Every answer of the server.

private:
    void offerAfter(double milliseconds);
    void offer();

    std::string m_lesson;
    std::string m_doubted; // The command; empty when there is none.
    Ref<engine::Timer> m_timer;
};

} // namespace client::guide
