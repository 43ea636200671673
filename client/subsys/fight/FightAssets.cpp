/*
 * Turns the names of backgrounds, sounds and skill styles into asset paths, with a default for a
 * background that has none.
 */
#include "client/subsys/fight/FightAssets.h"

#include "client/configs/SkillConfigManager.h"

namespace client::fight {

engine::AssetStore::File backgroundFile(std::string_view name) {
    auto pathOf = [](std::string_view land) { return "texture/fight_panel/" + std::string(land) + ".jpg"; };
    // The name is replaced before both uses, so that path and name of the returned file agree.
    if (GameAssetManager::getDynamicURL(pathOf(name)).empty())
        name = kDefaultBackground;
    return {pathOf(name), std::string(name)};
}

std::string battleSound(std::string_view name) {
    return "texture/common/music/fight/" + std::string(name) + ".mp3";
}

std::string skillFolder(const Value& animation) {
    return "texture/animations/" + animation[0].toText();
}

std::string skillSound(const Value& animation) {
    const std::string key = animation[0].toText() + '/' + animation[1].toText();
    const std::string sound = SkillConfigManager::instance().getSoundByKey(key);
    // An empty name must stay empty, or it would become a path that ends in `/.mp3`.
    return sound.empty() ? sound : "texture/common/music/skill/" + sound + ".mp3";
}

} // namespace client::fight
