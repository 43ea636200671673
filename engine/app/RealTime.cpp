#include "engine/app/RealTime.h"

#include <chrono>
#include <ctime>
#include <thread>

namespace engine {

double realSeconds() {
    std::timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

double realWallSeconds() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

void sleepUntil(double due) {
    const double left = due - realSeconds();
    if (left > 0)
        std::this_thread::sleep_for(std::chrono::duration<double>(left));
}

} // namespace engine
