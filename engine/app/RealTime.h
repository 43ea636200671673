#pragma once

namespace engine {

double realSeconds();     // Monotonic, the device's sleep included.
double realWallSeconds(); // Since 1970, UTC.
void sleepUntil(double realSeconds);

} // namespace engine
