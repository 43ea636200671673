/*
 * Passes what a page learns from the server on to its screen, through callbacks that connectPage()
 * sets on the page. Claims go out as badges and goods, and a game of chance is framed by
 * beginSuspense() and endSuspense().
 */
#include "client/subsys/giftBag/IPanel.h"

#include "client/components/Rewards.h"
#include "client/module/GiftBagModule.h"
#include "client/net/Codes.h"
#include "client/utils/Hooks.h"

namespace client::giftBag {

void IPanel::tellBadges(const Value& badges) const {
    // A reply without badges leaves the screen's badges as they are.
    if (badges.isObject())
        tell(onNewGetted, badges);
}

void IPanel::tellClaimed(const Value& reply) const {
    tellBadges(reply["new"]);
    tell(onShowRewardInfo, reply["getobj"]);
}

void IPanel::beginSuspense() {
    m_isInSuspense = true;
    tell(onSuspenseBegun);
}

void IPanel::endSuspense() {
    // Cleared before the call, so that a listener already finds isBusy() false.
    m_isInSuspense = false;
    tell(onSuspenseOver);
}

void connectPage(IPanel& page, std::function<void(const Value& badges)> showBadges) {
    page.onNewGetted = std::move(showBadges);
    page.onShowRewardInfo = [](const Value& goods) { rewards::celebrate(goods); };
    page.onShowGiftBagInfo = [](const std::string& giftId) {
        GiftBagModule::instance().GetInfo(giftId, [](const Value& reply) {
            if (isDone(reply))
                rewards::showContents(reply["getobj"], rewards::Sound::None); // Nothing is gained yet.
        });
    };
}

} // namespace client::giftBag
