/*
 * Lists the events of one copy, each with a title and a text, in a scrolling panel. `updateData`
 * fills the rows, `show` and `hide` register and remove the panel, and both buttons only call
 * `onClose`. Closing is left to the owner, who has to call `hide` for it.
 */
#include "client/subsys/copy/ui/popup/EventTipPanel.h"

#include <numbers>

#include "client/components/Labels.h"
#include "client/configs/MapConfigManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/ui/popup/BasePanel.h"
#include "client/utils/Frame.h"

namespace client::copy {

namespace {

constexpr engine::Size kSize{560, 670};
constexpr engine::Rectangle kGroundPlace{30, 100, 500, 500};
constexpr engine::Point kChartPos{50, 250}; // Most lands have few events.
constexpr double kChartScale = 1.15;
constexpr double kChartAlpha = 0.3;
constexpr engine::Rectangle kListPlace{50, 112, 460, 475};
constexpr engine::Point kHeadingMiddle{280, 50};
constexpr engine::Point kLogoPos{170, -2};
// A twelfth of half a turn, which is 15 degrees.
constexpr double kLogoTurn = -std::numbers::pi / 12;
constexpr engine::Point kCancelPos{500, 0};
// Centres the button: 223 plus half its width of 114 is 280, the middle of the panel.
constexpr engine::Point kYesPos{223, 605};

constexpr double kRowGap = 22;
constexpr engine::Rectangle kTitlePlace{0, 0, 460, 50};
constexpr double kTitleSize = 28;
constexpr engine::Color kTitleColor = 0xF5C817;
constexpr engine::Point kContentPos{30, 52};
constexpr double kContentWidth = 420;
const engine::TextStyle kContentStyle{.size = 24, .color = ink::kPlain};

} // namespace

EventTipPanel::EventTipPanel() {
    setPivot({kSize.width / 2, kSize.height / 2});
    addChild(Frame::frameBg(kSize.width, kSize.height));
    addListGround(*this, kGroundPlace);
    // Added before the list, so the faint chart lies behind the rows.
    const auto chart = add<engine::Image>(kChartPos, TextureManager::GetCommonTexture("boxbg_chart"));
    chart->setScale(kChartScale);
    chart->setAlpha(kChartAlpha);
    m_scroll = add<ScrollRows>({kListPlace.x, kListPlace.y},
                               engine::Size{kListPlace.width, kListPlace.height}, kRowGap);
    addCentred(*this, kHeadingMiddle, kFightAtlas["pop_panel/label4"]);
    add<engine::Image>(kLogoPos, kFightAtlas["pop_panel/logo"])->setRotation(kLogoTurn);
    cancelBtn = add<GameButton>(kCancelPos, kFightAtlas["pop_panel/close_btn"]);
    cancelBtn->setName("closeEvents");
    // The panel holds the second button as its child, so no member is needed for it.
    for (const Ref<GameButton>& button : {cancelBtn, addRowButton(*this, kYesPos, "LABEL_YES")}) {
        button->onClick(whileAlive([this] {
            if (const auto close = onClose)
                close();
        }));
    }
}

void EventTipPanel::updateData(std::string_view copyId) {
    // Rows from an earlier call stay, even for another `copyId`, so a panel serves one copy. If no
    // events were found, the next call tries again.
    if (!m_scroll->isEmpty())
        return;
    for (const Value& event : MapConfigManager::instance().GetEventDescData(copyId).items()) {
        const Ref<engine::Container> row = m_scroll->addRow();
        addLabel(*row, kTitlePlace, event["title"].toText(), outlined(kTitleSize, kTitleColor));
        // The height of 0 is only a start: the field grows to fit its text at a fixed width of
        // 420.
        row->add<engine::TextField>(kContentPos, kContentWidth, 0, event["content"].toText(), kContentStyle)
            ->setAutoSize(engine::TextField::AutoSize::Vertical);
    }
}

void EventTipPanel::show() {
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this);
}

void EventTipPanel::hide() {
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this);
}

} // namespace client::copy
