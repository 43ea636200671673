#include "client/subsys/trade/members/PersonList.h"

#include "client/components/GameButton.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/playerPanel/Players.h"

namespace client::trade {

namespace {

constexpr double kLeft = 24;
constexpr double kBottom = 784;
constexpr double kActionsY = 862;

void showPlayer(const std::string& name) {
    if (name != UserInfoManager::s_user()->name)
        playerPanel::showPlayer(name);
}

} // namespace

PersonList::PersonList(double top)
    : PanelType(Shape{.area = {kLeft, top, kRowWidth, kBottom - top}, .gap = 6, .whenEmpty = {}}) {
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = [](engine::DisplayObject& row, const engine::Touch& touch) {
        dynamic_cast<PersonRow&>(row).tap(touch);
    };
}

std::vector<Ref<PersonRow>> PersonList::shownRows() const {
    std::vector<Ref<PersonRow>> rows;
    for (int index = 0; index < p_scrollContainer->itemCount(); ++index)
        rows.emplace_back(&dynamic_cast<PersonRow&>(*p_scrollContainer->itemAt(index)));
    return rows;
}

void PersonList::showTicks() {
    for (const Ref<PersonRow>& row : shownRows())
        showTick(*row);
}

Ref<GameButton> PersonList::addAction(double middleX, Dialog::Purpose purpose, std::string_view caption,
                                      std::function<void()> act, double width) {
    auto button = addTextButton(*this, {middleX, kActionsY}, purpose, caption, width);
    button->onClick(whileAlive(std::move(act)));
    return button;
}

Ref<engine::DisplayObject> PersonList::createItem(int) {
    Ref<PersonRow> row = createRow();
    row->onShowTeam = showPlayer;
    row->onChange = whileAlive([this](PersonRow& changed) {
        setTicked(changed.getData(), changed.toggleSelect());
        showTicks();
    });
    return row;
}

void PersonList::fillRow(engine::DisplayObject& item, const Value& entry) {
    PanelType::fillRow(item, entry);
    showTick(dynamic_cast<PersonRow&>(item));
}

void PersonList::showTick(PersonRow& row) const {
    row.showTick(mayTick(row.getData()), isTicked(row.getData()));
}

} // namespace client::trade
