#pragma once

#include <string>
#include <string_view>

#include "client/managers/GameAssetManager.h"

// Where the pictures, animations and sounds of battles lie.
namespace client::fight {

inline constexpr std::string_view kBattleAtlas = "fight_movie";
inline constexpr std::string_view kDefaultBackground = "bat01";
inline constexpr std::string_view kLandingSound = "texture/common/music/fight/drop_out.mp3";

// How a battle begins.
inline constexpr std::string_view kStartDefault = "texture/ui_animations/fight_start";
inline constexpr std::string_view kStartPvp = "texture/ui_animations/fight_start_pvp";
inline constexpr std::string_view kStartPrison = "texture/ui_animations/fight_start_prison";

// A name that has no picture, or leads out of the assets, gives the default one.
engine::AssetStore::File backgroundFile(std::string_view name);
std::string battleSound(std::string_view name);

// From a style's [folder, name]. The sound is empty when the style has none.
std::string skillFolder(const Value& animation);
std::string skillSound(const Value& animation);

} // namespace client::fight
