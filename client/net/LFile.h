#pragma once

#include <string>

#include "client/Basics.h"
#include "client/net/LEvent.h"
#include "engine/base/EventDispatcher.h"
#include "engine/files/Files.h"

namespace client {

// A file that fetches a web address into itself. The old content stays until the new one is complete.
// Raises "fileDownProgress", then "fileDownComplete" or "error", each once a call.
class LFile final : public engine::EventDispatcher {
public:
    explicit LFile(std::string path, engine::Files::Place place = engine::Files::Place::Stored);
    ~LFile() override;

    enum class Existing { Replace, Keep };
    // Add the listeners first: "fileExistError" comes before this returns.
    void downloadFile(std::string url, Existing existing = Existing::Replace);

    const std::string& path() const { return m_path; }
    bool exists() const;
    std::string nativePath() const;
    bool remove();

    std::string sourceURL; // The caller's own note.

private:
    void onLoaded(bool isOk);
    void fail(std::string_view errorType);

    std::string m_path;
    std::string m_partPath;
    engine::Files::Place m_place;
};

} // namespace client
