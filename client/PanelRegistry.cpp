/*
 * Fixes the set of screen keys once, when the registry is made, and answers lookups in it. The
 * constructor turns the table into map entries that hold only a priority; the registering
 * functions of the header then fill in the classes through `entry`. Neither lookup adds a key, so
 * the set stays as the table has it.
 */
#include "client/PanelRegistry.h"

#include <stdexcept>

#include "client/MenuBtnEnum.h"

namespace client {

namespace {

constexpr int kScreen = 0;
constexpr int kBar = -1; // Stays for the whole run; other screens embed it.

struct Key {
    std::string_view key;
    int priority = kScreen;
};

// The order of the rows has no effect, because the map sorts by key. If a key stood here twice,
// the later row's priority would win.
constexpr Key kKeys[] = {
    {MenuBtnEnum::ENTRY},
    {MenuBtnEnum::CREATE_USER},
    {MenuBtnEnum::MAIN},
    {MenuBtnEnum::SUMMON},
    {MenuBtnEnum::FRIEND},
    {MenuBtnEnum::SHOP},
    {MenuBtnEnum::MYSTERY_SHOP},
    {MenuBtnEnum::MAIL},
    {MenuBtnEnum::EQUIP},
    {MenuBtnEnum::WORLD_MAP},
    {MenuBtnEnum::DARK_WORLD_MAP},
    {MenuBtnEnum::BAG},
    {MenuBtnEnum::SETTING},
    {MenuBtnEnum::UPGRADE},
    {MenuBtnEnum::FORMATION},
    {MenuBtnEnum::SKY_ARENA},
    {MenuBtnEnum::TITLE},
    {MenuBtnEnum::CARD},
    {MenuBtnEnum::CHAT},
    {MenuBtnEnum::ACTIVITY},
    {MenuBtnEnum::PLAYER_PANEL},
    {MenuBtnEnum::SEND_MAIL_PANEL},
    {MenuBtnEnum::SELECT_CARD_PANEL},
    {MenuBtnEnum::GIFT_BAG},
    {MenuBtnEnum::TASK},
    {MenuBtnEnum::HELP},
    {MenuBtnEnum::CARD_HELP},
    {MenuBtnEnum::PRISON_ESCAPE},
    {MenuBtnEnum::REFINE_MEETING},
    {MenuBtnEnum::FINGER_GUESS},
    {MenuBtnEnum::BOSS_FIGHT},
    {MenuBtnEnum::ROLE, kBar},
    {MenuBtnEnum::FIGHT},
    {MenuBtnEnum::MENU_BTNS, kBar},
    {MenuBtnEnum::SUPER_BEETLE, kBar},
    {MenuBtnEnum::RANK},
    {MenuBtnEnum::EVOLVE},
    {MenuBtnEnum::TRADE},
    {MenuBtnEnum::SMELTING},
};

} // namespace

PanelRegistry::PanelRegistry() {
    // Until a folder registers its class, `panelClass` is an empty function; check it before
    // calling.
    for (const Key& row : kKeys)
        m_entries[std::string(row.key)].priority = row.priority;
}

const PanelInfo* PanelRegistry::find(std::string_view key) const {
    auto found = m_entries.find(key);
    return found == m_entries.end() ? nullptr : &found->second;
}

// Throwing here makes a misspelt key show at registration instead of quietly making an entry that
// no screen uses.
PanelInfo& PanelRegistry::entry(std::string_view key) {
    auto found = m_entries.find(key);
    if (found == m_entries.end())
        throw std::invalid_argument("no screen has the key \"" + std::string(key) + '"');
    return found->second;
}

} // namespace client
