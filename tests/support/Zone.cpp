/*
 * Switches the time zone of the whole process; ending a Zone goes home, not to the zone before.
 */
#include "tests/support/Zone.h"

#include <cstdlib>
#include <ctime>

namespace {

constexpr const char* kHome = "CST-8"; // East is minus.

void moveTo(const char* zone) {
    setenv("TZ", zone, 1);
    tzset();
}

const bool kIsAtHome = (moveTo(kHome), true);

} // namespace

Zone::Zone(const char* zone) {
    moveTo(zone);
}

Zone::~Zone() {
    moveTo(kHome);
}
