/*
 * Loads groups of assets through one `AssetStore` and works out which file stands for an asset. A
 * pushed group waits in a queue until `checkLoad` takes it, drops what is repeated or already
 * held, and hands the rest to the store; `onGroupLoaded` then reports to the group and calls
 * `checkLoad` again, which keeps the chain going. The path functions are independent of that
 * queue, except that filtering maps each path it keeps by the rule in force, which all managers
 * share.
 */
#include "client/managers/GameAssetManager.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <set>

#include "client/Edition.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/Files.h"
#include "engine/sound/SoundData.h"

namespace client {

namespace {

constexpr std::size_t kExtensionLength = 3;
constexpr std::array<std::string_view, 4> kPictures = {"jpg", "jpeg", "png", "gif"};

std::string lower(std::string_view text) {
    std::string result(text);
    std::ranges::transform(result, result.begin(), [](unsigned char c) { return std::tolower(c); });
    return result;
}

// Without a dot `rfind` gives `npos`, and `npos + 1` wraps to 0, so the whole path comes back in
// lower case.
std::string extensionOf(std::string_view path) {
    return lower(path.substr(path.rfind('.') + 1));
}

// "texture/ui/summon.png" gives "summon". A path without a slash or without a dot works too, by
// the same wrap to 0 and because `substr` stops at the end.
std::string baseNameOf(std::string_view path) {
    std::string_view file = path.substr(path.rfind('/') + 1);
    return std::string(file.substr(0, file.rfind('.')));
}

std::string inFolder(std::string_view path) {
    const std::string& folder = Edition::instance().textureFolder;
    return folder.empty() ? std::string(path) : folder + '/' + std::string(path);
}

// The `min` keeps `substr` within range for texts shorter than three characters. Only the last
// three characters count, so "jpeg" ends in "peg" and is not compressible, although it is one of
// `kPictures`.
bool isCompressible(std::string_view url) {
    const std::string end = lower(url.substr(url.size() - std::min(url.size(), kExtensionLength)));
    return end == "png" || end == "jpg";
}

struct RuleInForce {
    GameAssetManager::PathRule rule = GameAssetManager::checkATF2;
};

// A rule may answer with an empty text, as `checkATF` does when the compressed file does not
// exist; the given path is used then.
std::string mapped(std::string_view url) {
    std::string path = GameAssetManager::getATFURL()(url);
    return path.empty() ? std::string(url) : path;
}

} // namespace

GameAssetManager::GameAssetManager(std::string name) : m_store(make<engine::AssetStore>(std::move(name))) {}

GameAssetManager::~GameAssetManager() = default;

void GameAssetManager::pushGroupQueue(Assets assets, Done onComplete, Progress onProgress, Done onDropped) {
    m_groupQueue.push_back(
        {std::move(assets), std::move(onComplete), std::move(onProgress), std::move(onDropped)});
    checkLoad();
}

// The queue and the current group are emptied first, so a later push finds no group in the way and
// starts loading at once. Waiting groups hear of the purge in the order they were pushed, the one
// being loaded last.
void GameAssetManager::purge() {
    std::vector<Group> dropped = std::exchange(m_groupQueue, {});
    if (m_currentGroup)
        dropped.push_back(*std::exchange(m_currentGroup, std::nullopt));
    m_store->purge();
    // Called later, because the code that empties the store has not finished yet.
    for (Group& group : dropped) {
        if (group.onDropped)
            engine::WorkQueue::instance().post(std::move(group.onDropped));
    }
}

Ref<engine::SoundData> GameAssetManager::sound(std::string_view name) const {
    return m_store->sound(name);
}

void GameAssetManager::checkLoad() {
    // One group at a time: a push during a load only queues, and `onGroupLoaded` comes back here
    // for the next one.
    if (m_currentGroup || m_groupQueue.empty())
        return;
    m_currentGroup = std::move(m_groupQueue.back());
    m_groupQueue.pop_back();
    // Only the asset list leaves the group. The rest stays in `m_currentGroup`, which marks the
    // store as busy and holds the callbacks until the load ends.
    Assets assets = std::exchange(m_currentGroup->assets, {});
    filterGroupAssets(assets);
    // The progress function is captured as a copy, since `m_currentGroup` is emptied at the end of
    // the load or by `purge`.
    m_store->load(std::move(assets), whileAlive([this] { onGroupLoaded(); }),
                  whileAlive([progress = m_currentGroup->onProgress](double share) {
                      if (progress)
                          progress(share);
                  }));
}

// From the end: of a path that is named twice, the last entry stays.
void GameAssetManager::filterGroupAssets(Assets& assets) const {
    std::set<std::string> paths;
    // Going backwards also keeps `erase` harmless to the loop: it shifts only entries that have
    // been visited already. The test comes before the decrement because `i` is unsigned.
    for (std::size_t i = assets.size(); i-- > 0;) {
        engine::AssetStore::File& file = assets[i];
        if (file.name.empty())
            file.name = baseNameOf(file.path);
        // Paths are compared as the caller wrote them, before the rule changes them.
        if (!paths.insert(file.path).second) {
            engine::trace("参数assets中有重复资源，" + file.path + "，加载将会被忽略");
            assets.erase(assets.begin() + i);
        } else if (isHeld(file)) {
            engine::trace("资源中已经有" + file.name + "，加载将会被忽略");
            assets.erase(assets.begin() + i);
        } else {
            // Mapped last, because `isHeld` chooses where to look by the original extension. Under
            // `checkATF2` with a texture folder a "png" becomes an "atf", which would be looked up
            // among the data files instead of the pictures.
            file.path = mapped(file.path);
        }
    }
}

bool GameAssetManager::isHeld(const engine::AssetStore::File& file) const {
    std::string extension = extensionOf(file.path);
    if (extension == "mp3")
        return m_store->sound(file.name) != nullptr;
    if (std::ranges::find(kPictures, extension) != kPictures.end())
        return m_store->picture(file.name) != nullptr;
    return m_store->xml(file.name) || !m_store->json(file.name).isNull() || m_store->bytes(file.name);
}

// The group is moved out before its callback runs. If `onComplete` pushes another group, that one
// can start inside the callback, and the `checkLoad` below then finds the store busy and does
// nothing.
void GameAssetManager::onGroupLoaded() {
    Group group = *std::exchange(m_currentGroup, std::nullopt);
    if (group.onComplete)
        engine::guarded("assets are there", group.onComplete);
    checkLoad();
}

// Without a texture folder the path comes back unchanged and the disk is not asked. With one, a
// file that is neither "png" nor "jpg" gives an empty text, which makes `mapped` fall back to the
// plain path.
std::string GameAssetManager::checkATF(std::string_view url) {
    if (Edition::instance().textureFolder.empty())
        return std::string(url);
    const std::string compressed = isCompressible(url) ? checkATF2(url) : "";
    return engine::Files::instance().find(compressed).empty() ? "" : compressed;
}

std::string GameAssetManager::checkATF2(std::string_view url) {
    if (Edition::instance().textureFolder.empty() || !isCompressible(url))
        return inFolder(url);
    // Cutting three characters leaves the dot in place: "a/b.png" with the folder "tex" becomes
    // "tex/a/b.atf".
    return inFolder(std::string(url.substr(0, url.size() - kExtensionLength)) + "atf");
}

std::string GameAssetManager::checkATF3(std::string_view url) {
    return url.find("texture/animations/") != url.npos ? checkATF2(url) : inFolder(url);
}

GameAssetManager::PathRule& GameAssetManager::getATFURL() {
    return engine::service<RuleInForce>().rule;
}

std::string GameAssetManager::getSystemAssetNormalUrl(std::string_view url) {
    return inFolder(url);
}

std::string GameAssetManager::getDynamicURL(std::string_view url) {
    return engine::Files::instance().find(mapped(url));
}

std::string GameAssetManager::getSystemAssetsURL(std::string_view url) {
    return engine::Files::instance().find(inFolder(url));
}

} // namespace client
