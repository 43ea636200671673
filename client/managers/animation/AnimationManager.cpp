/*
 * Turns animation folders into sprites and keeps both in two maps: m_folders holds what was read
 * from the files, m_sprites the sprites made for requests that are not global. A request for a
 * known folder is answered inside the call; otherwise the files go into the queue of the local or
 * global store, and readFolder() and then makeSprite() run once they are there. Disposing a sprite
 * calls back into unCacheSpriteFromObject(), which changes m_sprites, so the clearing methods take
 * entries out of that map before they dispose of anything.
 */
#include "client/managers/animation/AnimationManager.h"

#include <algorithm>

#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationCommonHelper.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr double kScale = 2; // Animations are drawn at half their size.

std::string skeletonOf(std::string_view folder) {
    return std::string(folder) + "/skeleton.json";
}

std::string partsOf(std::string_view folder) {
    return std::string(folder) + "/texture.json";
}

std::string pictureOf(std::string_view folder) {
    return std::string(folder) + "/texture.png";
}

// Loading, reloading and drop() share this list, so a file added here is also fetched and removed
// with its folder.
Assets filesOf(std::string_view folder) {
    return {byPath(skeletonOf(folder)), byPath(partsOf(folder)), byPath(pictureOf(folder))};
}

} // namespace

AnimationManager& AnimationManager::instance() {
    return engine::service<AnimationManager>();
}

AnimationManager::AnimationManager() {
    // Global folders outlive a change of pictures, so they have to be read again when the pictures
    // are installed anew. whileAlive() ties the callback to the life of this manager.
    TextureManager::onReInstall(
        whileAlive([this](const TextureManager::Done& loaded) { reloadGlobal(loaded); }));
}

void AnimationManager::getAnimation(std::string_view folderUrl, std::string_view symbolName,
                                    OnSprite onComplete, Request request) {
    if (Ref<AnimationSprite> sprite = getAnimationReady(folderUrl, symbolName, request)) {
        onComplete(sprite);
        return;
    }
    // Copied before `request` is moved into the lambda below, because both ways to fail need it:
    // the store when the files don't come, and the lambda when they come but give no sprite.
    auto onFailed = request.onFailed;
    auto onLoaded = whileAlive([this, folder = std::string(folderUrl), symbol = std::string(symbolName),
                                onComplete = std::move(onComplete), request = std::move(request)] {
        bool isThere = readFolder(folder, request.global);
        Ref<AnimationSprite> sprite = isThere ? makeSprite(folder, symbol, request) : nullptr;
        if (sprite)
            onComplete(sprite);
        else if (request.onFailed)
            request.onFailed();
    });
    GameAssetManager& store = request.global ? TextureManager::sGlobalAsset() : TextureManager::sLocalAsset();
    store.pushGroupQueue(filesOf(folderUrl), std::move(onLoaded), {}, std::move(onFailed));
}

Ref<AnimationSprite> AnimationManager::getAnimationReady(std::string_view folderUrl,
                                                         std::string_view symbolName,
                                                         const Request& request) {
    auto folder = m_folders.find(folderUrl);
    if (folder == m_folders.end())
        return nullptr;
    // Global wins and stays: a folder first loaded for one screen becomes global with the first
    // global request, and a later local request doesn't take that back. From then on clear() and
    // clearAssets() pass it over.
    folder->second.isGlobal |= request.global;
    return makeSprite(folder->first, symbolName, request);
}

// Null when its files are missing or damaged.
const AnimationManager::Folder* AnimationManager::readFolder(const std::string& folderUrl, bool isGlobal) {
    // Several requests can wait for the same folder before it is read. The first to arrive reads
    // it, and the others find its entry here.
    if (auto known = m_folders.find(folderUrl); known != m_folders.end())
        return &known->second;
    GameAssetManager& store = isGlobal ? TextureManager::sGlobalAsset() : TextureManager::sLocalAsset();
    Ref<engine::Texture> picture = store.texture(pictureOf(folderUrl));
    if (!picture) {
        engine::traceError(folderUrl + ": an animation without a picture");
        return nullptr;
    }
    auto atlas = engine::SkeletonData::readAtlas(store.json(partsOf(folderUrl)), picture, partsOf(folderUrl));
    if (!atlas) {
        engine::traceError(atlas.reason());
        return nullptr;
    }
    auto data = engine::SkeletonData::read(store.json(skeletonOf(folderUrl)), *atlas, skeletonOf(folderUrl));
    if (!data) {
        engine::traceError(data.reason());
        return nullptr;
    }
    // The entry is made only after the picture, the atlas and the skeleton have all been read. A
    // damaged folder therefore leaves nothing behind, and a later request tries again.
    return &m_folders.emplace(folderUrl, Folder{*data, *atlas, isGlobal}).first->second;
}

