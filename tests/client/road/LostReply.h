#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/managers/LayerManager.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/Sight.h"

// Whatever the player spends, claims or uses up: when the server has done it, its reply was lost, and the
// repetition has failed, the screen shows what the server has. The test is in `LostReplyTest.cpp`; cases may
// stand in any file, with an `INSTANTIATE_TEST_SUITE_P` of their own.
namespace client {

struct LostCommand {
    const char* command;
    std::string_view screen;
    std::vector<std::string> way; // Taps to where the command is offered; "?word" only if it is there.
    std::vector<std::string> act; // The last tap sends the command.
    std::string state = "{'level': 60, 'user': {'gamepoint': 900000, 'goldpoint': 90000}}";
    void (*prepare)(PlayDriver& player) = nullptr; // At home.
    std::string typed = {};                        // Before the first tap of `act`.
    std::string firstParam = {};                   // Tells the command from others of its name.
    bool isTold = true;                            // By a box; else by a tip, or not at all.
    std::vector<std::string> back = {};            // Taps that lead back to where the way ends.
};

// The name stands in a failure's text.
inline void PrintTo(const LostCommand& c, std::ostream* out) {
    *out << c.command;
}

class LostReply : public testing::TestWithParam<LostCommand> {
protected:
    // As lines, of which a failure tells those that differ.
    static std::string seen() {
        std::string lines;
        for (const auto& layer :
             {LayerManager::instance().gameParent, LayerManager::instance().messageParent}) {
            for (const std::string& word : sight::words(*layer))
                lines += word + '\n';
        }
        return lines;
    }
    PlayDriver::Result arrive() {
        PlayDriver::Result result = player.open(GetParam().screen);
        player.pass(1);
        for (std::string_view word : GetParam().way) {
            const bool isOptional = word.starts_with('?');
            word.remove_prefix(isOptional ? 1 : 0);
            if (result && (!isOptional || player.find(word)))
                result = player.tap(word);
            player.pass(1);
        }
        player.pass(1);
        return result;
    }

    PlayDriver player;
};

} // namespace client
