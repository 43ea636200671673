/*
 * Puts together the VIP tab: progress on top, the pages of levels below, and one button place
 * shared by claiming a gift and going to recharge. updateData asks the server for the recharged
 * amount and hands it on with the player's level; it runs again whenever the user information
 * changes. Which button shows depends on the number of waiting gifts alone.
 */
#include "client/subsys/shop/VipPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Rewards.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/module/ShopModule.h"
#include "client/net/Codes.h"
#include "client/subsys/shop/Atlas.h"
#include "client/subsys/shop/VipInfoContainer.h"
#include "client/subsys/shop/VipProgress.h"
#include "client/utils/Hooks.h"

namespace client::shop {

namespace {

constexpr engine::Point kButtonPos{454, 318};
constexpr engine::Point kButtonMiddle{529, 346};
constexpr engine::Point kLevelsPos{0, 398};

} // namespace

VipPanel::VipPanel() {
    m_progress = add<VipProgress>({});
    m_levels = add<VipInfoContainer>(kLevelsPos);
    m_reward = add<GameButton>(kButtonPos, kShop["vip/get_reward"]);
    m_reward->setName("vipReward");
    m_reward->onClick(whileAlive([this] { claim(); }));
    m_recharge = add<GameButton>(kButtonPos, kShop["vip/recharge"]);
    m_recharge->setName("vipRecharge");
    m_recharge->onClick(whileAlive([this] { tell(onUpgrade); }));
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] { updateData(); }));
}

// Defined here, where VipInfoContainer and VipProgress are complete types.
VipPanel::~VipPanel() = default;

void VipPanel::updateData() {
    ShopModule::instance().GetRechangedGoldPoint([this](const Value& answer) {
        const auto data = VipPanelData::of(UserInfoManager::s_user()->vipLevel(), answer["v"].toInt());
        // The level serves as a page index, and since pages start at level 1, level 3 opens the
        // page of level 4.
        m_levels->updateData(data.curVip);
        m_progress->updateData(data);
    });
    // Does not wait for the answer, because the buttons need just the user information that is
    // already here.
    updateButtons();
}

void VipPanel::updateButtons() {
    const bool isGiftWaiting = UserInfoManager::s_user()->isHaveVipReward > 0;
    m_reward->setVisible(isGiftWaiting);
    m_recharge->setVisible(!isGiftWaiting);
    // The glow is made when a gift first waits, then kept and merely shown or hidden.
    if (isGiftWaiting && !m_glow) {
        m_glow = add<engine::Container>(kButtonMiddle);
        // It lies over the reward button and would otherwise take its taps.
        m_glow->setTouchable(false);
        AnimationManager::instance().addAnimationSprite(*m_glow, {.autoControledLoop = true},
                                                        "texture/animations/vip");
    }
    if (m_glow)
        m_glow->setVisible(isGiftWaiting);
}

void VipPanel::claim() {
    // Not tied to the panel, unlike show below: the number of waiting gifts can go down after the
    // tab is closed, while the celebration needs it open.
    auto count = [](const Value&) { UserInfoManager::s_user()->count(&UserInfo::isHaveVipReward, -1); };
    auto show = whileAlive([](const Value& reply) {
        if (isDone(reply))
            rewards::celebrate(reply["reward"]);
    });
    ShopModule::instance().GetVipReward(settling(count, crediting("reward", show)));
}

} // namespace client::shop