Ref<AnimationSprite> AnimationManager::makeSprite(const std::string& folderUrl, std::string_view symbolName,
                                                  const Request& request) {
    // at() throws for an unknown folder, so callers must have found or read it first.
    const Ref<engine::SkeletonData>& data = m_folders.at(folderUrl).data;
    // An empty symbol is replaced by the name of the first figure, so that both ways to ask share
    // one list. With folder "a/box" and first figure "open", an empty symbol and "open" both give
    // "a/box_open".
    std::string key =
        folderUrl + '_' + (symbolName.empty() ? data->armatureNames().front() : std::string(symbolName));
    // front() needs a list with something in it. That holds because a list is made together with
    // its first sprite, and unCacheSpriteFromObject() erases lists that have run empty. The caller
    // gets the very sprite that was handed out before, not a copy.
    if (auto listed = m_sprites.find(key); request.checkCache && listed != m_sprites.end())
        return listed->second.front();
    Ref<engine::Skeleton> armature = engine::Skeleton::create(data, symbolName);
    if (!armature) {
        engine::traceError(folderUrl + ": no figure " + std::string(symbolName));
        return nullptr;
    }
    auto sprite = make<AnimationSprite>(armature, folderUrl);
    sprite->setScale(kScale);
    // Sprites of global requests stay out of the list: clear() doesn't dispose of them, and
    // checkCache doesn't find them later.
    if (!request.global)
        m_sprites[key].push_back(sprite);
    return sprite;
}

void AnimationManager::addAnimationSprite(engine::Container& container, Placing placing,
                                          std::string_view folderUrl, std::string_view symbolName,
                                          Request request) {
    getAnimation(
        folderUrl, symbolName,
        container.whileAlive([&container, placing = std::move(placing)](const Ref<AnimationSprite>& sprite) {
            place(container, placing, sprite);
        }),
        std::move(request));
}

void AnimationManager::place(engine::Container& container, const Placing& placing,
                             const Ref<AnimationSprite>& sprite) {
    // These settings must stand before addChild(). When the container is on the stage already,
    // adding the sprite starts it at once, and it reads autoControledLoop at that moment to choose
    // between one loop and endless play.
    sprite->setAutoControlPlay(true);
    sprite->autoControledLoop = placing.autoControledLoop;
    sprite->autoDispose = placing.autoDispose;
    sprite->onComplete = placing.onComplete;
    sprite->setPosition({placing.xPosition, placing.yPosition});
    container.addChild(sprite);
    if (placing.onGetComplete)
        placing.onGetComplete(sprite);
}

Ref<AnimationSprite> AnimationManager::getAnimationSpriteByData(std::string_view skeletonUrl,
                                                                Ref<engine::Atlas> atlas,
                                                                const Value& skeletonJson,
                                                                std::string_view symbolName) {
    auto data = engine::SkeletonData::read(skeletonJson, atlas, skeletonUrl);
    if (!data) {
        engine::traceError(data.reason());
        return nullptr;
    }
    Ref<engine::Skeleton> armature = engine::Skeleton::create(*data, symbolName);
    // Made without a folder URL and not entered in m_sprites, so none of the clearing methods
    // reaches this sprite.
    return armature ? make<AnimationSprite>(armature) : nullptr;
}

void AnimationManager::addAnimationSpriteByData(engine::Container& container, Placing placing,
                                                std::string_view skeletonUrl, Ref<engine::Atlas> atlas,
                                                const Value& skeletonJson, std::string_view symbolName) {
    if (auto sprite = getAnimationSpriteByData(skeletonUrl, std::move(atlas), skeletonJson, symbolName))
        place(container, placing, sprite);
}

Ref<engine::Atlas> AnimationManager::getAnimationTextureAtlas(std::string_view folderUrl) const {
    auto folder = m_folders.find(folderUrl);
    return folder == m_folders.end() ? nullptr : folder->second.atlas;
}

Ref<engine::Container> AnimationManager::getBoneSprite(Ref<engine::DisplayObject> object) {
    auto wrapper = make<engine::Container>();
    // Inside a sprite of scale 2 the object comes out at 2 × 0.5 = 1. The factor sits on the
    // object and not on the wrapper, so a scale set on the wrapper later doesn't overwrite it.
    object->setScale(1 / kScale);
    wrapper->addChild(std::move(object));
    return wrapper;
}

