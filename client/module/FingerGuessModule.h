/*
 * Sends the commands that read the game's state, start a level and hand in the answers, and keeps
 * nothing between the calls.
 */
#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The finger-guess game in its levels "1" to "3".
class FingerGuessModule {
public:
    static FingerGuessModule& instance() { return engine::service<FingerGuessModule>(); }

    void GetInfo(OnReply done) { sendCommand("ACT_GUESSINFO", std::move(done)); }
    void StartGuess(std::string_view level, OnReply done) {
        sendCommand("ACT_STARTGUESS", {level}, std::move(done));
    }
    // The level is not sent again; only the answers go out.
    void GetAward(std::string_view answers, OnReply done) {
        sendCommand("ACT_GUESSREWARD", {answers}, std::move(done));
    }
};

} // namespace client
