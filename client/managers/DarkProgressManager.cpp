/*
 * Keeps the fewest deaths per dark battle and derives stars and statuses from them. A reply goes
 * through `updateProgress`, which ends the doubt and marks the whole tree; a win goes through
 * `recordWin`, which touches only that battle and its children.
 */
#include "client/managers/DarkProgressManager.h"

#include <algorithm>

#include "client/configs/DarkCopyConfigManager.h"
#include "engine/base/Run.h"

namespace client {

namespace {

constexpr double kMostStars = 3;

// The fewest deaths of a win are a text, "0" for the best one. A battle that is only open has an empty text.
bool isWon(const Value& deaths) {
    return deaths.isText() ? !deaths.text().empty() : deaths.isTrue();
}

} // namespace

DarkProgressManager& DarkProgressManager::instance() {
    return engine::service<DarkProgressManager>();
}

void DarkProgressManager::updateProgress(const Value& progress) {
    isInDoubt = false;
    if (!progress.isNull()) // Null says nothing new: the known progress stays.
        m_copyProgress = progress.isObject() ? progress : Value::object();
    if (const Ref<DarkBattleConfigInfo> first = DarkCopyConfigManager::instance().GetFirstBattle())
        markStatus(*first, *first);
}

// Each member lost costs a star: 1 lost gives 2 stars, 5 lost give 0. NaN is caught first, as it
// has no defined conversion to int.
int DarkProgressManager::getCopyStar(std::string_view id) const {
    const double lost = m_copyProgress[id].toReal();
    return std::isnan(lost) ? 0 : static_cast<int>(std::clamp(kMostStars - lost, 0.0, kMostStars));
}

void DarkProgressManager::recordWin(std::string_view id, int deaths) {
    // While the progress is null the win is not written: a map holding just this one would pass
    // for known in `isKnown`.
    if (m_copyProgress.isObject()) {
        const Value& best = m_copyProgress[id];
        // Stored as text, since `isWon` takes "0" for a win but not the number 0. A best of "2"
        // becomes "1" after 1 death and stays "2" after 3.
        m_copyProgress.set(id, std::to_string(isWon(best) ? std::min(best.toInt(), deaths) : deaths));
    }
    const Ref<DarkBattleConfigInfo> battle = DarkCopyConfigManager::instance().getBattleInfoByID(id);
    if (!battle)
        return;
    battle->copyStatus = CopyStatusEnum::KO;
    for (const Ref<DarkBattleConfigInfo>& child : battle->childBattles) {
        // Only locked children change, so one that is already won keeps its status.
        if (child->copyStatus == CopyStatusEnum::LOCK)
            child->copyStatus = CopyStatusEnum::NEW_OPEN;
    }
}

void DarkProgressManager::markStatus(DarkBattleConfigInfo& battle, const DarkBattleConfigInfo& first) const {
    if (isWon(m_copyProgress[battle.id]))
        battle.copyStatus = CopyStatusEnum::KO;
    else if (m_copyProgress.has(battle.id) || &battle == &first || isWon(m_copyProgress[battle.parentID]))
        battle.copyStatus = CopyStatusEnum::NEW_OPEN;
    else
        battle.copyStatus = CopyStatusEnum::LOCK;
    for (const Ref<DarkBattleConfigInfo>& child : battle.childBattles)
        markStatus(*child, first);
}

} // namespace client