void AnimationManager::clear() {
    // The URLs are gathered first because drop() erases from m_folders, which would invalidate the
    // iterator of the loop over it.
    std::vector<std::string> local;
    for (const auto& [url, folder] : m_folders) {
        if (!folder.isGlobal)
            local.push_back(url);
    }
    for (const std::string& url : local)
        drop(url);
    clearCache(Sprites::Dispose);
}

void AnimationManager::clearAssets(std::string_view folderUrl) {
    auto folder = m_folders.find(folderUrl);
    // For an unknown or global folder nothing happens at all; its listed sprites stay too.
    if (folder == m_folders.end() || folder->second.isGlobal)
        return;
    drop(std::string(folderUrl));
    clearCacheByFolderUrl(folderUrl);
}

void AnimationManager::drop(const std::string& folderUrl) {
    m_folders.erase(folderUrl);
    // Files are removed from the local store alone. Both callers have left out global folders
    // before they come here.
    for (const engine::AssetStore::File& file : filesOf(folderUrl))
        TextureManager::sLocalAsset().remove(file.name);
}

void AnimationManager::unCacheSpriteFromObject(AnimationSprite& sprite, Sprites sprites) {
    // The list may hold the last reference to the sprite. Without this one, erasing it there could
    // destroy the sprite before dispose() below. With Sprites::Dispose, onDispose() comes back
    // here with Sprites::Keep and finds nothing more to erase, so the calls end there.
    Ref<AnimationSprite> kept(&sprite);
    for (auto& [key, listed] : m_sprites)
        std::erase(listed, kept);
    std::erase_if(m_sprites, [](const auto& entry) { return entry.second.empty(); });
    if (sprites == Sprites::Dispose)
        sprite.dispose();
}

void AnimationManager::clearCache(Sprites sprites) {
    // begin() is taken afresh in each round, since disposing of a sprite can erase other entries
    // and would leave a kept iterator invalid.
    while (!m_sprites.empty())
        clearCacheByKey(std::string(m_sprites.begin()->first), sprites);
}

void AnimationManager::clearCacheByKey(std::string_view key, Sprites sprites) {
    auto listed = m_sprites.find(key);
    if (listed == m_sprites.end())
        return;
    // The list is moved out and its entry erased before the first dispose(), because each sprite
    // then calls unCacheSpriteFromObject(), which walks through m_sprites and erases from its
    // lists. A loop over the list in its old place would have it changed underneath. The moved
    // references also keep the sprites alive until the loop is done.
    std::vector<Ref<AnimationSprite>> forgotten = std::move(listed->second);
    m_sprites.erase(listed);
    for (const Ref<AnimationSprite>& sprite : forgotten) {
        if (sprites == Sprites::Dispose)
            sprite->dispose();
    }
}

void AnimationManager::clearCacheByFolderUrl(std::string_view folderUrl) {
    std::vector<std::string> keys;
    for (const auto& [key, listed] : m_sprites) {
        // The text may stand anywhere in the key, so "a/box" takes "a/box_open" and also
        // "a/box2_open".
        if (key.find(folderUrl) != std::string::npos)
            keys.push_back(key);
    }
    for (const std::string& key : keys)
        clearCacheByKey(key, Sprites::Dispose);
}

// After an update of the pictures; sprites that are on the screen keep the old ones.
void AnimationManager::reloadGlobal(const std::function<void()>& loaded) {
    Assets assets;
    std::vector<std::string> folders;
    for (const auto& [url, folder] : m_folders) {
        if (!folder.isGlobal)
            continue;
        folders.push_back(url);
        std::ranges::move(filesOf(url), std::back_inserter(assets));
    }
    TextureManager::PrepareGlobalAssets(std::move(assets), whileAlive([this, folders, loaded] {
                                            for (const std::string& url : folders) {
                                                // The old entry has to leave the map first, or
                                                // readFolder() would find it and return it unread.
                                                // If the new files can't be read, the old entry goes
                                                // back in, so the folder stays usable with its
                                                // former pictures. `loaded` is called after all
                                                // folders, whether or not each could be read.
                                                auto old = m_folders.extract(url);
                                                if (!readFolder(url, true))
                                                    m_folders.insert(std::move(old));
                                            }
                                            loaded();
                                        }));
}

AnimationCommonHelper& AnimationManager::commonHelper() {
    return engine::service<AnimationCommonHelper>();
}

} // namespace client
