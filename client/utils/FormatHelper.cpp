#include "client/utils/FormatHelper.h"

namespace client {

std::string FormatHelper::formatTimeBySecondToMinute(double time, std::string_view separator) {
    int seconds = static_cast<int>(time);
    return twoDigits(seconds / 60) + std::string(separator) + twoDigits(seconds % 60);
}

} // namespace client
