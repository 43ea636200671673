// See tools/sensible.
#include <cstdio>
#include <cstdlib>
#include <exception>

#include "tests/support/sensible/SensiblePlayer.h"

int main(int count, char** words) {
    const int days = count > 1 ? std::atoi(words[1]) : 30;
    try {
        server::sensible::SensiblePlayer player(count > 2 ? std::atoi(words[2]) : 1);
        for (int day = 0; day < days; ++day) {
            std::puts(player.playDay().line().c_str());
            std::fflush(stdout);
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
