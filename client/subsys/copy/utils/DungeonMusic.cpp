/*
 * Turns a copy's id into the path of one of eight music files.
 */
#include "client/subsys/copy/utils/DungeonMusic.h"

#include <algorithm>

#include "client/Basics.h"

namespace client::copy {

namespace {

constexpr int kPieces = 8;
constexpr std::size_t kDigitsAt = 3;

} // namespace

std::string dungeonMusicOf(std::string_view copyId) {
    // The capped offset keeps `substr` from throwing on a short id.
    const int number = Value(copyId.substr(std::min(kDigitsAt, copyId.size()), 2)).toInt();
    // 12 gives piece 4; 0 counts as 1.
    return "texture/fight_panel/music/bg/" + std::to_string((std::max(number, 1) - 1) % kPieces + 1) + ".mp3";
}

} // namespace client::copy
