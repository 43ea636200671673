/*
 * Keeps loaded assets in one map per kind and answers lookups by name. `load` hands a batch to the
 * loader, whose callback brings the finished batch to `Data::keep`: it files each asset under its
 * name, then joins pictures with descriptions of the same name into atlases and fonts. A picture
 * joined into an atlas leaves `pictures`, so the lookups fall back to the atlas for it. The
 * callback points at the store, so the loader is disposed before the data goes.
 */
#include "engine/assets/AssetStore.h"

#include "engine/assets/AssetLoader.h"
#include "engine/base/Trace.h"
#include "engine/text/BitmapFont.h"

namespace engine {

namespace {

// `std::less<>` lets a lookup compare a `string_view` with the keys, without building a string
// first.
template <class T>
using Named = std::map<std::string, T, std::less<>>;

template <class T>
const T* find(const Named<T>& things, std::string_view name) {
    auto found = things.find(name);
    return found == things.end() ? nullptr : &found->second;
}

// Gives a copy, or an empty T when the name is unknown: a null Ref, for instance.
template <class T>
T valueOf(const Named<T>& things, std::string_view name) {
    const T* found = find(things, name);
    return found ? *found : T();
}

template <class T>
void erase(Named<T>& things, std::string_view name) {
    auto found = things.find(name);
    if (found != things.end())
        things.erase(found);
}

bool isFont(const LoadedAsset& asset) {
    return asset.path.ends_with(".fnt");
}

} // namespace

struct AssetStore::Data {
    std::string name;
    Ref<AssetLoader> loader;
    Named<Ref<Texture>> pictures;
    Named<Ref<Atlas>> atlases;
    Named<Ref<SoundData>> sounds;
    Named<Xml> xmls;
    Named<Value> jsons;
    Named<std::string> bytes;

