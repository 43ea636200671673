/*
 * Runs the message button and the row of shortcuts that it folds out. Counts enter through
 * setCount(), which updates a shortcut's badge and lets checkMainBtnState() decide whether the
 * main button shines. A tap on a shortcut changes the menu, except for the events one, which calls
 * two hooks of the owner instead.
 */
#include "client/subsys/copy/ui/MessageBar.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/subsys/copy/RunScope.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"

namespace client::copy {

namespace {

constexpr engine::Point kRowPos{-10, 0};
constexpr engine::Point kFirstShortcutPos{130, 40};
constexpr double kShortcutStep = 80;
constexpr engine::Point kBadgePlace{48, -2};
constexpr engine::Point kShinePos{-7, -2};
constexpr double kShineSeconds = 1;
constexpr double kSlideWay = 640;
constexpr double kSlideSeconds = 0.3;
constexpr double kSlideDelay = 0.05;
constexpr double kDisabledAlpha = 0.5;

struct Look {
    std::string_view picture;
    std::string_view screen;
};
// Indexed by Shortcut, so the rows must stand in the order of that enum. The last row has no
// screen because onShortcut() handles events itself.
constexpr Look kShortcuts[] = {
    {"ui/msg_bar/label_btn1", MenuBtnEnum::GIFT_BAG},
    {"ui/msg_bar/label_btn6", MenuBtnEnum::TASK},
    {"ui/msg_bar/label_btn2", MenuBtnEnum::MAIL},
    {"ui/msg_bar/label_btn3", MenuBtnEnum::SKY_ARENA},
    {"ui/msg_bar/label_btn4", {}},
};
// This catches a missing or surplus row, but not two rows in the wrong order.
static_assert(std::size(kShortcuts) == MessageBar::kEvents + 1);

} // namespace

MessageBar::MessageBar() {
    auto main = add<GameButton>({}, kFightAtlas["ui/msg_bar/main_label_btn"]);
    main->setName("messages");
    main->onClick(whileAlive([this] {
        // The hook runs before the row is toggled, so a listener still finds it in its old state.
        tell(onClickShowChild);
        showRow(!isRowShown());
    }));
    m_row = add<engine::Container>(kRowPos);
    m_row->setVisible(false);
    // The buttons all start at the first place, as showRow() spreads them out when the row opens.
    for (Shortcut shortcut : {kGiftBag, kTask, kMail, kSkyArena, kEvents}) {
        const Look& look = kShortcuts[shortcut];
        m_buttons[shortcut] = m_row->add<ToolButton>(kFirstShortcutPos, look.picture, kBadgePlace);
        m_buttons[shortcut]->setName(shortcut == kEvents ? "events" : std::string(look.screen));
        m_buttons[shortcut]->onClick(whileAlive([this, shortcut] { onShortcut(shortcut); }));
    }
}

void MessageBar::checkMainBtnState() {
    // Tasks are left out: three open tasks with no gifts, mail or arena entries show a badge but
    // no shine.
    const bool shines = m_counts[kGiftBag] + m_counts[kMail] + m_counts[kSkyArena] > 0;
    // The image is made only when there is none yet, so repeated counts do not stack several
    // shines.
    if (shines && !m_shine) {
        m_shine = add<engine::Image>(kShinePos, kFightAtlas["shine"]);
        m_shine->setName("shine");
        m_shine->setTouchable(false);
        engine::App::instance().gameClock().tween(*m_shine,
                                                  {.seconds = kShineSeconds, .runs = 0, .thereAndBack = true},
                                                  {{engine::Property::Alpha, 0}});
    } else if (!shines && m_shine) {
        // The member is cleared along with the disposal, so the next count above zero builds a new
        // image.
        std::exchange(m_shine, nullptr)->dispose();
    }
}

void MessageBar::setButtonTouchable(Shortcut shortcut, bool isTouchable) {
    m_buttons[shortcut]->setTouchable(isTouchable);
    if (!isTouchable)
        m_buttons[shortcut]->setAlpha(kDisabledAlpha);
}

void MessageBar::setCount(Shortcut shortcut, int count) {
    m_counts[shortcut] = count;
    m_buttons[shortcut]->showCountIcon(count);
    checkMainBtnState();
}

void MessageBar::showRow(bool isShown) {
    m_row->setVisible(isShown);
    if (!isShown)
        return;
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // Tweens left from an earlier opening would otherwise pull the buttons against the new ones.
    clock.stopTweensBelow(*m_row);
    for (int i = 0; const Ref<ToolButton>& button : m_buttons) {
        // The third button has i = 2: it belongs at 130 + 160 = 290, starts at 930 and sets off
        // after 0.1 seconds, so the buttons arrive one after another.
        const double x = kFirstShortcutPos.x + kShortcutStep * i;
        button->setX(x + kSlideWay);
        clock.tween(*button, {.seconds = kSlideSeconds, .delay = kSlideDelay * i++},
                    {{engine::Property::X, x}});
    }
}

void MessageBar::onShortcut(Shortcut shortcut) {
    if (shortcut != kEvents)
        return Game::instance().ChangeMenu(kShortcuts[shortcut].screen);
    tell(onShowEventTips);
    tell(onClickEventsBtn);
}

} // namespace client::copy
