#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace client {

class LFile;

// The data of the events that downloads raise, each with the names of its events.
struct LEvent {
    static constexpr std::string_view COMPLETE = "complete";
    static constexpr std::string_view FILE_DOWN_COMPLETE = "fileDownComplete";
    LFile* file = nullptr;
};

struct LErrorEvent {
    static constexpr std::string_view ERROR = "error";
    static constexpr std::string_view LOADING = "bytesLoaderIOError";
    static constexpr std::string_view NO_ROOM = "diskFullError"; // The disk had no room for the file.
    static constexpr std::string_view FILE_EXISTS = "fileExistError";
    std::string errorType = "error";
    LFile* file = nullptr;
};

struct LProgressEvent {
    static constexpr std::string_view PROGRESS = "progress";
    static constexpr std::string_view FILE_DOWN_PROGRESS = "fileDownProgress";
    std::int64_t bytesLoaded = 0;
    std::int64_t bytesTotal = 0;
    LFile* file = nullptr;
};

} // namespace client
