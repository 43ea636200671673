#pragma once

#include <cstdint>
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "client/net/LFile.h"

namespace client {

// Fetches the files of a texture pack into the storage folder, one after another from the end of the list.
// A file that fails is asked for again, three times in all; then the queue rests until `resume`.
class TextureDownloads final {
public:
    static TextureDownloads& instance();

    struct Picture {
        std::string path;     // In the pack, with "/".
        std::string md5 = {}; // What must have arrived; empty: not checked.
    };

    // Set by the update that is running.
    std::function<void()> onDownLoadComplete;
    std::function<void(std::size_t left, std::int64_t loaded, std::int64_t total)> onDownLoadProcess;
    std::function<void(const std::string& path)> onSingleDownloadComplete;
    std::function<void(bool isDiskFull)> onDownLoadFailed;

    // Paths in `done` are skipped. False, and nothing is fetched, when a path would leave the pack's folder.
    [[nodiscard]] bool UpdateCards(std::string tag, std::vector<Picture> pictures,
                                   std::set<std::string> done);
    void resume(); // After `onDownLoadFailed`: goes on where it stopped.

    static bool isPackPath(std::string_view path);
    // Files that desktops leave in folders. The content server may list them and yet not have them.
    static bool isDebris(std::string_view path);
    static std::string storedPath(std::string_view path); // Where the client looks for a picture of a pack.

private:
    void next();
    void fetch(Picture picture);
    void onArrived(const Picture& picture);
    void onFailed(const Picture& picture, bool isDiskFull);

    std::string m_tag;
    std::vector<Picture> m_waiting;
    std::set<std::string> m_done;
    int m_attempts = 0;
};

} // namespace client
