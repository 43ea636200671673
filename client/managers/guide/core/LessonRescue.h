#pragma once

#include <map>
#include <string>

#include "client/Basics.h"
#include "engine/base/Living.h"
#include "engine/display/Touch.h"

namespace client::guide {

// A lesson allows only what it asks for, and that may fail every time: the server refuses it, or the player
// lacks what it costs. When the hand asks for what he has tapped several times, he may skip the lesson.
class LessonRescue final : public engine::Living {
public:
    LessonRescue();

    void look(); // Call it whenever a lesson has placed its mask.

private:
    void onTouch(const engine::Touch& touch);
    void lookSoon();
    void skip(const std::string& lesson);

    std::map<std::string, int> m_taps; // By lesson and place, since the lesson last got on.
    bool m_isLookDue = false;
};

} // namespace client::guide
