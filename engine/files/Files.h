#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Result.h"

namespace engine {

// The program's files: a storage folder of its own over the read-only folder that was shipped. Paths are
// relative and use "/"; one that is absolute or holds "..", "\" or ":" is refused.
class Files {
public:
    enum class Place { StoredOrShipped, Stored, Shipped, User };

    static Files& instance();
    // Set before the first use of a run.
    void setFolders(std::string storage, std::string shipped, std::string user);
    const std::string& folder(Place place) const;
    // The file on disk, for libraries that open it themselves; empty when there is none.
    std::string find(std::string_view path, Place place = Place::StoredOrShipped) const;

    bool exists(std::string_view path, Place place = Place::StoredOrShipped) const; // A file or a folder.
    // All files in and below a folder ("" is the whole place), each as the path that `read` takes.
    std::vector<std::string> list(std::string_view folder, Place place = Place::Stored) const;
    static bool isSafe(std::string_view path);

    // Answers on the frame thread, exactly once.
    using Read = std::function<void(Result<std::string> bytes)>;
    void read(std::string_view path, Read done, Place place = Place::StoredOrShipped);
    // The same, without a byte-order mark.
    void readText(std::string_view path, Read done, Place place = Place::StoredOrShipped);
    Result<std::string> readNow(std::string_view path, Place place = Place::StoredOrShipped) const;

    // To the storage folder, at once: missing folders are made; a file is replaced whole or not at all.
    [[nodiscard]] bool write(std::string_view path, std::string_view bytes, Place place = Place::Stored);
    // Readable by this user alone.
    [[nodiscard]] bool writePrivate(std::string_view path, std::string_view bytes,
                                    Place place = Place::Stored);
    [[nodiscard]] bool append(std::string_view path, std::string_view bytes, Place place = Place::Stored);
    [[nodiscard]] bool rename(std::string_view from, std::string_view to, Place place = Place::Stored);
    // A folder with its content. True once nothing is there, also when nothing was.
    [[nodiscard]] bool remove(std::string_view path, Place place = Place::Stored);

private:
    std::string resolve(std::string_view path, Place place) const;
    std::string resolveForWriting(std::string_view path, Place place) const; // Empty when it can't be.

    std::string m_storage;
    std::string m_shipped;
    std::string m_user;
};

} // namespace engine
