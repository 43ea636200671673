#include "client/subsys/trade/controls/RelationList.h"

#include <algorithm>

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/display/Stage.h"

namespace client::trade {

namespace {

constexpr double kMostHeight = 380;
constexpr double kItemHeight = 60;
constexpr double kMargin = 10;

} // namespace

RelationList::RelationList(double width) : m_width(width) {
    engine::App::instance().gameStage().on(
        engine::event::kTouch, whileAlive([this](engine::Event& event) {
            const engine::Touch& touch = *event.data<engine::Touch>();
            if (touch.phase == engine::TouchPhase::Began && !touch.beganIn(*this))
                setVisible(false);
        }));
}

void RelationList::updateData(const Value& items) {
    disposeChildren();
    const double width = m_width - 2 * kMargin;
    const double height =
        std::min(kItemHeight * static_cast<double>(items.size()), kMostHeight - 2 * kMargin);
    addGround(*this, {0, 0, m_width, height + 2 * kMargin}, Ground::Row);
    auto rows = add<OptimizeScrollContainer>({kMargin, kMargin}, width, height);
    rows->setScrolls(engine::Direction::Horizontal, false);
    rows->setLayout(make<engine::VerticalLayout>(0));
    for (const Value& item : items.items()) {
        auto row = make<engine::Container>();
        row->setReportedSize(width, kItemHeight);
        auto button = addTextButton(*row, {width / 2, kItemHeight / 2}, Dialog::Purpose::Plain,
                                    item["text"].toText(), width);
        button->setName("item:" + item["id"].toText());
        button->onClick(whileAlive([this, item] {
            setVisible(false);
            tell(onPicked, item);
        }));
        rows->addItem(row, rows->itemCount());
    }
}

} // namespace client::trade
