/*
 * Finds stored texture files that don't match their list, and brings files, list and version
 * record back into agreement. heal() collects the paths, compare() reads and checks everything on
 * a worker without changing anything, and mend() makes the changes when there is something to
 * mend. The list that expect() leaves on the disk makes files of a half-finished update count as
 * right in a later heal().
 */
#include "client/configs/StoredPack.h"

#include <filesystem>
#include <set>
#include <string>
#include <vector>

#include "client/Edition.h"
#include "client/configs/ConfigManager.h"
#include "client/utils/DBStore.h"
#include "client/utils/FilePathEnum.h"
#include "client/utils/TextureDownloads.h"
#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/DiskFile.h"

namespace client {

namespace {

using Place = engine::Files::Place;

constexpr std::string_view kExpectedList = "texturemd5.next";

// Paths on the disk; empty for what isn't there.
struct Places {
    std::string pack;
    std::string list;
    std::string shippedList;
    std::string expectedList;
};

// `list` decides whether anything is mended. `wrong` may be empty all the same, when only the
// stored list is damaged.
struct Findings {
    std::vector<std::string> wrong; // Paths in the pack.
    std::string list;               // Wrong files give way to shipped ones, or go. Empty: nothing to mend.
};

// Gives null for a file that can't be read, for broken JSON, and for a list without an object
// "data". A caller that must tell these apart has to look again, as compare() does.
Value readList(const std::string& file) {
    const engine::Result<std::string> text = engine::disk::read(file);
    if (!text)
        return {};
    const engine::Result<Value> list = engine::parseJson(*text, file);
    return list && (*list)["data"].isObject() ? *list : Value();
}

std::string pathOf(const std::string& name) {
    return engine::replaceAll(name, "\\", "/");
}

// The name without its extension: an atlas's picture and its description share it.
std::string stemOf(const std::string& name) {
    return name.substr(0, name.rfind('.'));
}

std::string md5In(const Value& entry) {
    // An entry is the digest, with or without more behind a comma: "ab12,340" gives "ab12".
    const std::string text = entry.toText();
    return text.substr(0, text.find(','));
}

bool isSound(const std::string& file, const Value& listed, const Value& shipped, const Value& expected) {
    std::error_code error;
    // A missing file is no fault when its entry equals the shipped one, because the shipped file
    // is then the right one to show. If the test itself fails, the file isn't taken as missing,
    // and the read below decides.
    if (!std::filesystem::exists(file, error) && !error)
        return listed == shipped || TextureDownloads::isDebris(file);
    const engine::Result<std::string> bytes = engine::disk::read(file);
    // "unread" can't equal a digest, so a file that is there but can't be read counts as wrong.
    const std::string md5 = bytes ? engine::md5(*bytes) : "unread";
    return md5 == md5In(listed) || md5 == md5In(expected);
}

Findings compare(const Places& places) {
    const Value shipped = readList(places.shippedList)["data"];
    const Value expected = readList(places.expectedList)["data"];
    const Value stored = readList(places.list);
    if (stored.isNull() && !places.list.empty() && !engine::disk::read(places.list))
        return {}; // A list that can't be read now isn't damaged.
    const Value listed = stored.isNull() ? shipped : stored["data"];

    // Files are judged by stem: if "a.png" is wrong, "a.json" goes as well. The stems are gathered
    // in a pass of their own, since the partner of a wrong file may stand earlier in the list.
    std::set<std::string> stems;
    for (const auto& [name, entry] : listed.entries()) {
        if (TextureDownloads::isPackPath(pathOf(name)) &&
            !isSound(places.pack + pathOf(name), entry, shipped[name], expected[name]))
            stems.insert(stemOf(name));
    }
    const bool isListDamaged = stored.isNull() && !places.list.empty();
    // A damaged list is mended even when no file is wrong. It is then written anew from the
    // shipped entries.
    if (stems.empty() && !isListDamaged)
        return {};

    Findings findings;
    Value left = Value::object();
    for (const auto& [name, entry] : listed.entries()) {
        const bool goes = stems.contains(stemOf(name));
        if (goes)
            findings.wrong.push_back(pathOf(name));
        // A wrong file gets its shipped entry back. One that was not shipped drops out of the
        // list, so the next update sees it as new.
        if (const Value& now = goes ? shipped[name] : entry; !now.isNull())
            left.set(name, now);
    }
    findings.list = engine::writeJson(Value::object({{"md5", kShippedTextures}, {"data", left}}));
    return findings;
}

// The order matters: if the program stops between two steps, the next start still finds what is left to do.
void mend(const Findings& findings) {
    engine::Files& files = engine::Files::instance();
    // The files go first, while the old list still stands: after a stop here, the next compare()
    // misses them and marks them again.
    for (const std::string& path : findings.wrong) {
        const bool isGone = files.remove(TextureDownloads::storedPath(path));
        engine::traceError("a stored picture is wrong, and " + std::string(isGone ? "goes: " : "stays: ") +
                           path);
    }
    DBStore::FindAllPaths();
    ConfigManager& config = ConfigManager::instance();
    config.configMd5.set("cv", kShippedTextures);
    // The list is saved last, and only when the notes of the running update are gone and the
    // version is stored. Notes left behind would make the update skip files that were just
    // removed.
    if (files.remove(FilePathEnum::UPDATE_PROCESS) && config.saveVersions())
        DBStore::SaveDB(FilePathEnum::TEXTURE_MANIFEST, findings.list);
}

} // namespace

void StoredPack::heal(std::function<void()> done) {
    const engine::Files& files = engine::Files::instance();
    const std::string pack = TextureDownloads::storedPath("");
    // With neither a pack nor a list stored there is nothing to compare, and `done` is called
    // before heal() returns. Otherwise it is called after the worker has finished.
    if (!files.exists(pack, Place::Stored) && !files.exists(FilePathEnum::TEXTURE_MANIFEST, Place::Stored)) {
        done();
        return;
    }
    const Places places{.pack = files.folder(Place::Stored) + '/' + pack,
                        .list = files.find(FilePathEnum::TEXTURE_MANIFEST, Place::Stored),
                        .shippedList = files.find(FilePathEnum::TEXTURE_MANIFEST, Place::Shipped),
                        .expectedList = files.find(kExpectedList, Place::Stored)};
    engine::WorkQueue::instance().run([places]() -> engine::Result<Findings> { return compare(places); },
                                      [done = std::move(done)](const engine::Result<Findings>& findings) {
                                          // If the comparison itself failed, nothing is changed,
                                          // but `done` is still called, so the caller goes on.
                                          if (findings && !findings->list.empty())
                                              mend(*findings);
                                          done();
                                      });
}

void StoredPack::expect(std::string_view list) {
    engine::Files& files = engine::Files::instance();
    if (!(list.empty() ? files.remove(kExpectedList) : files.write(kExpectedList, list)))
        engine::traceError("can't change " + std::string(kExpectedList));
}

} // namespace client
