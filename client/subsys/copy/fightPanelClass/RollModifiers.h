#pragma once

#include <array>
#include <functional>
#include <memory>

#include "client/subsys/copy/Forward.h"

namespace client::copy {

// Changes the next rolls, or what follows them, for a while.
class RollExecuteBase {
public:
    virtual ~RollExecuteBase() = default;

    virtual void Execute(BattleMap&) {}

    int rollCounter = 0;
    int rollMaxCount = 0;
};

// The modifiers that are active on a board, one of each kind at most.
class RollModifiers final {
public:
    static constexpr std::string_view kDesert = "Desert";
    static constexpr std::string_view kMagic = "Magic";
    static constexpr std::string_view kMarsh = "Marsh";
    static constexpr std::string_view kWind = "Wind";

    static bool isKey(std::string_view key);

    void push(std::string_view key, int count); // An unknown key changes nothing.
    RollExecuteBase* find(std::string_view key) const;

    int shownFace(int face) const; // What the die shows for a face that was dealt.
    // Changes the board's `rollCount`, unless the face was chosen. Either way, the modifiers last one roll
    // less.
    void countRoll(BattleMap& map, bool isChosen);
    void countStand(BattleMap& map); // Only the magic acts on stands.

private:
    void count(std::size_t index, BattleMap& map);

    std::array<std::unique_ptr<RollExecuteBase>, 4> m_active;
};

} // namespace client::copy
