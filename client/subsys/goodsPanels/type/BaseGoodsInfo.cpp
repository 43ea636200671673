/*
 * Lays out a reward pop-up: a title, a line of words or a count-down, a scrolling list of goods,
 * and a lower button that claims or closes. The constructor builds what depends on the type.
 * updateDisplay fills the list and fits frame, list and button to the number of goods; until it
 * has run, there is no frame and the lower button has no place. For an online reward,
 * followOnlineGift runs at each frame and switches that button with the count-down.
 */
#include "client/subsys/goodsPanels/type/BaseGoodsInfo.h"

#include <algorithm>
#include <numbers>

#include "client/managers/TimerManager.h"
#include "client/subsys/goodsPanels/type/GoodsPanelPictures.h"
#include "client/subsys/main/OnlineGift.h"
#include "client/utils/Frame.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::goodsPanels::type {

namespace {

using Type = GoodsInfoPanel::Type;

struct Kind {
    std::string_view title;
    bool isClaim; // The lower button gets the reward; otherwise it closes.
};
// Indexed by the value of Type, so the entries have to keep the order of that enum, and a new type
// needs one of its own.
constexpr Kind kKinds[] = {
    {"title", false},  {"title1", false},      {"title", true},
    {"title2", false}, {"title_online", true}, {"title_nextday", true},
};

struct Step {
    double frameHeight;
    double listHeight;
    double buttonY;
};
constexpr int kMostInView = 4;
// Three goods take the third entry, a frame 570 high with a list of 390. Seven goods are held to
// the fourth, where the list has to scroll.
constexpr Step kSteps[] = {{310, 140, 230}, {440, 260, 360}, {570, 390, 490}, {680, 500, 605}}; // By rows.

constexpr double kWidth = 520;
constexpr double kTitleY = 18;
constexpr engine::Rectangle kLine{60, 66, 400, 26}; // Between title and list.
constexpr engine::Point kListPos{60, 95};
constexpr double kListWidth = 400;
constexpr engine::Point kClosePos{462, 6};
constexpr double kArrowX = 444;
constexpr double kArrowGap = 4;

constexpr engine::Point kClockPos{292, 66};
constexpr engine::Size kClockField{38, 26};
constexpr double kClockStep = 34;

const engine::TextStyle kLineStyle{.size = 20,
                                   .color = 0xFFE9A8,
                                   .bold = true,
                                   .align = engine::HAlign::Center,
                                   .vertical = engine::VAlign::Middle};

} // namespace

BaseGoodsInfo::BaseGoodsInfo(Type type, Handlers handlers) : VScrollList(kListWidth, kSteps[0].listHeight) {
    const Kind& kind = kKinds[static_cast<int>(type)];
    p_scrollContainer->setPosition(kListPos);
    p_scrollContainer->setLayout(make<engine::VerticalLayout>());
    p_scrollContainer->setScrolls(engine::Direction::Horizontal, false);
    addTitle(kind.title);
    addLine(type);
    addButtons(kind.isClaim, std::move(handlers));
    auto below = make<engine::Image>(kGoodsPanel["arrow"]);
    // With the pivot in the centre, the half turn leaves the arrow in its place.
    below->setPivotToCenter();
    below->setRotation(std::numbers::pi);
    auto above = make<engine::Image>(kGoodsPanel["arrow"]);
    above->setPivotToCenter();
    // Both y values are 0 for now, because they depend on the height of the list; updateDisplay
    // sets them.
    createVScrollControl(above, below, kArrowX, 0, kArrowX, 0);
}

void BaseGoodsInfo::addTitle(std::string_view name) {
    auto title = add<engine::Image>({}, kGoodsPanel[name]);
    title->setPosition({(kWidth - title->width()) / 2, kTitleY});
}

