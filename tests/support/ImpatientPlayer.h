#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "tests/support/Finger.h"

namespace client {

// Taps what he finds, twice and in the middle of effects, drags, types, presses back and minimises, while
// loads are slow, the line breaks, and the server is slow, silent or fails. Then a patient player takes over,
// who must get home by tapping.
//
//     ASSERT_TRUE(player.open(MenuBtnEnum::SHOP));
//     EXPECT_TRUE(ImpatientPlayer(player, 7).play(20));
//
// The same seed on the same state does the same. `tools/impatient` tries many.
class ImpatientPlayer {
public:
    // A state for `startAtHome` in which he can afford what he taps.
    static constexpr std::string_view kRich = "{'user': {'gamepoint': 900000, 'goldpoint': 9000}}";

    ImpatientPlayer(PlayDriver& player, std::uint64_t seed);

    // Plays for so many seconds of the game's time, and returns to the first screen as long as its key is
    // enough to open it. Fails on a dead end, a locked layer, something left over, a double tap that sends a
    // command twice, goods or figures that differ from the server's, and a traced error. Tells the seed and
    // his last deeds.
    PlayDriver::Result play(double seconds);
    // The same, but he goes wherever his taps lead. At times the device sleeps for hours, or the game ends.
    PlayDriver::Result wander(double seconds);

private:
    void act();
    void tap();
    void tapTwice();
    void tapAnywhere();
    void drag();
    void type();
    void pressBack();
    void minimise();
    void changeWeather();
    void comeBack();
    void beInterrupted();
    void startAnew();

    void pass(int frames);
    void lookForDoubles();
    void lookAtBooks(const std::map<std::string, std::string>& knownDifferences);
    PlayDriver::Result verdict() const;
    void note(const std::string& deed);

    PlayDriver& m_player;
    std::uint64_t m_seed;
    engine::Random m_random;
    Finger m_finger;
    std::string m_screen;
    int m_frames = 0;
    int m_lastSeenThere = 0;
    int m_freeFrames = 0; // Frames since the last batch was on its way.
    bool m_wanders = false;
    int m_firstCall = 0; // The commands of his last double tap have calls after this one,
    int m_endCall = 0;   // and before this.
    std::size_t m_firstCommand = 0;
    std::vector<std::string> m_deeds;
    std::vector<std::string> m_faults;
};

} // namespace client
