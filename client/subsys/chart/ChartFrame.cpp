/*
 * Puts up what both charts share: the backdrop, the two tabs, and the role and menu bars. The bars
 * come from the game's own menus and are only lent to a screen, so `addTo` hangs them there and
 * `takeFrom` removes them again.
 */
#include "client/subsys/chart/ChartFrame.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/TextureManager.h"
#include "client/subsys/menuBtns/MenuBtnsPanel.h"
#include "client/subsys/role/RolePanel.h"
#include "engine/display/Touch.h"

namespace client::chart {

namespace {

constexpr engine::Point kFramePos{23, 200};

struct TabPlace {
    std::string_view name;
    engine::Point position;
    std::string_view screen;
};
constexpr TabPlace kTabs[] = {
    {"journeysTab", {34, 157}, MenuBtnEnum::WORLD_MAP},
    {"darkTab", {170, 157}, MenuBtnEnum::DARK_WORLD_MAP},
};
// The table is indexed by `Tab`, so its rows must keep the order of the enum. This checks only
// their number.
static_assert(std::size(kTabs) == static_cast<int>(Tab::DarkLand) + 1);

} // namespace

std::string scrollToIdOf(const std::any& info) {
    // The pointer form of `any_cast` gives null for an empty `any` or another type, where the
    // reference form would throw.
    const Value* fields = std::any_cast<Value>(&info);
    return fields ? (*fields)["scrollToId"].toText() : "";
}

void addBackdrop(engine::Container& screen, Ref<engine::Texture> frame) {
    screen.add<engine::Image>({}, TextureManager::GetGlobalTexture("bg1"));
    screen.add<engine::Image>(kFramePos, std::move(frame))->setTouchable(false);
}

Ref<engine::Image> addTab(engine::Container& screen, Tab tab, Ref<engine::Texture> picture, Chosen chosen) {
    const TabPlace& place = kTabs[static_cast<int>(tab)];
    auto image = screen.add<engine::Image>(place.position, std::move(picture));
    image->setName(std::string(place.name));
    if (chosen == Chosen::No) {
        // The image is captured as a plain pointer, since a `Ref` in its own handler would keep it
        // alive for ever. `place` may be a reference because the table is static.
        image->on(engine::event::kTouch, [&place, image = image.get()](engine::Event& event) {
            const engine::Touch& touch = *event.data<engine::Touch>();
            // The finger may be lifted elsewhere than it went down, so the place of the lift is
            // tested too.
            if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled &&
                image->hit(touch.positionIn(*image)))
                Game::instance().ChangeMenu(place.screen);
        });
    }
    return image;
}

void BorrowedBars::addTo(engine::Container& screen) {
    const auto role = Game::instance().getMenuAs<role::RolePanel>(MenuBtnEnum::ROLE);
    role->setHasPointBar(true);
    m_role = role;
    m_menu = Game::instance().getMenu(MenuBtnEnum::MENU_BTNS);
    // Set on every call, because the bar is shared and may have been moved meanwhile.
    m_menu->setY(menuBtns::MenuBtnsPanel::kY);
    screen.addChild(m_role);
    screen.addChild(m_menu);
}

void BorrowedBars::takeFrom(engine::Container& screen) {
    for (const Ref<engine::DisplayObject>& bar : {m_role, m_menu}) {
        // Both bars are null until `addTo` has run.
        if (bar)
            screen.removeChild(*bar);
    }
}

void BorrowedBars::checkEquip() {
    // `takeFrom` keeps the references, so having a menu does not mean that it is on show.
    if (auto* menu = dynamic_cast<menuBtns::MenuBtnsPanel*>(m_menu.get()); menu && menu->isShow())
        menu->checkEquip();
}

} // namespace client::chart