void BaseGoodsInfo::addLine(Type type) {
    engine::TextStyle style = kLineStyle;
    switch (type) {
        case Type::GiftBag:
        case Type::TitleReward: {
            auto ground = add<engine::Image>({}, kGoodsPanel["ziBg"]);
            auto words = add<engine::Image>({}, kGoodsPanel["zi"]);
            for (const Ref<engine::Image>& part : {ground, words})
                part->setPosition(
                    {(kWidth - part->width()) / 2, kLine.y + (kLine.height - part->height()) / 2});
            break;
        }
        case Type::OnlineReward:
            // The words end where the digits begin: their field runs from x 60 to 292 and is
            // aligned to the right, and the clock starts at 292, aligned to the left.
            style.align = engine::HAlign::Right;
            add<engine::TextField>({kLine.x, kLine.y}, kClockPos.x - kLine.x, kLine.height,
                                   LanguageHelper::T("MAIN_TO_NEXT_TIME"), style);
            style.align = engine::HAlign::Left;
            m_clock = add<TimeDigits>(kClockPos, kClockField, kClockStep, style);
            on(engine::event::kFrame, [this] { followOnlineGift(); });
            break;
        case Type::NextDayReward:
            add<engine::TextField>({kLine.x, kLine.y}, kLine.width, kLine.height,
                                   LanguageHelper::T("MAIN_NEXTDAY_DESC"), style);
            break;
        default:
            break;
    }
}

void BaseGoodsInfo::addButtons(bool isClaim, Handlers handlers) {
    m_button = add<ImageButton>({}, kGoodsPanel[isClaim ? "btn" : "btn_quiet"], nullptr,
                                kGoodsPanel[isClaim ? "get_reward_btn" : "close_btn"]);
    if (isClaim)
        m_button->setDisabledTexture(kGoodsPanel["btn1"]);
    m_button->setName("lower");
    // Without a claim, onClose serves this button and the one in the corner, so the handlers are
    // copied and not moved.
    m_button->onClick(isClaim ? handlers.onGetReward : handlers.onClose);
    auto close = add<ImageButton>(kClosePos, kGoodsPanel["close_btn1"]);
    close->setName("close");
    close->onClick(handlers.onClose);
}

void BaseGoodsInfo::updateDisplay(const std::vector<GoodsItemData>& goods) {
    const int count = static_cast<int>(goods.size());
    // An empty list gives -1, which is held to 0, so it gets the layout for one row.
    const Step& step = kSteps[std::clamp(count - 1, 0, static_cast<int>(std::size(kSteps)) - 1)];
    if (m_frame)
        m_frame->dispose();
    // The frame is made for one height, so each call replaces it. Index 0 puts it behind the other
    // parts.
    m_frame = Frame::frame7(step.frameHeight, kWidth);
    addChild(m_frame, 0);
    m_button->setPosition({(kWidth - m_button->width()) / 2, step.buttonY});
    p_scrollContainer->setHeight(step.listHeight);
    p_vScrollControl->updatePosition(kArrowX, kListPos.y - kArrowGap, kArrowX,
                                     kListPos.y + step.listHeight + kArrowGap);

    // Works from the back, so the indices still to come stay right: with five items and two goods,
    // items 4, 3 and 2 go.
    for (int i = p_scrollContainer->itemCount(); i > count; --i)
        p_scrollContainer->itemAt(i - 1)->dispose();
    for (int i = 0; i < count; ++i) {
        // Items from an earlier call are used again, and new ones are made only where the list is
        // too short.
        if (i == p_scrollContainer->itemCount())
            p_scrollContainer->addItem(make<GoodsItem>());
        dynamic_cast<GoodsItem&>(*p_scrollContainer->itemAt(i)).updateData(goods[i]);
    }
    // Makes the next followOnlineGift set the button even if the count-down is already over.
    m_isWaiting = true;
    // Back to the top, as the old position may lie beyond the end of a shorter list.
    p_scrollContainer->setScrollPosition({});
    p_vScrollControl->setState(count > kMostInView ? 2 : 0);
    // The pivot moves with the height, so the pop-up stays centred on its position.
    setPivot({kWidth / 2, step.frameHeight / 2});
}

// Enables the button as soon as the home screen's count-down is over; the pop-up needn't be opened again.
void BaseGoodsInfo::followOnlineGift() {
    Ref<CountDownBase> countDown = TimerManager::instance().getCountDown(main::OnlineGift::kCountDown);
    // No count-down at all is treated like one that is over, and the clock then shows 0.
    const bool isWaiting = countDown && countDown->timeCounter() > 0;
    m_clock->show(isWaiting ? countDown->timeCounter() : 0);
    // The exchange stores the new state and yields the old one. The button is switched off at each
    // frame of the wait and on at the first frame after it; from then on both values are false and
    // it is left alone.
    if (std::exchange(m_isWaiting, isWaiting) || isWaiting) // Once it is due, the owner sets the button.
        setBtnTouchable(!isWaiting);
}

} // namespace client::goodsPanels::type
