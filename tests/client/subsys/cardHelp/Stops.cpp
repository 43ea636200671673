/*
 * Registers one tour stop: the second page of the album, reached from a fresh collector's state.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "tests/client/subsys/selectCardPanel/Collector.h"

namespace client::cardHelp {

void addStops(Stops& stops) {
    stops.add("cardHelp-second", [](PlayDriver& player) {
        PlayDriver::Result result = player.become(selectCardPanel::collector());
        if (result)
            result = player.open(MenuBtnEnum::CARD_HELP);
        return result ? player.tap("nextPage") : result;
    });
}

} // namespace client::cardHelp
