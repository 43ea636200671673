#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "tests/support/PlayDriver.h"

namespace client {

class ItemStore;

// Each of the client's stores, after the name that the server keeps it under.
std::vector<std::pair<std::string, const ItemStore*>> storesBySection();

// Holds the client's copies of goods, figures, cards and team against what the server keeps. Ask while
// nothing is on its way. Gives {"item 13000002", "2 here, 1 on the server"} for each that differs; nothing
// before the login.
std::map<std::string, std::string> differencesFromServer(PlayDriver& player);
std::map<std::string, std::string> differencesFrom(server::Player& kept);

} // namespace client
