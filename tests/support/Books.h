#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "tests/support/PlayDriver.h"

namespace client {

class ItemStore;

// The client's stores, each with the name under which the server keeps it.
std::vector<std::pair<std::string, const ItemStore*>> storesBySection();

// Compares the client's goods, figures, cards and team with the server's. Call it while no command is on its
// way. Returns {"item 13000002", "2 here, 1 on the server"} for each difference, and nothing before the
// login.
std::map<std::string, std::string> differencesFromServer(PlayDriver& player);
std::map<std::string, std::string> differencesFrom(server::Player& kept);
// Those that remain once everything has settled, beside the ones that are known.
std::map<std::string, std::string> lastingDifferences(PlayDriver& player,
                                                      const std::map<std::string, std::string>& known = {});

} // namespace client
