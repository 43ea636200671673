/*
 * Runs a countdown: listeners hear of each step before it is subtracted, the manager's end hook
 * before the screen's.
 */
#include "client/managers/CountDownBase.h"

#include "client/utils/Hooks.h"

namespace client {

void CountDownBase::advaneTime(double seconds) {
    tell(onAdvaneTime, seconds);
    p_timeCounter -= seconds;
    if (!(p_timeCounter <= 0))
        return;
    tell(onManagerComplete);
    tell(onComplete);
}

} // namespace client
