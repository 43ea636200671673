/*
 * Turns the server's three maps into a status for the battles of the campaign, and answers
 * questions about a place by looking at its normal and elite copies together. `updateProgress`
 * replaces the maps, then walks the battle trees from their two roots, setting statuses and
 * rebuilding both lists. The queries first resolve the id of either copy to the pair; an unknown
 * id gives empty, zero or false. Between replies the counts are changed in place.
 */
#include "client/managers/CopyProgressManager.h"

#include <algorithm>
#include <optional>

#include "client/configs/CopyConfigManager.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"

namespace client {

namespace {

struct Twins {
    std::string normal;
    std::string elite; // Empty where a place has none.
};

// Takes the id of either copy. An elite battle is its own elite half, while a normal one has its
// counterpart looked up.
std::optional<Twins> findTwins(std::string_view id) {
    const CopyConfigManager& config = CopyConfigManager::instance();
    const Ref<BattleConfigInfo> battle = config.getBattleInfoByID(id);
    if (!battle)
        return std::nullopt;
    return Twins{battle->normalid(), battle->isNormal() ? config.getOtherBattleid(id) : battle->id};
}

// Some servers write an empty map as an empty list.
Value asMap(const Value& map) {
    return map.isObject() ? map : Value::object();
}

// A null map becomes an object first, and a missing count starts from 0. So a change of 0 only
// makes sure that the entry exists.
void addTo(Value& counts, std::string_view key, int change) {
    counts = asMap(counts);
    counts.set(key, counts[key].toInt() + change);
}

} // namespace

CopyProgressManager& CopyProgressManager::instance() {
    return engine::service<CopyProgressManager>();
}

void CopyProgressManager::updateProgress(const Value& info) {
    m_copyProgress = asMap(info[0]);
    m_fileRecord = asMap(info[1]);
    m_wipeRecord = asMap(info[2]);
    // The time of arrival belongs to the seconds just stored: 90 seconds recorded 30000
    // milliseconds ago mean 60 left.
    for (const Value::Entry& sweep : m_wipeRecord.entries())
        m_wiping.set(sweep.key, engine::Time::instance().milliseconds());

    const CopyConfigManager& config = CopyConfigManager::instance();
    m_firstBattle = config.GetFirstBattle();
    // `markStatus` only appends, so battles from the last reply must go first.
    m_koBattles.clear();
    m_newOpenBattles.clear();
    for (const Ref<BattleConfigInfo>& first : {m_firstBattle, config.GetFirstProBattle()}) {
        if (first)
            markStatus(first);
    }
}

// Statuses and lists keep their last values until the next `updateProgress`.
void CopyProgressManager::HasWin(std::string_view) {
    m_copyProgress = nullptr;
}

bool CopyProgressManager::isBattleFighting(std::string_view id) const {
    const std::optional<Twins> twins = findTwins(id);
    return twins && (m_fileRecord[twins->normal].isTrue() || m_fileRecord[twins->elite].isTrue());
}

std::string CopyProgressManager::getWipingBattleID(std::string_view id) const {
    const std::optional<Twins> twins = findTwins(id);
    if (!twins)
        return {};
    // If both copies are being swept, the normal one is named.
    if (m_wipeRecord[twins->normal].isTrue())
        return twins->normal;
    return m_wipeRecord[twins->elite].isTrue() ? twins->elite : "";
}

int CopyProgressManager::getLaveFightTimes(std::string_view copyId) const {
    const std::optional<Twins> twins = findTwins(copyId);
    if (!twins)
        return 0;
    const int daily = CopyConfigManager::instance().getBattleInfoByID(copyId)->totalFightTimes;
    // The counts are negative once fights are used: 5 a day with -2 and -1 leaves 2. The result
    // never falls below 0.
    return std::max(0, daily + foughtTimes[twins->normal].toInt() + foughtTimes[twins->elite].toInt());
}

// Booked under the normal id, whichever copy was fought: `getLaveFightTimes` adds up both.
void CopyProgressManager::reduceLaveFightTimes(std::string_view copyId, int reduceNum) {
    if (const std::optional<Twins> twins = findTwins(copyId))
        addTo(foughtTimes, twins->normal, -reduceNum);
}

int CopyProgressManager::getCopyBoughtTimes(std::string_view copyId) {
    const std::optional<Twins> twins = findTwins(copyId);
    if (!twins)
        return 0;
    addTo(boughtInfos, twins->normal, 0);
    addTo(boughtInfos, twins->elite, 0);
    return boughtInfos[twins->normal].toInt() + boughtInfos[twins->elite].toInt();
}

// The elite copies form a chain of their own, so the elite copy before this one must be done, too.
bool CopyProgressManager::isEliteOpen(std::string_view copyId) const {
    const CopyConfigManager& config = CopyConfigManager::instance();
    const std::optional<Twins> twins = findTwins(copyId);
    const Ref<BattleConfigInfo> normal = twins ? config.getBattleInfoByID(twins->normal) : nullptr;
    if (!normal || !isDone(normal->id))
        return false;
    const std::string eliteBefore = config.getOtherBattleid(normal->parentID);
    return eliteBefore.empty() || isDone(eliteBefore);
}

void CopyProgressManager::addCopyBoughtTimes(std::string_view copyId) {
    if (findTwins(copyId))
        addTo(boughtInfos, copyId, 1);
}

int CopyProgressManager::getFileCount() const {
    return static_cast<int>(m_fileRecord.size() + m_wipeRecord.size());
}

void CopyProgressManager::markStatus(const Ref<BattleConfigInfo>& battle) {
    // The first elite copy hangs under the first normal one, so it would be listed twice.
    const auto list = [&battle](std::vector<Ref<BattleConfigInfo>>& battles) {
        if (std::ranges::find(battles, battle) == battles.end())
            battles.push_back(battle);
    };
    // Tested first, because a done battle has an entry in the progress too and would otherwise
    // count as newly open.
    if (isDone(battle->id)) {
        battle->copyStatus = CopyStatusEnum::KO;
        list(m_koBattles);
    } else if (m_copyProgress.has(battle->id) || battle == m_firstBattle || isDone(battle->parentID)) {
        battle->copyStatus = CopyStatusEnum::NEW_OPEN;
        list(m_newOpenBattles);
    } else {
        battle->copyStatus = CopyStatusEnum::LOCK;
    }
    for (const Ref<BattleConfigInfo>& child : battle->childBattles)
        markStatus(child);
}

} // namespace client
