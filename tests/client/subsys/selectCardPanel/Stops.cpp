/*
 * Adds stops that show the card picker over the home screen, varying the mediator and what is
 * picked. Most are built by ofCollector, whose closure loads the collector, opens the picker
 * through show() and may tap one button more. The first stop opens it for the player as he is.
 */
#include "tests/tour/Stops.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/subsys/selectCardPanel/CardPicker.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"

namespace client::selectCardPanel {

namespace {

// The picker lives as long as the screen below it.
PlayDriver::Result show(PlayDriver& player, Ref<CardMediator> mediator, Picking picking) {
    const Ref<CardPicker> picker = make<CardPicker>(std::move(mediator), SortFields::forTargets());
    picker->open(std::move(picking), [](const Choice&) {});
    // The handler does nothing; its capture keeps a reference to the picker after this function
    // has returned.
    Game::instance().findMenu(MenuBtnEnum::MAIN)->on(engine::event::kRemovedFromStage, [picker] {});
    return player.sees("pickConfirm");
}

// The mediator comes as a function, so that each visit makes a new one instead of sharing its
// state with the visit before.
Stops::Reach ofCollector(std::function<Ref<CardMediator>()> mediator, Picking picking,
                         std::string tapped = {}) {
    // Captured by value, because the stop is run after the arguments are gone.
    return [=](PlayDriver& player) {
        PlayDriver::Result result = player.become(collector());
        if (result)
            result = show(player, mediator(), picking);
        player.pass(1);
        return result && !tapped.empty() ? player.tap(tapped) : result;
    };
}

Ref<CardMediator> leadership() {
    const Ref<LeaderCardMediator> mediator = make<LeaderCardMediator>();
    // 20 of 40 are taken before a card is chosen, so the picker has leadership left to spend.
    mediator->leaderBase = 20;
    mediator->maxLeader = 40;
    return mediator;
}

} // namespace

void addStops(Stops& stops) {
    const auto plain = [] { return make<CardMediator>(); };
    const Picking one{.cardType = CardType::Cards, .selected = {"13000002"}};
    stops.add("selectCardPanel", [=](PlayDriver& player) { return show(player, plain(), one); });
    stops.add("selectCardPanel-sort", ofCollector(plain, one, "pickSort"));
    stops.add("selectCardPanel-leadership", ofCollector(leadership, one));
    stops.add("selectCardPanel-equipment", ofCollector([] { return make<EquipCardMediator>(); }, one));
    stops.add("selectCardPanel-fragments", ofCollector(plain, {.cardType = CardType::Fragments}));
    // Two copies of one id and one of another fill the limit of three.
    stops.add("selectCardPanel-feed", ofCollector([] { return make<ExpCardMediator>(); },
                                                  {.selected = {"21000001", "21000001", "23000002"},
                                                   .locked = {"13000002"},
                                                   .maxSelectCount = 3}));
}

} // namespace client::selectCardPanel
