#include "client/utils/DBStore.h"

#include <map>

#include "engine/base/Run.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"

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

} // namespace

void DBStore::GetDB(std::string_view path, Text callback) {
    File file = OldGetFile(path);
    if (!file.exists()) {
        engine::trace("文件不存在，需要创建: " + file.path);
        SaveDB(path, "");
    }
    auto answer = [callback = std::move(callback), path = file.path](engine::Result<std::string> text) {
        // Whoever waits goes on with nothing, as for a new file.
        if (!text)
            engine::traceError(path + ": " + text.reason());
        callback(text ? *text : std::string());
    };
    engine::Files::instance().readText(path, std::move(answer), file.place);
}

bool DBStore::SaveDB(std::string_view path, std::string_view text, Saved onSaved, int repeats) {
    bool isSaved = engine::Files::instance().write(path, text);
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
