#pragma once

#include <map>
#include <string>

#include "tests/support/PlayDriver.h"

namespace client {

// Holds the client's copies of goods, figures, cards and team against what the server keeps. Ask while
// nothing is on its way. Gives {"item 13000002", "2 here, 1 on the server"} for each that differs; nothing
// before the login.
std::map<std::string, std::string> differencesFromServer(PlayDriver& player);

} // namespace client
