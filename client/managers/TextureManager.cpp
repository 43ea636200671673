/*
 * Passes requests for pictures, atlases and asset groups to one of two stores, which live in one
 * service object together with the list of reloads. Look-ups for cards, heads and goods try the
 * local store, then the global one, then a default skin that install() has queued. reInstall()
 * empties the global store, queues the base skins again and then runs the registered reloads in
 * turn. Two path builders turn ids into file names by way of the config tables, and the clone
 * methods draw a display object into a new texture.
 */
#include "client/managers/TextureManager.h"

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/utils/DesignSurface.h"
#include "engine/base/Run.h"
#include "engine/display/Image.h"

namespace client {

namespace {

constexpr std::string_view kDefaultCard = "DefaultCard";
constexpr std::string_view kDefaultCardHead = "DefaultCardHead";
constexpr std::string_view kDefaultGoodsHead = "DefaultGoodsHead";
constexpr std::string_view kCommon = "common";
constexpr std::string_view kPictureEnd = ".png";

struct Stores {
    Ref<GameAssetManager> global = make<GameAssetManager>("global");
    Ref<GameAssetManager> local = make<GameAssetManager>("local");
    std::vector<std::function<void(TextureManager::Done)>> reloads; // They load other global assets again.
};

Stores& stores() {
    return engine::service<Stores>();
}

Assets globalSkins() {
    std::string cards(TextureManager::DEFAULT_CARD_PATH);
    std::string goods(TextureManager::DEFAULT_GOODS_PATH);
    // The defaults are named by the same constants that the look-ups fall back to, so the two
    // can't drift apart.
    return {
        {cards + "default.png", std::string(kDefaultCard)},
        {cards + "default_head.png", std::string(kDefaultCardHead)},
        {goods + "default_head.png", std::string(kDefaultGoodsHead)},
        {"texture/common/bg1.png", "bg1"},
        {"texture/common/common.png"},
        {"texture/common/common.xml"},
        byPath(std::string(SoundManager::kClickSound)),
    };
}

// One after the other, then `done`.
void reloadFrom(std::size_t index, TextureManager::Done done) {
    // The size is read anew at each step, so a reload that is registered while others run still
    // gets its turn. With none registered, index 0 equals size 0 and `done` runs at once.
    if (index == stores().reloads.size()) {
        done();
        return;
    }
    // A copy, because a reload that registers another one can make the vector move its elements
    // while this one is still running.
    auto reload = stores().reloads[index];
    // With two reloads, index 0 calls back into index 1, and that one into index 2, where `done`
    // runs. A reload that doesn't call its argument stops the chain there.
    reload([index, done = std::move(done)] { reloadFrom(index + 1, done); });
}

Ref<engine::Texture> find(std::string_view name) {
    // The local store comes first, so a screen's own picture hides a global one of the same name.
    Ref<engine::Texture> texture = stores().local->texture(name);
    return texture ? texture : stores().global->texture(name);
}

// The fallback is looked up in the global store only, where globalSkins() puts the defaults. Until
// they are loaded the result can still be null.
Ref<engine::Texture> findOr(std::string_view name, std::string_view fallback) {
    Ref<engine::Texture> texture = find(name);
    return texture ? texture : stores().global->texture(fallback);
}

// The image id "12" gives "texture/cards/heads/12.png".
std::string headOf(const std::string& imageId) {
    return std::string(TextureManager::DEFAULT_HEAD_PATH).append(imageId).append(kPictureEnd);
}

} // namespace

GameAssetManager& TextureManager::sGlobalAsset() {
    return *stores().global;
}

GameAssetManager& TextureManager::sLocalAsset() {
    return *stores().local;
}

void TextureManager::install(Done onReady) {
    stores().global->pushGroupQueue(globalSkins(), std::move(onReady));
}

void TextureManager::reInstall(Done done) {
    // From here until the queue has finished, look-ups can't count on the default skins.
    stores().global->purge();
    stores().global->pushGroupQueue(globalSkins(), [done = std::move(done)] {
        // The frame is made again once the base skins are in, and before the first registered
        // reload starts.
        LayerManager::instance().createFrame();
        reloadFrom(0, done);
    });
}

// Entries stay for the whole run, and each reInstall() calls them all in the order of
// registration. Registering the same function twice loads its assets twice.
void TextureManager::onReInstall(std::function<void(Done loaded)> again) {
    stores().reloads.push_back(std::move(again));
}

void TextureManager::PrepareAssets(Assets assets, Done onAllComplete, Progress onProgress) {
    stores().local->pushGroupQueue(std::move(assets), std::move(onAllComplete), std::move(onProgress));
}

void TextureManager::PrepareGlobalAssets(Assets assets, Done onAllComplete, Progress onProgress) {
    // An empty list doesn't touch the queue: `onAllComplete` then runs inside the call, and
    // `onProgress` isn't called.
    if (!assets.empty())
        stores().global->pushGroupQueue(std::move(assets), std::move(onAllComplete), std::move(onProgress));
    else if (onAllComplete)
        onAllComplete();
}

void TextureManager::CleanLocal() {
    stores().local->purge();
}

Ref<engine::Texture> TextureManager::GetCommonTexture(std::string_view name) {
    Ref<engine::Atlas> common = GetGlobalTextureAtlas(kCommon);
    // Null stands for both cases: the atlas isn't loaded, or it has no part of that name.
    return common ? common->texture(name) : nullptr;
}

Ref<engine::Atlas> TextureManager::GetGlobalTextureAtlas(std::string_view name) {
    return stores().global->atlas(name);
}

Ref<engine::Texture> TextureManager::GetGlobalTexture(std::string_view name) {
    return stores().global->texture(name);
}

Ref<engine::Atlas> TextureManager::GetLocalTextureAtlas(std::string_view name) {
    return stores().local->atlas(name);
}

Ref<engine::Texture> TextureManager::GetLocalTexture(std::string_view name) {
    return stores().local->picture(name);
}

Ref<engine::Texture> TextureManager::GetHeroFaceTexture(std::string_view name) {
    return findOr(name, kDefaultCard);
}

Ref<engine::Texture> TextureManager::GetHeroHeadTexture(std::string_view name) {
    return findOr(name, kDefaultCardHead);
}

Ref<engine::Texture> TextureManager::GetGoodsHeadTexture(std::string_view name) {
    return findOr(name, kDefaultGoodsHead);
}

bool TextureManager::CheckHeroFaceTexture(std::string_view name) {
    return find(name) != nullptr;
}

std::string TextureManager::GetCardSkin(std::string_view id) {
    Ref<CardConfigInfo> card = CardConfigManager::instance().getCardConfigBySourceID(id);
    // An unknown id comes back bare, without folder or ending, whereas GetCardHeadSkin() builds a
    // path from it.
    if (!card)
        return std::string(id);
    return std::string("texture/cards/normal/").append(card->imageID).append(kPictureEnd);
}

std::string TextureManager::GetCardHeadSkin(std::string_view id) {
    // The order decides what an id is: first an equipment fragment, then a fragment, and only then
    // a card. An equipment fragment without a config row uses its id as the image name.
    if (EquipFragInfoManager::IsEquipFragById(id)) {
        Ref<EquipFragConfigInfo> frag = EquipFragConfigManager::instance().getFragInfo(std::string(id));
        return headOf(frag ? frag->imageID : std::string(id));
    }
    if (FragInfoManager::IsFragById(id))
        return headOf(FragConfigManager::instance().getFragInfo(std::string(id))->imageID);
    // What is no fragment is taken for a card. An unknown id such as "7" becomes its own image
    // name: "texture/cards/heads/7.png".
    Ref<CardConfigInfo> card = CardConfigManager::instance().getCardConfigBySourceID(id);
    return headOf(card ? card->imageID : std::string(id));
}

Ref<engine::FrameClip> TextureManager::GetEffects(std::string_view id) {
    // The id "5" asks for the atlas "ef_5". Only the local store is searched, so the effect has to
    // be loaded for the present screen.
    Ref<engine::Atlas> effect = GetLocalTextureAtlas("ef_" + std::string(id));
    return effect ? make<engine::FrameClip>(effect->textures("")) : nullptr;
}

Ref<engine::Image> TextureManager::Clone(engine::DisplayObject* target) {
    // Tested here as well as in CloneTexture(), as otherwise an image would be made around a null
    // texture.
    return target ? make<engine::Image>(CloneTexture(target)) : nullptr;
}

Ref<engine::Texture> TextureManager::CloneTexture(engine::DisplayObject* target) {
    if (!target)
        return nullptr;
    // Width and height are those of the object at this moment; later changes to it don't reach the
    // copy.
    Ref<engine::Texture> copy =
        engine::Texture::forDrawing(target->width(), target->height(), DesignSurface::current().scale);
    bool isContainer = dynamic_cast<engine::Container*>(target);
    copy->draw(*target,
               isContainer ? engine::Texture::Placement::Identity : engine::Texture::Placement::OwnTransform);
    return copy;
}

} // namespace client
