/*
 * Adds two tour stops for the formation screen, both reached through withTeam, which turns the
 * player into the collector first. One opens the choice for a member; the other leaves a card
 * hanging under a finger that is never lifted, which is why it also puts a mark into the message
 * layer.
 */
#include "tests/tour/Stops.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"

namespace client::formation {

namespace {

PlayDriver::Result withTeam(PlayDriver& player) {
    const PlayDriver::Result result = player.become(selectCardPanel::collector());
    return result ? player.open(MenuBtnEnum::FORMATION) : result;
}

} // namespace

void addStops(Stops& stops) {
    stops.add("FORMATION-members", [](PlayDriver& player) {
        const PlayDriver::Result result = withTeam(player);
        return result ? player.tap("member3") : result;
    });
    stops.add("FORMATION-drag", [](PlayDriver& player) {
        const PlayDriver::Result result = withTeam(player);
        player.pass(1);
        player.app().touch(engine::TouchPhase::Began, player.find("table3")->toStage({0, -80}));
        player.pass(0.1);
        player.app().touch(engine::TouchPhase::Moved, player.find("table4")->toStage({40, -30}));
        // The tour starts a new client when the message layer is not empty: only that lifts the finger.
        auto mark = LayerManager::instance().messageParent->add<engine::Container>({});
        // The mark goes when the next panel change begins. The handler holds a plain pointer, so
        // it doesn't keep the mark alive itself.
        Game::instance().once(GameEvent::PANEL_CHANGED_BEGIN,
                              mark->whileAlive([mark = mark.get()] { mark->dispose(); }));
        return result;
    });
}

} // namespace client::formation