    void keep(std::vector<LoadedAsset> assets);
    void keep(const std::string& name, AssetContent content);
    void joinAtlas(const LoadedAsset& asset);
    void joinFont(const LoadedAsset& asset);
};

void AssetStore::Data::keep(std::vector<LoadedAsset> assets) {
    for (LoadedAsset& asset : assets) {
        // A picture wins over a failure. Fonts keep their content here, because `joinFont` reads
        // it from the asset; the content of the others is moved away.
        if (auto* failure = std::get_if<Failure>(&asset.content); failure && !asset.picture)
            traceError(name + ": " + failure->reason);
        else if (asset.picture)
            pictures.insert_or_assign(asset.name, asset.picture);
        else if (!isFont(asset))
            keep(asset.name, std::move(asset.content));
    }
    // Joined only at the end, because either half of an atlas or font may come first.
    for (const LoadedAsset& asset : assets) {
        if (isFont(asset))
            joinFont(asset);
        else
            joinAtlas(asset);
    }
}

// The type held by the variant picks the map, and a second asset of the same kind and name
// replaces the first. Content of another type is dropped silently.
void AssetStore::Data::keep(const std::string& name, AssetContent content) {
    if (auto* sound = std::get_if<Ref<SoundData>>(&content))
        sounds.insert_or_assign(name, *sound);
    else if (auto* xml = std::get_if<Xml>(&content))
        xmls.insert_or_assign(name, std::move(*xml));
    else if (auto* json = std::get_if<Value>(&content))
        jsons.insert_or_assign(name, *json);
    else if (auto* text = std::get_if<std::string>(&content))
        bytes.insert_or_assign(name, std::move(*text));
}

// Works from the maps and not from the batch, so the picture and the description may come from
// different loads. When both are in one batch, the first call joins and erases them, so the second
// finds no picture and returns.
void AssetStore::Data::joinAtlas(const LoadedAsset& asset) {
    const Xml* description = find(xmls, asset.name);
    Ref<Texture> picture = valueOf(pictures, asset.name);
    if (!description || !picture || !Atlas::isDescription(*description))
        return;
    Result<Ref<Atlas>> atlas = Atlas::read(*description, picture, asset.path);
    if (!atlas) {
        traceError(name + ": " + atlas.reason());
        return;
    }
    atlases.insert_or_assign(asset.name, *atlas);
    erase(pictures, asset.name);
    erase(xmls, asset.name);
}

// The text of a font is put in no map, so the join happens only in the batch that brings the
// ".fnt"; its picture may be there from an earlier one.
void AssetStore::Data::joinFont(const LoadedAsset& asset) {
    const std::string* description = std::get_if<std::string>(&asset.content);
    Ref<Texture> picture = valueOf(pictures, asset.name);
    if (!description || !picture)
        return;
    Result<Ref<BitmapFont>> font = BitmapFont::read(*description, picture, asset.path);
    if (!font) {
        traceError(name + ": " + font.reason());
        return;
    }
    BitmapFonts::instance().add(asset.name, *font);
    erase(pictures, asset.name);
}

AssetStore::AssetStore(std::string name) : m_data(std::make_unique<Data>()) {
    m_data->name = std::move(name);
    m_data->loader =
        make<AssetLoader>([this](std::vector<LoadedAsset> assets) { m_data->keep(std::move(assets)); });
}

AssetStore::~AssetStore() {
    m_data->loader->dispose();
}

void AssetStore::takeApart() {
    purge();
    Living::takeApart();
}

void AssetStore::load(std::vector<File> files, Done done, Progress progress) {
    // The loader needs at least one asset, so an empty load ends here, with progress 1 before
    // `done`.
    if (files.empty()) {
        if (progress)
            guarded("progress of a load", [&] { progress(1); });
        if (done)
            guarded("end of a load", done);
        return;
    }
    std::vector<LoadedAsset> assets;
    for (File& file : files) {
        // Taken before the next line moves the path away.
        std::string name = file.name.empty() ? assetBaseName(file.path) : std::move(file.name);
        assets.push_back({.path = std::move(file.path), .name = std::move(name)});
    }
    m_data->loader->load(std::move(assets), std::move(done), std::move(progress));
}

bool AssetStore::isLoading() const {
    return m_data->loader->isLoading();
}

Ref<Texture> AssetStore::texture(std::string_view name) const {
    if (Ref<Texture> picture = valueOf(m_data->pictures, name))
        return picture;
    // Atlases are asked in the order of their names: a region in both "a" and "b" comes from "a".
    for (const auto& [atlasName, atlas] : m_data->atlases) {
        if (Ref<Texture> region = atlas->texture(name))
            return region;
    }
    return nullptr;
}

Ref<Texture> AssetStore::picture(std::string_view name) const {
    if (Ref<Texture> picture = valueOf(m_data->pictures, name))
        return picture;
    Ref<Atlas> atlas = this->atlas(name);
    return atlas ? atlas->picture() : nullptr;
}

Ref<Atlas> AssetStore::atlas(std::string_view name) const {
    return valueOf(m_data->atlases, name);
}

Ref<SoundData> AssetStore::sound(std::string_view name) const {
    return valueOf(m_data->sounds, name);
}

// After a join the description lives in the atlas, so a pointer got earlier from `xmls` no longer
// holds.
const Xml* AssetStore::xml(std::string_view name) const {
    if (const Xml* xml = find(m_data->xmls, name))
        return xml;
    const Ref<Atlas>* atlas = find(m_data->atlases, name);
    return atlas ? &(*atlas)->description() : nullptr;
}

Value AssetStore::json(std::string_view name) const {
    return valueOf(m_data->jsons, name);
}

const std::string* AssetStore::bytes(std::string_view name) const {
    return find(m_data->bytes, name);
}

void AssetStore::remove(std::string_view name) {
    erase(m_data->pictures, name);
    erase(m_data->atlases, name);
    erase(m_data->sounds, name);
    erase(m_data->xmls, name);
    erase(m_data->jsons, name);
    erase(m_data->bytes, name);
}

void AssetStore::purge() {
    // Silenced before the clearing, so that no batch on its way fills the maps again.
    m_data->loader->drop();
    m_data->pictures.clear();
    m_data->atlases.clear();
    m_data->sounds.clear();
    m_data->xmls.clear();
    m_data->jsons.clear();
    m_data->bytes.clear();
}

} // namespace engine
