#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "engine/assets/AssetStore.h"
#include "engine/assets/Atlas.h"

namespace client {

// What a screen or a widget needs: "texture/…" paths. An atlas is its picture and its XML, known by their
// file name ("summon"); see `byPath` for everything else.
using Assets = std::vector<engine::AssetStore::File>;

// A single picture, a sound or a data file, known by its whole path.
inline engine::AssetStore::File byPath(std::string path) {
    return {path, path};
}

// An asset store that loads one group of assets at a time, the newest group first. What it holds already
// is not loaded again.
class GameAssetManager final : public engine::Living {
public:
    using Done = std::function<void()>;
    using Progress = std::function<void(double share)>; // Ends at exactly 1.

    explicit GameAssetManager(std::string name);
    ~GameAssetManager() override;

    // `onComplete` comes in any case, missing files or not, unless the store is emptied before: then only
    // `onDropped` does, some time after `purge`. `onComplete` may run inside this call.
    void pushGroupQueue(Assets assets, Done onComplete, Progress onProgress = {}, Done onDropped = {});
    void purge();

    // Null when there is none. A stand-alone picture comes before a region of an atlas.
    Ref<engine::Texture> texture(std::string_view name) const { return m_store->texture(name); }
    Ref<engine::Texture> picture(std::string_view name) const {
        return m_store->picture(name);
    } // No regions.
    Ref<engine::Atlas> atlas(std::string_view name) const { return m_store->atlas(name); }
    Value json(std::string_view name) const { return m_store->json(name); }
    const engine::Xml* xml(std::string_view name) const { return m_store->xml(name); }
    Ref<engine::SoundData> sound(std::string_view name) const;
    void remove(std::string_view name) { m_store->remove(name); } // What is on the screen stays there.

    // Where the files of an asset lie, relative to the storage or the shipped folder. `checkATF2` names the
    // compressed file of every picture, `checkATF3` only of those in animations. `checkATF` names it only if
    // that file exists, and returns an empty text otherwise.
    using PathRule = std::string (*)(std::string_view url);
    static std::string checkATF(std::string_view url);
    static std::string checkATF2(std::string_view url);
    static std::string checkATF3(std::string_view url);
    static PathRule& getATFURL(); // The rule in force, `checkATF2` at first.
    static std::string getSystemAssetNormalUrl(std::string_view url); // With its own extension.
    // The same, as a file on the disk; empty when there is none.
    static std::string getDynamicURL(std::string_view url);
    static std::string getSystemAssetsURL(std::string_view url);

private:
    struct Group {
        Assets assets;
        Done onComplete;
        Progress onProgress;
        Done onDropped;
    };

    void checkLoad();
    void filterGroupAssets(Assets& assets) const;
    bool isHeld(const engine::AssetStore::File& file) const;
    void onGroupLoaded();

    Ref<engine::AssetStore> m_store;
    std::vector<Group> m_groupQueue; // The last one is loaded next.
    std::optional<Group> m_currentGroup;
};

} // namespace client
