/*
 * Builds a dialog with two columns, one for each entry of kChoices: a price box with a diamond
 * icon, and a button below it. The constructor leaves both prices empty, so the owner calls
 * setPrice before it opens the dialog. A button hands its number of spins to onStart and leaves
 * the closing to the owner. The news kOutdated also closes the dialog.
 */
#include "client/subsys/giftBag/integralLucky/ConfirmPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/CatchUp.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag::integralLucky {

namespace {

struct Choice {
    int spins;
    std::string_view caption;
    Dialog::Purpose purpose;
    double x;
};
constexpr Choice kChoices[] = {{1, "INTEGRAL_SPIN_ONCE", Dialog::Purpose::Plain, 146},
                               {10, "INTEGRAL_SPIN_TEN", Dialog::Purpose::Main, 365}};

constexpr engine::Size kSize{511, 290};
constexpr engine::Size kPrice{176, 46};
constexpr double kPriceY = 128;
constexpr double kIconRoom = 44;
constexpr double kButtonY = 204;

} // namespace

ConfirmPanel::ConfirmPanel() : Dialog(kSize, "GIGT_BAG_LABEL") {
    // kChoices needs at least as many entries as m_prices, since one index serves both.
    for (std::size_t i = 0; i < m_prices.size(); ++i) {
        const Choice& choice = kChoices[i];
        const engine::Point corner{choice.x - kPrice.width / 2, kPriceY - kPrice.height / 2};
        addGround(*this, {corner.x, corner.y, kPrice.width, kPrice.height}, Ground::Hollow);
        addCentred(*this, {corner.x + kIconRoom / 2 + 4, kPriceY}, kCommon["diamond_icon"]);
        m_prices[i] =
            addLabel(*this, {corner.x + kIconRoom, corner.y, kPrice.width - kIconRoom, kPrice.height}, "",
                     centred(24));
        // `choice` may be captured by reference, because it refers to kChoices, which outlives the
        // dialog.
        addButton({choice.x, kButtonY}, choice.purpose, choice.caption)->onClick(whileAlive([this, &choice] {
            tell(onStart, choice.spins);
        }));
    }
    catchUp::news().on(catchUp::kOutdated, whileAlive([this] { close(); }));
}

void ConfirmPanel::setPrice(int ofOneSpin, int freeSpins) {
    m_prices[0]->setText(freeSpins > 0 ? LanguageHelper::T("SUMMON_DESC1") : std::to_string(ofOneSpin));
    m_prices[0]->setColor(freeSpins > 0 ? ink::kGood : ink::kPlain);
    // Free spins don't lower this price: at 30 a spin it reads 300, even while the single spin is
    // shown as free.
    m_prices[1]->setText(std::to_string(ofOneSpin * kChoices[1].spins));
}

} // namespace client::giftBag::integralLucky
