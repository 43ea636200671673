/*
 * Keeps three lists of counted entries, one per kind, and reports the new total after each change.
 * Changes reach an entry through `entry`, which finds it by key or makes it with a count of zero.
 * They then end in `updateStateCount`, which sweeps out entries with nothing left and calls
 * `onCountChange`. In between, a list may briefly hold counts of zero or less.
 */
#include "client/subsys/copy/utils/BuffControl.h"

#include <algorithm>

#include "client/configs/MapConfigManager.h"
#include "client/subsys/copy/fightPanelClass/RollModifiers.h"

namespace client::copy {

void BuffControl::initBuff(const Value& buffs, const Value& items) {
    for (const auto& [key, value] : buffs.entries()) {
        const int count = value.toInt();
        if (count <= 0)
            continue;
        const bool isModifier = RollModifiers::isKey(key);
        // The magic's number is not a count of buffs: it says for how many more stands it lasts.
        const bool isMagic = key == RollModifiers::kMagic;
        BuffData& buff = entry(key, isModifier ? BuffKind::Roll : BuffKind::Fight);
        buff.count += isMagic ? 1 : count;
        // A magic of 3 thus becomes one buff with a `rollCount` of 3; another modifier of 2
        // becomes two with a `rollCount` of 1.
        if (isModifier)
            buff.rollCount = isMagic ? count : 1;
    }
    // A negative count adds nothing, and an entry made for a zero is swept out below.
    for (const auto& [key, value] : items.entries())
        entry(key, BuffKind::Item).count += std::max(0, value.toInt());
    updateStateCount();
}

void BuffControl::pickBuff(std::string_view key, BuffKind kind, int count) {
    entry(key, kind).count += count;
    updateStateCount();
}

void BuffControl::resetBuff(const Value& items) {
    for (BuffData& item : list(BuffKind::Item)) {
        // Items the reply does not name keep their count, and names that are not held are ignored.
        if (items.has(item.key))
            item.count = items[item.key].toInt();
    }
    updateStateCount();
}

void BuffControl::reduceFightBuff() {
    for (BuffData& buff : list(BuffKind::Fight))
        --buff.count;
    updateStateCount();
}

void BuffControl::dropRollBuff(std::string_view key) {
    std::erase_if(list(BuffKind::Roll), [&](const BuffData& buff) { return buff.key == key; });
    updateStateCount();
}

std::vector<BuffData> BuffControl::GetAllBuff() const {
    std::vector<BuffData> all;
    for (const std::vector<BuffData>& buffs : m_lists)
        all.insert(all.end(), buffs.begin(), buffs.end());
    return all;
}

int BuffControl::GetAllBuffCount() const {
    int count = 0;
    for (const BuffData& buff : GetAllBuff())
        count += buff.count;
    return count;
}

// The reference points into a vector: use it before the next `entry` or sweep, either of which may
// move the elements.
BuffData& BuffControl::entry(std::string_view key, BuffKind kind) {
    std::vector<BuffData>& buffs = list(kind);
    if (const auto held = std::ranges::find(buffs, key, &BuffData::key); held != buffs.end())
        return *held;
    const MapConfigManager& table = MapConfigManager::instance();
    const Value& row = kind == BuffKind::Item ? table.GetBoxData(key) : table.GetBuffData(key);
    buffs.push_back(
        {.key = std::string(key), .imageId = row["smallicon"].toText(), .dec = row["desc"].toText()});
    return buffs.back();
}

void BuffControl::updateStateCount() {
    // Sweeping comes before counting, so no negative count lowers the total.
    for (std::vector<BuffData>& buffs : m_lists)
        std::erase_if(buffs, [](const BuffData& buff) { return buff.count <= 0; });
    if (onCountChange)
        onCountChange(GetAllBuffCount());
}

} // namespace client::copy
