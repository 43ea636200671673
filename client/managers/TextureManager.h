#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/managers/GameAssetManager.h"
#include "engine/display/FrameClip.h"

namespace client {

// All pictures, sounds and data files that the client shows: a global store for the whole run, and a local
// one that every change of screen empties.
class TextureManager final {
public:
    using Done = GameAssetManager::Done;
    using Progress = GameAssetManager::Progress;

    static constexpr std::string_view DEFAULT_CARD_PATH = "texture/cards/";
    static constexpr std::string_view DEFAULT_GOODS_PATH = "texture/goods/";
    static constexpr std::string_view DEFAULT_HEAD_PATH = "texture/cards/heads/";

    static GameAssetManager& sGlobalAsset();
    static GameAssetManager& sLocalAsset();

    // Loads what every screen needs: default pictures, "bg1", the atlas "common", the click sound.
    static void install(Done onReady);
    // The same with new files. `done` waits for everybody who asked with `onReInstall`.
    static void reInstall(Done done);
    // For owners of other global assets: `again` loads them once more and then calls its argument.
    static void onReInstall(std::function<void(Done loaded)> again);

    // Into the local store. `onAllComplete` may run inside the call; it never does when the screen changes.
    static void PrepareAssets(Assets assets, Done onAllComplete, Progress onProgress = {});
    static void PrepareGlobalAssets(Assets assets, Done onAllComplete, Progress onProgress = {});
    static void CleanLocal();

    // Null when there is none.
    static Ref<engine::Texture> GetCommonTexture(std::string_view name);
    static Ref<engine::Atlas> GetGlobalTextureAtlas(std::string_view name);
    static Ref<engine::Texture> GetGlobalTexture(std::string_view name);
    static Ref<engine::Atlas> GetLocalTextureAtlas(std::string_view name);
    // A stand-alone picture. Parts of an atlas come from `Pictures`: many atlases have a "title".
    static Ref<engine::Texture> GetLocalTexture(std::string_view name);

    // From the local store, else from the global one, else the default card, head or goods picture.
    static Ref<engine::Texture> GetHeroFaceTexture(std::string_view name);
    static Ref<engine::Texture> GetHeroHeadTexture(std::string_view name);
    static Ref<engine::Texture> GetGoodsHeadTexture(std::string_view name);
    static bool CheckHeroFaceTexture(std::string_view name); // Whether it is there without a default.

    // Paths of a card's picture, and of the head of anything that has an id.
    static std::string GetCardSkin(std::string_view id);
    static std::string GetCardHeadSkin(std::string_view id);

    // The local atlas "ef_" + id as a film; null when it is not loaded.
    static Ref<engine::FrameClip> GetEffects(std::string_view id);
    // A picture of what the object shows now, as sharp as the window.
    static Ref<engine::Image> Clone(engine::DisplayObject* target);
    static Ref<engine::Texture> CloneTexture(engine::DisplayObject* target);
};

} // namespace client
