/*
 * Serves a meal that the user can claim while the server reports it as ready. initData fetches the
 * meal's id and status, clears the old bowl and button, and calls serve if there is something to
 * claim. serve drops in a bowl and adds the button that leads to eat, which claims the meal under
 * the stored id.
 */
#include "client/subsys/giftBag/EnergyPanel.h"

#include "client/components/ClaimRow.h"
#include "client/components/Crediting.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/module/GiftBagModule.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::giftBag {

namespace {

constexpr engine::Rectangle kHours{40, 126, 534, 36};
constexpr engine::Point kBowlPos{kPageMiddle, 495};
constexpr double kDropFrom = 330;
constexpr engine::Point kEatPos{kPageMiddle, 654};
constexpr double kButtonWidth = 220;

} // namespace

EnergyPanel::EnergyPanel() {
    addPoster(*this, "bg1");
    addLabel(*this, kHours, LanguageHelper::T("GIFT_MEAL_HOURS"), centred(22, ink::kGood));
    m_meal = add<engine::Container>({});
}

void EnergyPanel::initData() {
    GiftBagModule::instance().EnterPage(
        kKey, 0, 0, whileAlive([this](const Value& reply) {
            if (!succeeded(reply))
                return;
            m_mealId = reply["ret"]["id"].toText();
            // Clears first, since initData can run again and serve only adds; otherwise a second
            // bowl and button would lie on the first.
            m_meal->disposeChildren();
            if (ClaimRow::stateOf(reply["ret"]["status"]) == ClaimRow::State::Ready)
                serve();
        }));
}

void EnergyPanel::serve() {
    const Ref<engine::Image> bowl = addCentred(*m_meal, {kBowlPos.x, kDropFrom}, kGifts["energy"]);
    // The bowl starts at half its height and, within one second, falls from y 330 to 495 while it
    // stretches to full size.
    bowl->setScaleY(0.5);
    engine::App::instance().gameClock().tween(
        *bowl, {.seconds = 1, .ease = engine::ease::easeOutBounce},
        {{engine::Property::Y, kBowlPos.y}, {engine::Property::ScaleY, 1}});
    addTextButton(*m_meal, kEatPos, Dialog::Purpose::Main, "GIFT_EAT", kButtonWidth)
        ->onClick(whileAlive([this] { eat(); }));
}

void EnergyPanel::eat() {
    const auto show = whileAlive([this](const Value& reply) {
        if (!succeeded(reply))
            return;
        // Reached only on success: after a refusal the bowl and the button stay, and the user can
        // press again.
        m_meal->disposeChildren();
        tellClaimed(reply);
    });
    GiftBagModule::instance().GetAward(kGiftClaim, m_mealId, crediting("getobj", show));
}

} // namespace client::giftBag
