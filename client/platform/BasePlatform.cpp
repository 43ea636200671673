/*
 * Supplies what a channel's adapter inherits: login and role hooks, shop lists read from the
 * platform configuration, and a purchase that only shows a tip. LoginSuccess notes the player's
 * level and CheckLevelChange compares with it, so the login has to come first or the first check
 * compares with 0. The back key handler remembers the box it opened, so that a second press
 * answers the question instead of stacking another.
 */
#include "client/platform/BasePlatform.h"

#include "client/components/Say.h"
#include "client/configs/PlatformConfigManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client {

BasePlatform::BasePlatform() = default;
BasePlatform::~BasePlatform() = default;

void BasePlatform::ShowLoginPlan(const std::string&, const Value&, OnLoginData) {}

void BasePlatform::onCreateRole(const std::string&, const std::string&, const std::string&) {}

void BasePlatform::LoginSuccess(const Value&, const std::string&) {
    m_oldlevel = UserInfoManager::s_user()->level();
}

void BasePlatform::CheckLevelChange() {
    const int level = UserInfoManager::s_user()->level();
    // Any difference counts, a fall as well as a rise, and a jump from 9 to 11 gives one call, not
    // two.
    if (level == m_oldlevel)
        return;
    onLevelChange();
    m_oldlevel = level;
}

void BasePlatform::onkeyDown(engine::Event& event) {
    const int* code = event.data<int>();
    if (!code || *code != engine::App::kBackKey)
        return;
    event.preventDefault();
    MessageBoxManager& messages = MessageBoxManager::instance();
    // The exchange forgets the box whether or not it still shows. If it was closed by other means,
    // this press asks again.
    if (Ref<MessageBox> open = std::exchange(m_box, nullptr); open && messages.isShowing(*open)) {
        open->autoClick();
        return;
    }
    if (!messages.layer()) // Still starting: there is nowhere to ask.
        return;
    messages.Confirm(LanguageHelper::T("TIPS"), LanguageHelper::T("BASE_PLA_IS_OUT"), [](int button) {
        if (button == 0)
            engine::App::instance().close();
    });
    // The box is found by being on top, so this must directly follow Confirm, before another box
    // can open.
    m_box = messages.topBox();
}

void BasePlatform::SwitchCount() {
    engine::App::instance().restart();
}

Value BasePlatform::GetNormalGoodsInfoList() {
    return PlatformConfigManager::instance().goodsInfoList;
}

Value BasePlatform::GetMonthCardInfo() {
    return PlatformConfigManager::instance().monthCardConfig;
}

Value BasePlatform::GetGoldPointMonthCardInfo() {
    return PlatformConfigManager::instance().goldPointMonthCardConfig;
}

void BasePlatform::PayGoods(const std::string&, double, OnPaid) {
    say::tip("BASE_PLA_MONTHCARD");
}

} // namespace client
