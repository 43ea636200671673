#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/managers/animation/AnimationSprite.h"
#include "engine/animation/SkeletonData.h"

namespace client {

class AnimationCommonHelper;

// Makes animations from their folders ("texture/animations/…" with skeleton.json, texture.json and
// texture.png). A folder is loaded once; a change of screen drops it, and the sprites made from it, unless it
// is global.
class AnimationManager final : public engine::Living {
public:
    using OnSprite = std::function<void(const Ref<AnimationSprite>& sprite)>;

    static AnimationManager& instance();
    AnimationManager();

    struct Request {
        bool global = false;                 // Kept for the whole run; its sprites belong to their owner.
        bool checkCache = false;             // Takes the first sprite made before, if there is one.
        std::function<void()> onFailed = {}; // It can't be had, or the screen has changed: go on without.
    };
    // An empty symbol is the folder's first figure. Answers inside the call when the folder is there.
    void getAnimation(std::string_view folderUrl, std::string_view symbolName, OnSprite onComplete,
                      Request request);
    void getAnimation(std::string_view folderUrl, std::string_view symbolName, OnSprite onComplete) {
        getAnimation(folderUrl, symbolName, std::move(onComplete), {});
    }
    // Null when the folder is not loaded.
    Ref<AnimationSprite> getAnimationReady(std::string_view folderUrl, std::string_view symbolName,
                                           const Request& request);
    Ref<AnimationSprite> getAnimationReady(std::string_view folderUrl, std::string_view symbolName) {
        return getAnimationReady(folderUrl, symbolName, {});
    }

    // How a sprite that plays by itself stands in its container.
    struct Placing {
        double xPosition = 0;
        double yPosition = 0;
        bool autoControledLoop = false; // Without end; else once.
        bool autoDispose = false;
        std::function<void()> onComplete = {};
        OnSprite onGetComplete = {}; // Once it is in the container.
    };
    void addAnimationSprite(engine::Container& container, Placing placing, std::string_view folderUrl,
                            std::string_view symbolName = {}) {
        addAnimationSprite(container, std::move(placing), folderUrl, symbolName, Request{});
    }
    void addAnimationSprite(engine::Container& container, Placing placing, std::string_view folderUrl,
                            std::string_view symbolName, Request request);

    // Makes a sprite from a description that is loaded already, with scale 1. The caller disposes of it. Null
    // when the description is damaged.
    static Ref<AnimationSprite> getAnimationSpriteByData(std::string_view skeletonUrl,
                                                         Ref<engine::Atlas> atlas, const Value& skeletonJson,
                                                         std::string_view symbolName = {});
    static void addAnimationSpriteByData(engine::Container& container, Placing placing,
                                         std::string_view skeletonUrl, Ref<engine::Atlas> atlas,
                                         const Value& skeletonJson, std::string_view symbolName = {});

    // The pictures of a loaded animation, or null.
    Ref<engine::Atlas> getAnimationTextureAtlas(std::string_view folderUrl) const;
    // Sprites are shown twice as large as they are drawn; this keeps what a bone is given at its own size.
    static Ref<engine::Container> getBoneSprite(Ref<engine::DisplayObject> object);

    void clear();                                 // All that is not global.
    void clearAssets(std::string_view folderUrl); // Also drops every sprite whose folder contains this text.

    enum class Sprites { Keep, Dispose };
    void unCacheSpriteFromObject(AnimationSprite& sprite, Sprites sprites = Sprites::Keep);
    void clearCache(Sprites sprites = Sprites::Keep);
    void clearCacheByKey(std::string_view key, Sprites sprites = Sprites::Keep);
    void clearCacheByFolderUrl(std::string_view folderUrl);

    static AnimationCommonHelper& commonHelper();

private:
    struct Folder {
        Ref<engine::SkeletonData> data;
        Ref<engine::Atlas> atlas;
        bool isGlobal = false;
    };

    const Folder* readFolder(const std::string& folderUrl, bool isGlobal);
    Ref<AnimationSprite> makeSprite(const std::string& folderUrl, std::string_view symbolName,
                                    const Request& request);
    void drop(const std::string& folderUrl);
    void reloadGlobal(const std::function<void()>& loaded);
    static void place(engine::Container& container, const Placing& placing,
                      const Ref<AnimationSprite>& sprite);

    std::map<std::string, Folder, std::less<>> m_folders;
    std::map<std::string, std::vector<Ref<AnimationSprite>>, std::less<>>
        m_sprites; // By folder, "_", symbol.
};

} // namespace client
