#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "client/components/TabPage.h"

namespace client::giftBag {

// What a screen with tabs asks of each page; used by the gift bag and the tasks.
class IPanel : public TabPage {
public:
    void updateData() override { initData(); }
    bool isBusy() const override { return m_isInSuspense; }

    std::function<void(const Value& badges)> onNewGetted;
    std::function<void(const std::string& giftId)> onShowGiftBagInfo;
    std::function<void(const Value& goods)> onShowRewardInfo; // The goods are credited already.
    // Called before and after a game of chance, whose prize is credited long before the page shows it.
    std::function<void()> onSuspenseBegun;
    std::function<void()> onSuspenseOver;

protected:
    virtual void initData() = 0;
    void tellBadges(const Value& badges) const;
    void tellClaimed(const Value& reply) const; // Tells the reply's badges, then its goods.
    void beginSuspense();
    void endSuspense();

private:
    bool m_isInSuspense = false;
};

// Gives a new page the screen's services.
void connectPage(IPanel& page, std::function<void(const Value& badges)> showBadges);

} // namespace client::giftBag
