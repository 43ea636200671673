#pragma once

#include "tests/support/Finger.h"

namespace client {

// Finds his way to the home screen from wherever he is, by tapping only: first what looks like a way out
// ("home", "close…", "back…", "取消"), then anything. He fills in the forms that he meets.
class PatientPlayer {
public:
    PatientPlayer(PlayDriver& player, engine::Random& random) : m_player(player), m_finger(player, random) {}

    // Fails when he doesn't get there within some minutes, or finds something locked or left over. During the
    // tutorial he ends the lesson instead.
    PlayDriver::Result goHome();

private:
    bool isCovered() const; // Whether anything but the hand of a hint covers the screen.
    bool isHome() const;
    void tryAWay();
    void fillIn();
    void chooseCaptain();
    std::string withinReach() const;
    PlayDriver::Result lookAround() const;

    PlayDriver& m_player;
    Finger m_finger;
    int m_guesses = 0;
};

} // namespace client
