/*
 * Maps relative paths onto the storage, shipped and user folders, and reads, writes and lists
 * files there. Paths are checked by isSafe before they are joined to a folder. Reading goes
 * through resolve and find, which want something to be there; changes go through
 * resolveForWriting, which doesn't, and which refuses the shipped folder. An empty string stands
 * for "no such place" throughout, and so does a folder that was not set.
 */
#include "engine/files/Files.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/DiskFile.h"

namespace engine {

namespace {

namespace fs = std::filesystem;

// The zero character needs its length given: as a plain literal it would be an empty string, which
// is found in every path, and all paths would be refused.
constexpr std::string_view kRefused[] = {"..", "\\", ":", std::string_view("\0", 1)};

Failure missing(std::string_view path) {
    return {std::string(path) + ": no such file"};
}

// Adds paths relative to `top`, with forward slashes. A folder that is missing or can't be opened
// adds nothing, and an error on the way ends the walk with what was found so far.
void addFilesBelow(const fs::path& top, std::string_view folder, std::vector<std::string>& found) {
    std::error_code error;
    fs::recursive_directory_iterator entry(top / folder, error);
    for (; !error && entry != fs::recursive_directory_iterator(); entry.increment(error)) {
        std::string path = entry->path().lexically_relative(top).generic_string();
        std::error_code ignored;
        if (entry->is_regular_file(ignored) && !disk::isTemporary(path))
            found.push_back(std::move(path));
    }
}

} // namespace

Files& Files::instance() {
    return service<Files>();
}

void Files::setFolders(std::string storage, std::string shipped, std::string user) {
    m_storage = std::move(storage);
    m_shipped = std::move(shipped);
    m_user = std::move(user);
}

const std::string& Files::folder(Place place) const {
    if (place == Place::User)
        return m_user;
    // StoredOrShipped comes out as the storage folder, so writing with it goes there.
    return place == Place::Shipped ? m_shipped : m_storage;
}

// Refuses the parts wherever they stand, so a name such as "a..b" is refused too.
bool Files::isSafe(std::string_view path) {
    return !path.empty() && !path.starts_with('/') &&
           std::none_of(std::begin(kRefused), std::end(kRefused),
                        [path](std::string_view part) { return path.find(part) != path.npos; });
}

// Where a path lies; empty when it is refused or nothing is there.
std::string Files::resolve(std::string_view path, Place place) const {
    if (place == Place::StoredOrShipped) {
        // A stored file hides the shipped one of the same path.
        std::string stored = resolve(path, Place::Stored);
        return stored.empty() ? resolve(path, Place::Shipped) : stored;
    }
    if (!isSafe(path) || folder(place).empty())
        return {};
    std::string file = folder(place) + '/' + std::string(path);
    std::error_code error;
    return fs::exists(file, error) ? file : std::string();
}

std::string Files::resolveForWriting(std::string_view path, Place place) const {
    if (!isSafe(path) || place == Place::Shipped || folder(place).empty())
        return {};
    return folder(place) + '/' + std::string(path);
}

std::string Files::find(std::string_view path, Place place) const {
    std::string file = resolve(path, place);
    std::error_code error;
    // A folder passes resolve but not this, so only regular files are found.
    return fs::is_regular_file(file, error) ? file : std::string();
}

bool Files::exists(std::string_view path, Place place) const {
    if (!resolve(path, place).empty())
        return true;
    // When the disk can't tell, something may be there: say yes, so that nobody writes over it.
    const std::string file = resolveForWriting(path, place);
    std::error_code error;
    // A file that is simply absent leaves `error` clear; it is set only when the question itself
    // failed. For the shipped folder `file` is empty, and the answer is no.
    return !file.empty() && (fs::exists(file, error) || error);
}

std::vector<std::string> Files::list(std::string_view folder, Place place) const {
    std::vector<std::string> found;
    // An empty folder name is allowed here and means everything in the place.
    if (!folder.empty() && !isSafe(folder))
        return found;
    for (Place each : {Place::Stored, Place::Shipped, Place::User}) {
        bool isMeant = place == each || (place == Place::StoredOrShipped && each != Place::User);
        if (isMeant && !this->folder(each).empty())
            addFilesBelow(this->folder(each), folder, found);
    }
    // A file both stored and shipped was found twice. Sorting brings the two together, as unique
    // drops only neighbours.
    std::sort(found.begin(), found.end());
    found.erase(std::unique(found.begin(), found.end()), found.end());
    return found;
}

void Files::read(std::string_view path, Read done, Place place) {
    // The path is resolved now, because the view may no longer be valid when the work runs. The
    // worker gets its own string and needs nothing from this object.
    std::string file = find(path, place);
    if (file.empty()) {
        // A missing file is also reported through the queue, in place of calling `done` from here.
        WorkQueue::instance().post([done = std::move(done), failure = missing(path)] { done(failure); });
        return;
    }
    WorkQueue::instance().run([file = std::move(file)] { return disk::read(file); }, std::move(done));
}

void Files::readText(std::string_view path, Read done, Place place) {
    auto withoutMark = [done = std::move(done)](Result<std::string> bytes) {
        // A failure has no bytes to look at and is passed on as it is.
        if (bytes && bytes->starts_with(kByteOrderMark))
            bytes->erase(0, kByteOrderMark.size());
        done(std::move(bytes));
    };
    read(path, std::move(withoutMark), place);
}

// Reads on the calling thread, which waits for the disk.
Result<std::string> Files::readNow(std::string_view path, Place place) const {
    std::string file = find(path, place);
    if (file.empty())
        return missing(path);
    return disk::read(file);
}

// The bytes go to a temporary file that is renamed over the old one, so a failed write leaves the
// old content.
bool Files::write(std::string_view path, std::string_view bytes, Place place) {
    std::string file = resolveForWriting(path, place);
    return !file.empty() && disk::replace(file, bytes);
}

// Only the owner may read the new file, and the call waits until its bytes have reached the disk.
bool Files::writePrivate(std::string_view path, std::string_view bytes, Place place) {
    std::string file = resolveForWriting(path, place);
    return !file.empty() && disk::replace(file, bytes, disk::kForOwner);
}

bool Files::append(std::string_view path, std::string_view bytes, Place place) {
    std::string file = resolveForWriting(path, place);
    return !file.empty() && disk::append(file, bytes);
}

bool Files::rename(std::string_view from, std::string_view to, Place place) {
    std::string source = resolveForWriting(from, place);
    std::string target = resolveForWriting(to, place);
    if (source.empty() || target.empty())
        return false;
    std::error_code error;
    // Checked before any folder is made, so a missing source leaves no empty folders behind. With
    // StoredOrShipped only the storage is looked at.
    if (!fs::exists(source, error))
        return false;
    fs::create_directories(fs::path(target).parent_path(), error);
    // This sets `error` anew; a target folder that couldn't be made shows up here as a failed
    // rename. An existing target file is replaced.
    fs::rename(source, target, error);
    return !error;
}

bool Files::remove(std::string_view path, Place place) {
    std::string file = resolveForWriting(path, place);
    if (file.empty())
        return false;
    std::error_code error;
    // Takes a folder with all that is in it. A path with nothing there is no error, so the result
    // is true.
    fs::remove_all(file, error);
    return !error;
}

} // namespace engine
