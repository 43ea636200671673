#pragma once

#include <functional>
#include <string>
#include <vector>

#include "tests/support/PlayDriver.h"

namespace client {

// The pictures of a tour that need more than a login and the change to a screen. Each folder of screen tests
// adds its own in a file of this name and form, which the build finds by itself:
//
//     // tests/client/subsys/inn/Stops.cpp
//     #include "tests/tour/Stops.h"
//
//     namespace client::inn {
//     void addStops(Stops& stops) {
//         stops.add("INN-menu", [](PlayDriver& player) { return player.tap("menu"); });
//     }
//     } // namespace client::inn
//
// A name is a screen's key, which replaces the plain way there, or a key with a word for what is shown. The
// player stands on that screen already. But if it is a pop-up or needs to be told what to show (see
// `isOpenedByOthers`), he stands on the home screen.
class Stops {
public:
    using Reach = std::function<PlayDriver::Result(PlayDriver& player)>;
    struct Stop {
        std::string name;
        Reach reach;
        bool isAtStart = false;

        std::string key() const { return name.substr(0, name.find('-')); }
        // From the home screen, or from the entry screen for a stop at the start.
        PlayDriver::Result visit(PlayDriver& player) const;
    };

    // Those of all folders, and the plain way to every screen that no folder has described.
    static Stops gather();
    // A fight, a card's page, and other screens that nobody opens by their key alone.
    static bool isOpenedByOthers(std::string_view key);

    void add(std::string name, Reach reach) { m_all.push_back({std::move(name), std::move(reach)}); }
    // The program has just started, and nobody is logged in.
    void addAtStart(std::string name, Reach reach) {
        m_all.push_back({std::move(name), std::move(reach), true});
    }
    const std::vector<Stop>& all() const { return m_all; }
    const Stop* find(std::string_view name) const; // Null when there is none.

private:
    std::vector<Stop> m_all;
};

// Calls the function of every folder. Written by the build.
void addAllStops(Stops& stops);

} // namespace client
