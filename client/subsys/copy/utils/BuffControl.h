#pragma once

#include <array>
#include <functional>
#include <vector>

#include "client/subsys/copy/Forward.h"

namespace client::copy {

// One line of the state list.
struct BuffData {
    std::string key;
    std::string imageId; // Empty when the map table has no row for it.
    std::string dec;
    int count = 0;
    int rollCount = 0; // Of a roll buff from the entry reply: how long its modifier still lasts.
};

enum class BuffKind { Fight, Roll, Item };

// What the team carries through a run: buffs for fights, modifiers of its rolls, and event items.
class BuffControl final {
public:
    void initBuff(const Value& buffs, const Value& items); // Each is {key: count}.
    void pickBuff(std::string_view key, BuffKind kind, int count);
    void resetBuff(const Value& items); // New counts of the event items that are held.
    void reduceFightBuff();
    void dropRollBuff(std::string_view key);

    const std::vector<BuffData>& GetBuffDatas(BuffKind kind) const { return m_lists[static_cast<int>(kind)]; }
    std::vector<BuffData> GetAllBuff() const;
    int GetAllBuffCount() const;

    std::function<void(int count)> onCountChange; // With `GetAllBuffCount`.

private:
    std::vector<BuffData>& list(BuffKind kind) { return m_lists[static_cast<int>(kind)]; }
    BuffData& entry(std::string_view key, BuffKind kind);
    void updateStateCount();

    std::array<std::vector<BuffData>, 3> m_lists;
};

} // namespace client::copy
