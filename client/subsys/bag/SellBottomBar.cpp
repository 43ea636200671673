/*
 * Draws two captioned figures and a sell button, and passes a click on to the owner, who also
 * supplies both numbers.
 */
#include "client/subsys/bag/SellBottomBar.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::bag {

namespace {

// These places are in the page's coordinates, which hold only while the bar itself lies at the
// origin.
constexpr engine::Rectangle kChosenCaption{14, 913, 56, 42};
constexpr engine::Rectangle kChosen{70, 913, 90, 42};
constexpr engine::Rectangle kTotalCaption{176, 913, 56, 42};
constexpr engine::Rectangle kTotalGround{232, 913, 226, 42};
// Ends at 246 + 168 = 414, though the ground runs to 458, which leaves room for the coin centred
// at 434.
constexpr engine::Rectangle kTotal{246, 913, 168, 42};
constexpr engine::Point kCoinPos{434, 934};
constexpr engine::Point kSellPos{552, 931};

} // namespace

SellBottomBar::SellBottomBar() {
    addLabel(*this, kChosenCaption, LanguageHelper::T("BAG_CHOSEN"), outlined(22, ink::kName));
    addGround(*this, kChosen, Ground::Hollow);
    m_chosen = addLabel(*this, kChosen, "0", centred(24));
    m_chosen->setName("chosen");
    addLabel(*this, kTotalCaption, LanguageHelper::T("BAG_TOTAL"), outlined(22, ink::kName));
    addGround(*this, kTotalGround, Ground::Hollow);
    m_total = addLabel(*this, kTotal, "0", outlined(24));
    m_total->setName("total");
    addCentred(*this, kCoinPos, kCommon["coin_icon"]);
    // onSell is read at the click, so the owner can set it after making the bar.
    addTextButton(*this, kSellPos, Dialog::Purpose::Main, "BAG_SELL")->onClick(whileAlive([this] {
        tell(onSell);
    }));
}

} // namespace client::bag
