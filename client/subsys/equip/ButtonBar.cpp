#include "client/subsys/equip/ButtonBar.h"

#include <vector>

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/subsys/equip/Pieces.h"
#include "client/subsys/equip/Workshop.h"
#include "client/utils/Hooks.h"

namespace client::equip {

namespace {

struct Look {
    std::string_view caption;
    Dialog::Purpose purpose;
};
constexpr Look kLooks[] = {{"EQUIP_WEAR", Dialog::Purpose::Accept},
                           {"EQUIP_COMPOUND", Dialog::Purpose::Plain},
                           {"EQUIP_BACK", Dialog::Purpose::Quiet}};

constexpr engine::Point kMiddle{270, 28};
constexpr double kWidth = 141;
constexpr double kStep = kWidth + 100;

} // namespace

void ButtonBar::updateData(std::string_view sourceID, int curNums, const CardInfo& cardInfo) {
    std::vector<Label> labels;
    if (curNums == 1 && !isWorn(cardInfo, sourceID))
        labels.push_back(Label::Wear);
    if (!recipeOf(sourceID).empty())
        labels.push_back(Label::Compose);
    if (labels.size() < 2)
        labels.push_back(Label::Back);

    disposeChildren();
    engine::Point middle = kMiddle - engine::Point{kStep * static_cast<double>(labels.size() - 1) / 2, 0};
    for (Label label : labels) {
        const Look& look = kLooks[static_cast<int>(label)];
        const Ref<GameButton> button = addTextButton(*this, middle, look.purpose, look.caption, kWidth);
        button->setTouchable(label != Label::Wear || heldOf(sourceID) > 0);
        button->onClick(whileAlive([this, label] { tell(onClick, label); }));
        middle.x += kStep;
    }
}

} // namespace client::equip
