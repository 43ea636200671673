/*
 * Creates the device bridge and finds asset files for programs outside the game. Most addresses
 * are answered at once; those in a listed folder first have the whole folder copied through the
 * work queue, and the callback follows when that has ended.
 */
#include "client/native/AneManager.h"

#include <algorithm>
#include <iterator>
#include <utility>
#include <vector>

#include "client/managers/GameAssetManager.h"
#include "client/native/AndroidAne.h"
#include "engine/base/Run.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/DiskFile.h"

namespace client {

namespace {

using Place = engine::Files::Place;

// Matched anywhere within the address, not only at its start.
constexpr std::string_view kApplicationFolders[] = {"texture/_systemAssets_/menu_notice"};

DBStore::File assetFile(std::string_view url) {
    return DBStore::OldGetFile(GameAssetManager::getSystemAssetNormalUrl(url));
}

struct Copy {
    std::string from; // Full paths.
    std::string to;
};

// All files in an asset's folder, in the newest version that texture packs have brought, and their places in
// the storage folder.
std::vector<Copy> copiesOf(std::string_view folder) {
    const engine::Files& files = engine::Files::instance();
    const std::string source = GameAssetManager::getSystemAssetNormalUrl(folder);
    std::vector<Copy> copies;
    // What follows `source` in a path is kept, so subfolders survive: `source` + "/a/b.png" goes
    // to the storage folder + "/" + `folder` + "/a/b.png".
    for (const std::string& path : files.list(source, Place::StoredOrShipped))
        copies.push_back({files.find(path), files.folder(Place::Stored) + '/' + std::string(folder) +
                                                path.substr(source.size())});
    return copies;
}

bool copyAll(const std::vector<Copy>& copies) {
    // Stops at the first file that can't be read or written; those already copied stay. An empty
    // list counts as success.
    return std::ranges::all_of(copies, [](const Copy& copy) {
        const engine::Result<std::string> bytes = engine::disk::read(copy.from);
        return bytes && engine::disk::replace(copy.to, *bytes);
    });
}

} // namespace

AneManager& AneManager::instance() {
    return engine::service<AneManager>();
}

AneManager::AneManager() : m_ane(std::make_unique<AndroidAne>()) {}

void AneManager::getApplicationFile(std::string url, OnFile onCallback) {
    const auto* folder = std::ranges::find_if(
        kApplicationFolders, [&](std::string_view each) { return url.find(each) != url.npos; });
    if (folder == std::end(kApplicationFolders)) {
        onCallback(assetFile(url));
        return;
    }
    auto answer = [url = std::move(url), onCallback = std::move(onCallback)](bool isCopied) {
        // If the copying failed, the caller still gets a file: the asset at its usual place.
        onCallback(isCopied ? DBStore::OldGetFile(url) : assetFile(url));
    };
    // The list is made before the job is queued, so the job itself only reads and writes files.
    // `folder` points into the constant array and stays valid although `url` was moved.
    engine::WorkQueue::instance().run([copies = copiesOf(*folder)] { return copyAll(copies); },
                                      std::move(answer));
}

} // namespace client
