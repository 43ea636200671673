#include "client/managers/CountDownBase.h"

namespace client {

void CountDownBase::advaneTime(double seconds) {
    // Hooks are called from copies: a screen may take them away meanwhile.
    if (auto hook = onAdvaneTime)
        hook(seconds);
    p_timeCounter -= seconds;
    if (!(p_timeCounter <= 0))
        return;
    if (auto hook = onManagerComplete)
        hook();
    if (auto hook = onComplete)
        hook();
}

} // namespace client
