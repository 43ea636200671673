/*
 * Adds energy to the player's shared record as time passes, and shows it in the badge, the bar and
 * the text. `update` shows the record and registers the count-down; its ticks come to
 * `advanceTime`, which adds the points due and calls `update` again. At the full 150 the next tick
 * clears the text and removes the count-down.
 */
#include "client/subsys/role/EneryUpdater.h"

#include <algorithm>
#include <limits>

#include "client/managers/TimerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/LanguageHelper.h"

namespace client::role {

namespace {

constexpr std::string_view kCountDown = "com.subsys.role.EneryUpdater";

} // namespace

EneryUpdater::EneryUpdater(Ref<EnergyBlock> block, Ref<S3ImageProgressBar> bar, Ref<engine::TextField> text)
    : m_block(std::move(block)),
      m_bar(std::move(bar)),
      m_text(std::move(text)),
      m_countDown(make<CountDownBase>(std::numeric_limits<double>::infinity())) {
    m_bar->setVaueLimits({0, kMostEnergy});
    m_countDown->onAdvaneTime = whileAlive([this](double seconds) { advanceTime(seconds); });
}

void EneryUpdater::update() {
    const double energy = UserInfoManager::s_user()->energy;
    m_bar->setValue(energy);
    m_block->setLevel(static_cast<int>(energy));
    // Energy may stand above the most; then there is nothing to wait for.
    if (energy > kMostEnergy)
        return;
    TimerManager::instance().addCountDown(kCountDown, m_countDown);
}

void EneryUpdater::advanceTime(double seconds) {
    UserInfo& user = *UserInfoManager::s_user();
    // Also reached when the energy was filled up from elsewhere between two ticks.
    if (user.energy >= kMostEnergy) {
        m_text->setText({});
        TimerManager::instance().removeCountDown(kCountDown);
        return;
    }
    user.engryAddLeaveTime -= seconds;
    if (user.engryAddLeaveTime < 0) {
        // After an absence, more than one point may be due.
        const int points = 1 + static_cast<int>(-user.engryAddLeaveTime / TIME_GAP);
        user.engryAddLeaveTime += points * TIME_GAP;
        user.energy = std::min(user.energy + points, kMostEnergy);
        update();
    }
    m_text->setText(LanguageHelper::T("ROLE_TO_GET_TIME") +
                    FormatHelper::formatTimeBySecondToMinute(user.engryAddLeaveTime));
}

} // namespace client::role
