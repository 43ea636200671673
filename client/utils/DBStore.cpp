#include "client/utils/DBStore.h"

#include <map>

#include "engine/base/Run.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"

namespace client {

namespace {

using Place = engine::Files::Place;

constexpr double kRepeatMilliseconds = 2;
constexpr double kSavedMilliseconds = 1;

// Where the files lie, so that looking for a picture never asks the disk.
struct PathIndex {
    std::map<std::string, DBStore::File, std::less<>> files;
};

PathIndex& index() {
    return engine::service<PathIndex>();
}

// Files that exist but could not be read. They may hold data that is nowhere else, so they are not written
// over: what is saved under their names is kept here, for this run only.
struct UnreadFiles {
    std::map<std::string, std::optional<std::string>, std::less<>> saved;
};

auto& unread() {
    return engine::service<UnreadFiles>().saved;
}

} // namespace

void DBStore::GetDB(std::string_view path, Text callback) {
    if (auto found = unread().find(path); found != unread().end() && found->second) {
        engine::WorkQueue::instance().post(
            [callback = std::move(callback), text = *found->second] { callback(text); });
        return;
    }
    File file = OldGetFile(path);
    const bool isThere = file.exists();
    if (!isThere) {
        engine::trace("文件不存在，需要创建: " + file.path);
        SaveDB(path, "");
    }
    auto answer = [callback = std::move(callback), file, isThere](engine::Result<std::string> text) {
        if (text) {
            unread().erase(file.path);
        } else {
            engine::traceError(file.path + ": " + text.reason());
            if (isThere && file.place == Place::Stored)
                unread().try_emplace(file.path);
        }
        callback(text ? *text : std::string()); // Callers go on with an empty text, as for a new file.
    };
    engine::Files::instance().readText(path, std::move(answer), file.place);
}

bool DBStore::SaveDB(std::string_view path, std::string_view text, Saved onSaved, int repeats) {
    auto kept = unread().find(path);
    if (kept != unread().end())
        kept->second = text;
    bool isSaved = kept == unread().end() && engine::Files::instance().write(path, text);
    if (!isSaved)
        engine::traceError("can't write " + std::string(path));
    if (!isSaved && repeats > 0) {
        auto again = [path = std::string(path), text = std::string(text), onSaved = std::move(onSaved),
                      repeats] { SaveDB(path, text, onSaved, repeats - 1); };
        engine::Timers::instance().after(kRepeatMilliseconds, std::move(again));
    } else if (onSaved) {
        engine::Timers::instance().after(kSavedMilliseconds,
                                         [onSaved = std::move(onSaved), isSaved] { onSaved(isSaved); });
    }
    return isSaved;
}

bool DBStore::File::exists() const {
    return engine::Files::instance().exists(path, place);
}

std::string DBStore::File::nativePath() const {
    return engine::Files::instance().find(path, place);
}

void DBStore::FindAllPaths() {
    index().files.clear();
    for (const std::string& path : engine::Files::instance().list("", Place::Stored))
        index().files[path] = {path, Place::Stored};
}

DBStore::File DBStore::GetFile(std::string_view path) {
    return index()
        .files.try_emplace(std::string(path), File{std::string(path), Place::Shipped})
        .first->second;
}

std::optional<DBStore::File> DBStore::GetFileFromCache(std::string_view path) {
    auto found = index().files.find(path);
    return found == index().files.end() ? std::nullopt : std::optional(found->second);
}

DBStore::File DBStore::OldGetFile(std::string_view path) {
    for (Place place : {Place::Stored, Place::Shipped}) {
        File file{std::string(path), place};
        if (file.exists())
            return index().files[file.path] = file;
    }
    return {std::string(path), Place::Stored};
}

} // namespace client
