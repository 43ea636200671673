#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "tests/support/Finger.h"

namespace client {

// Taps what he finds, twice and in the middle of effects, drags, types, presses back and minimises, while
// loads are slow and the server is slow, silent or loses its replies. Then a patient player takes over, who
// must get home by tapping.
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

    // Seconds of the game's time; he keeps coming back to the screen that he began on, where its key is
    // enough to open it. Fails on a dead end, a locked layer, something left over, a double tap that sends a
    // command twice, and a traced error; tells the seed and what he did last.
    PlayDriver::Result play(double seconds);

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

    void pass(int frames);
    void lookForDoubles(std::size_t first);
    void note(const std::string& deed);

    PlayDriver& m_player;
    std::uint64_t m_seed;
    engine::Random m_random;
    Finger m_finger;
    std::string m_screen;
    int m_frames = 0;
    int m_lastSeenThere = 0;
    int m_freeFrames = 0;          // Since a batch was last on its way.
    bool m_hasTappedTwice = false; // As his last deed, on a free line.
    std::vector<std::string> m_deeds;
    std::vector<std::string> m_faults;
};

} // namespace client
