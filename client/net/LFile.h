#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "client/net/LEvent.h"
#include "engine/base/EventDispatcher.h"
#include "engine/files/Files.h"

namespace client {

// A file that fetches a web address into itself. The old content stays until the new one is complete
// and has reached the disk.
// Raises "fileDownProgress" whenever bytes have come. Each call ends with one "fileDownComplete" or "error".
class LFile final : public engine::EventDispatcher {
public:
    explicit LFile(std::string path, engine::Files::Place place = engine::Files::Place::Stored);

    enum class Existing { Replace, Keep };
    // Add the listeners first: "fileExistError" comes before this returns.
    void downloadFile(std::string url, Existing existing = Existing::Replace);

    const std::string& path() const { return m_path; }
    bool exists() const;
    std::string nativePath() const;
    bool remove() const;
    bool moveTo(std::string_view path) const; // Replaces what is there. This object keeps its path.

    // The device's own, as full paths: what was shipped, what the client stores, and the user's folders.
    static std::string applicationDirectory();
    static std::string applicationStorageDirectory();
    static std::string userDirectory();
    static std::string desktopDirectory();
    static std::string documentsDirectory();
    static std::vector<std::string> getRootDirectories() { return {"/"}; }
    // New and empty, for this user alone. The path is empty when the disk refuses.
    static std::string createTempFile();
    static std::string createTempDirectory();
    static constexpr std::string_view lineEnding = "\n";
    static constexpr std::string_view separator = "/";
    static constexpr std::string_view systemCharset = "UTF-8";

    std::string sourceURL;   // The caller's own note.
    std::string expectedMd5; // When set, anything else that arrives counts as a failed transfer.

private:
    void checkPart();
    void takePart();
    void dropPart(std::string_view errorType);
    void fail(std::string_view errorType);

    std::string m_path;
    engine::Files::Place m_place;
};

} // namespace client
