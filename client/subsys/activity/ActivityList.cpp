/*
 * Fills the hub's list from the server and opens the screen of a tapped entry. updateData() asks,
 * show() passes each entry's state to its ListItem, and an item whose clock runs out calls
 * updateData() again. The index in kEntries ties these steps together: it is the item's place in
 * p_items, the id in its data and, plus one, the server's key.
 */
#include "client/subsys/activity/ActivityList.h"

#include <algorithm>
#include <string_view>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/components/ScrollHint.h"
#include "client/managers/CatchUp.h"
#include "client/module/ActivityModule.h"
#include "client/subsys/activity/ListItem.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/controls/Layout.h"
#include "engine/display/Image.h"

namespace client::activity {

namespace {

constexpr engine::Size kView{632, 805};
constexpr double kArrowX = 312;
constexpr double kUpperArrowY = 4;
constexpr double kLowerArrowY = 818;

struct Entry {
    std::string_view screen;
    bool canNoCountTouch = false;
    std::string_view timeLabel = {};
};
// The order matters: the boss fight at index 3 reads the server's key "4", but takes its name from
// "ACT_3" and its id is "3".
constexpr Entry kEntries[] = {
    {MenuBtnEnum::REFINE_MEETING}, {MenuBtnEnum::PRISON_ESCAPE},
    {MenuBtnEnum::FINGER_GUESS},   {MenuBtnEnum::BOSS_FIGHT, true, "timeLabel4"},
    {MenuBtnEnum::MYSTERY_SHOP},   {MenuBtnEnum::EVOLVE},
    {MenuBtnEnum::SMELTING},
};
constexpr int kSmelting = 6; // The server doesn't list smelting: it is always open.

ListItemData entryData(int index, const Value& state) {
    ListItemData data;
    data.id = std::to_string(index);
    const std::string nameKey = "ACT_" + data.id;
    data.name = LanguageHelper::T(nameKey);
    data.timeLabelKey = kEntries[index].timeLabel;
    // Below 0 means no clock and no sign for the tries; an entry without a state object keeps
    // both.
    data.time = data.count = -1;
    // Without a state object an entry counts as announced and so stays locked; smelting counts as
    // open.
    data.isReadyOpen = index != kSmelting;
    if (index != kSmelting && state.isObject()) {
        data.openLevel = state["openLevel"].toInt();
        data.time = state["time"].toReal();
        data.isReadyOpen = state["isReadyOpen"] == 1;
        data.count = state["laveNum"].toInt();
    }
    return data;
}

} // namespace

ActivityList::ActivityList() : VScrollList(kView.width, kView.height) {
    p_scrollContainer->setLayout(make<engine::VerticalLayout>());
    p_scrollContainer->setScrolls(engine::Direction::Horizontal, false);
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = whileAlive(
        [this](engine::DisplayObject& item, const engine::Touch& touch) { onItemTouch(item, touch); });
    createVScrollControl(upperScrollHint(), lowerScrollHint(), kArrowX, kUpperArrowY, kArrowX, kLowerArrowY);
    catchUp::whenOutdated(*this, [this] { updateData(); });
}

void ActivityList::updateData() {
    ActivityModule::instance().GetInfo(whileAlive([this](const Value& reply) {
        if (succeeded(reply))
            show(reply["ActInfo"]);
    }));
}

bool ActivityList::isOpen(std::string_view screen) const {
    const auto index = std::ranges::find(kEntries, screen, &activity::Entry::screen) - kEntries;
    // An unknown screen gives 7, one past the last entry, and before the items are made p_items is
    // shorter; both yield false instead of a read past the end.
    return index < std::ssize(p_items) && p_items[index]->isTouchable();
}

void ActivityList::onItemTouch(engine::DisplayObject& item, const engine::Touch&) {
    const auto found = std::ranges::find(p_items, &item, &Ref<engine::DisplayObject>::get);
    if (found != p_items.end())
        Game::instance().ChangeMenu(kEntries[found - p_items.begin()].screen);
}

Ref<engine::DisplayObject> ActivityList::createItem(int index) {
    auto item = make<ListItem>();
    item->setName("entry" + std::to_string(index));
    // Set before show() hands over any data, because ListItem::updateData() reads it to decide on
    // touches.
    item->canNoCountTouch = kEntries[index].canNoCountTouch;
    item->onReach = whileAlive([this](const ListItemData&) { updateData(); });
    p_scrollContainer->addItem(item);
    return item;
}

void ActivityList::show(const Value& states) {
    // The cast relies on createItem() returning a ListItem, so an override must return one too.
    for (int index = 0; index < std::ssize(kEntries); ++index)
        static_cast<ListItem&>(*getItem(index))
            .updateData(entryData(index, states[std::to_string(index + 1)]));
    tell(onUpdateDisplay);
}

} // namespace client::activity
