/*
 * Adds guidance to two shops. In the strong shop a running VIP lesson opens the VIP tab, talks and
 * points at the gift. The weak shop reacts to tab changes: a recharge leads to the VIP tab, and
 * that tab leads a VIP player to the gift until he has touched the screen there. The mystery shop
 * shows a speech bubble once.
 */
#include "client/managers/guide/panels/shop/GuideShops.h"

#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/subsys/mysteryShop/Atlas.h"
#include "client/subsys/shop/RechargePanel.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::guide {

namespace {

using namespace GuideType;

constexpr PointerPlace kAtVipGift{{542, 405}};
constexpr PointerPlace kAtVipTab{{400, 200}};
constexpr double kSecondsAfterFarewell = 0.5;
constexpr double kSecondsAfterRecharge = 1;

constexpr engine::Point kBubblePos{270, 540};
constexpr double kBubbleScale = 1.2;
constexpr engine::Rectangle kBubbleText{45, 18, 170, 65};
const engine::TextStyle kBubbleStyle{.size = 17, .color = 0x5E3F14, .bold = true};
constexpr double kBubbleSeconds = 5;

bool isVip() {
    return UserInfoManager::s_user()->vipLv >= 1;
}

} // namespace

void StrongGuideShop::onShow() {
    ShopPanel::onShow();
    if (!isRunning(VIP))
        return;
    p_tabBar->setSelectedIndex(kVipTab);
    m_script->talk("juqing16", [this] {
        m_script->lockFor(kSecondsAfterFarewell, [this] {
            m_script->point(kAtVipGift);
            // The gift may be absent from the panel; the step is still reported below, so the
            // lesson cannot hang on it.
            if (engine::DisplayObject* gift = p_curPanel->child("vipReward"))
                gift->once(engine::event::kTriggered,
                           m_script->whileAlive([this] { m_script->removeMask(); }));
            // The lesson counts as done once the pointer is up, whether or not the player then
            // taps the gift.
            report(VIP);
            steps().onLineComplete();
        });
    });
}

void StrongGuideShop::skipToPanel(int index) {
    ShopPanel::skipToPanel(index);
    // The pointer marks a place on the VIP tab and would point at something unrelated on another
    // one.
    if (index != kVipTab)
        m_script->removeMask();
}

void WeakGuideShop::onShow() {
    // Set before the base class shows itself, because skipToPanel reads the flag and may be called
    // from there.
    m_isHinting = !steps().getIsStepComplete(VIP_GIFT_OPERATION);
    ShopPanel::onShow();
}

void WeakGuideShop::skipToPanel(int index) {
    ShopPanel::skipToPanel(index);
    if (!m_isHinting)
        return;
    // The type of the current panel decides, not the index. On the recharge panel nothing is
    // pointed at until an order goes through.
    if (auto* recharge = dynamic_cast<shop::RechargePanel*>(p_curPanel.get())) {
        recharge->onRechargeComGuide = m_script->whileAlive([this] { onRecharged(); });
        return;
    }
    m_script->removeMask();
    if (index != kVipTab || !isVip())
        return;
    m_script->point(kAtVipGift);
    // The step is marked at the next touch, not when the pointer appears, so a player who never
    // touches the screen gets the hint again.
    m_script->removeMaskAtNextTouch([this] {
        markSeen(VIP_GIFT_OPERATION);
        m_isHinting = false;
    });
}

void WeakGuideShop::onRecharged() {
    // The new level is pushed after the reply that confirms the order.
    m_script->after(kSecondsAfterRecharge, [this] {
        // A player who is still no VIP after the wait gets no more hints during this showing. The
        // step stays unmarked, so the next onShow tries again.
        m_isHinting = m_isHinting && isVip();
        // He may have changed tabs during the wait, and then the pointer would be out of place.
        if (m_isHinting && p_tabBar->selectedIndex() == kRechargeTab)
            m_script->point(kAtVipTab);
    });
}

void WeakMysteryShop::onShow() {
    MysteryShopPanel::onShow();
    if (!isHintDue(MYSTERY_SHOP_OPERATE))
        return;
    markSeen(MYSTERY_SHOP_OPERATE);
    engine::Container* bubble = add<engine::Container>(kBubblePos).get();
    bubble->setTouchable(false);
    const auto frame = bubble->add<engine::Image>({}, mysteryShop::kMystery["chatframe"]);
    // The negative x scale mirrors the frame, which then extends to the left of its position.
    // Moving it right by its width brings it back under the text: a frame 240 wide would cover
    // -240 to 0, and covers 0 to 240 after the shift.
    frame->setScale(-kBubbleScale, kBubbleScale);
    frame->setX(frame->width());
    addLabel(*bubble, kBubbleText, LanguageHelper::T("GUIDE_MYSTERY"), kBubbleStyle);
    later(*bubble, kBubbleSeconds, [bubble] { bubble->dispose(); });
}

} // namespace client::guide
