/*
 * Collects the stops of a tour and leads a player to one of them. gather() takes the folders' own
 * stops first and then adds a plain one for registered panels that still lack one, so the order of
 * these two steps matters.
 */
#include "tests/tour/Stops.h"

#include <algorithm>

#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"

namespace client {

namespace {

constexpr std::string_view kOpenedByOthers[] = {
    MenuBtnEnum::FIGHT,
    MenuBtnEnum::CARD,
    MenuBtnEnum::PLAYER_PANEL,
    MenuBtnEnum::SEND_MAIL_PANEL,
    MenuBtnEnum::SELECT_CARD_PANEL,
    MenuBtnEnum::SETTING,
};

} // namespace

PlayDriver::Result Stops::Stop::visit(PlayDriver& player) const {
    if (!isAtStart) {
        if (PlayDriver::Result result = player.open(isOpenedByOthers(key()) ? MenuBtnEnum::MAIN : key());
            !result)
            return result;
    }
    return reach(player);
}

Stops Stops::gather() {
    Stops stops;
    addAllStops(stops);
    const PanelRegistry registry;
    for (const auto& [key, info] : registry.all()) {
        // Compares whole names: a folder's INN-menu leaves the plain INN in place, and only a stop
        // called INN replaces it.
        if (!stops.find(key) && info.priority >= 0 && !isOpenedByOthers(key))
            stops.add(key, [](PlayDriver&) { return testing::AssertionSuccess(); });
    }
    return stops;
}

bool Stops::isOpenedByOthers(std::string_view key) {
    return std::ranges::count(kOpenedByOthers, key) > 0;
}

const Stops::Stop* Stops::find(std::string_view name) const {
    auto found = std::ranges::find(m_all, name, &Stop::name);
    // Points into m_all, so a later add() may invalidate it.
    return found == m_all.end() ? nullptr : &*found;
}

} // namespace client
