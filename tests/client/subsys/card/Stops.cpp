/*
 * Registers two tour stops for the card pop-up: a grown card as its owner sees it, and an offer
 * with a button to buy.
 */
#include "tests/tour/Stops.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/subsys/card/CardPanel.h"
#include "client/utils/LanguageHelper.h"

namespace client::card {

void addStops(Stops& stops) {
    stops.add("card", [](PlayDriver& player) {
        // The leading zero makes 0777 octal: 511, with the nine lowest bits set.
        showCard(
            make<CardInfo>(Value::list({1, "13000002", 90'000, 4, 0777, "3|4|5", "", Value::list(), 3})));
        return player.sees("closeCard");
    });
    stops.add("card-offer", [](PlayDriver& player) {
        const Ref<CardPanel> panel = Game::instance().getMenuAs<CardPanel>(MenuBtnEnum::CARD);
        panel->updateData(freshCard("13000003"),
                          {LanguageHelper::T("LABEL_BUY"), "", LanguageHelper::T("LABEL_CLOSE")});
        panel->Alert();
        return player.sees("cardButton0");
    });
}

} // namespace client::card
