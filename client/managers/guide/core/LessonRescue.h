#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>

#include "client/Basics.h"
#include "engine/base/Living.h"
#include "engine/base/Timer.h"
#include "engine/display/Touch.h"

namespace client::guide {

// A lesson allows only what it asks for. This class sees to it that there is always a way on:
// - The server may have other rules, or the player may lack what the deed costs. When the hand has asked for
//   the same thing several times in vain, he may skip the lesson.
// - A command may fail for the client although the server has carried it out, and can't be done twice. Then
//   he may start the game anew: after the login, the tutorial goes on where the server stands.
class LessonRescue final : public engine::Living {
public:
    void hear(std::string_view command, const Value& reply); // Call it with every reply of the server.
    void onHandMoved();                                      // Call it whenever a lesson has placed its mask.

private:
    using Place = std::pair<int, int>;

    void onTouch(const engine::Touch& touch);
    void countRequest();
    bool isAskingInVain() const;
    void offerSkip();
    void skip(const std::string& lesson);

    void offerAfter(double milliseconds);
    void offer();

    std::string m_lesson;
    std::string m_doubted; // The command; empty when there is none.
    Ref<engine::Timer> m_timer;
    std::map<Place, int> m_requests; // How often the hand has pointed there since the lesson last got on.
    bool m_isSkipDue = false;
    engine::ListenerId m_touches = 0;
};

} // namespace client::guide
