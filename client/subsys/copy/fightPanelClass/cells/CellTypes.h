#pragma once

#include <string_view>

namespace client::copy::CellTypes {

// The type codes of a map's cells.
enum Code {
    NORMAL,
    ENDPOINT,
    STARTPOINT,
    MONSTER,
    FIGHT,
    BOOM,
    BOX,
    BUFF,
    DESERT,
    EVENT,
    EXP,
    GAMEPOINT,
    LUCKY,
    MAGIC,
    MARSH,
    POINT,
    PVP,
    RECOVER,
    RITEM,
    SEND,
    SOUL,
    WIND,
    BEETLE,
    OTHERSTART,
    EVENTTIPS
};

// Animations whose pictures lie in the screen's atlas: a teleport's gate, and the bubbles before a fight.
inline constexpr std::string_view CELL_SENTO = "texture/fight_panel/cell_19.json";
inline constexpr std::string_view CELL_DIALOG = "texture/fight_panel/cell_dialog.json";

} // namespace client::copy::CellTypes
