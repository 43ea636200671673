/*
 * Builds the frame, heading and closing knob of a pop-up, and opens and closes it through
 * `MessageBoxManager`, which alone knows whether it is showing. Closing only takes the dialog off
 * and calls `onClosed`; a change of panel disposes of it for good. The text button at the end of
 * the file is shared with views that aren't dialogs.
 */
#include "client/components/Dialog.h"

#include "client/Game.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/MessageBoxManager.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client {

namespace {

constexpr double kPlainFrameHeight = 312;
constexpr double kHeadingTop = 22;
constexpr double kHeadingHeight = 44;
constexpr double kHeadingMargin = 60;
constexpr engine::Point kCrossFromCorner{-44, -6};

constexpr engine::Size kButton{150, 56};
constexpr double kButtonEnd = 28;
constexpr std::string_view kButtons[] = {"button/main", "button/plain", "button/accept", "button/quiet"};
// `addTextButton` uses the purpose as an index, so the names must keep the order of `Purpose`.
// This check catches only a wrong number of them.
static_assert(std::size(kButtons) == static_cast<int>(Dialog::Purpose::Quiet) + 1);

} // namespace

Dialog::Dialog(engine::Size size, std::string_view heading, Cross cross) {
    // The dialog's position thus means its middle, while its parts still count from the upper left
    // corner.
    setPivot({size.width / 2, size.height / 2});
    // The plain frame is stretched as a whole: on a tall dialog its rim would reach into the heading.
    addChild(size.height > kPlainFrameHeight ? Frame::frame7(size.height, size.width)
                                             : Frame::frame1(size.width, size.height));
    if (!heading.empty()) {
        addLabel(*this, {kHeadingMargin, kHeadingTop, size.width - 2 * kHeadingMargin, kHeadingHeight},
                 LanguageHelper::T(heading), centred(30, ink::kName));
    }
    if (cross == Cross::Yes) {
        auto knob = add<GameButton>(engine::Point{size.width, 0} + kCrossFromCorner, kCommon["close"]);
        knob->setName("close");
        knob->onClick(whileAlive([this] { askToClose(); }));
    }
    // `dispose` is called directly, so `onClosed` stays silent here.
    Game::instance().on(GameEvent::PANEL_CHANGED_BEGIN, whileAlive([this] { dispose(); }));
}

void Dialog::open() {
    // A dialog that ended with its screen can't come back, and one that is showing isn't added
    // twice.
    if (isDisposed() || isOpen())
        return;
    // Undoes what `close` did, or a dialog opened again would take no taps.
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this);
}

void Dialog::close() {
    if (!isOpen())
        return;
    // The manager or the callback may let go of the last reference, so this one keeps the dialog
    // alive until the end of the method.
    const Ref<Dialog> self = this;
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this);
    // Comes last, when the dialog is already off the manager's list, so the callback may open it
    // again.
    tell(onClosed);
}

bool Dialog::isOpen() const {
    return MessageBoxManager::instance().isShowing(*this);
}

Ref<GameButton> Dialog::addButton(engine::Point middle, Purpose purpose, std::string_view caption) {
    return addTextButton(*this, middle, purpose, caption);
}

Ref<GameButton> addTextButton(engine::Container& parent, engine::Point middle, Dialog::Purpose purpose,
                              std::string_view caption, double width) {
    auto button = parent.add<GameButton>(middle - engine::Point{width / 2, kButton.height / 2});
    // Only the normal and the disabled state have a skin of their own; the other states get none.
    // The width is captured because the skin is made by this function, not here.
    button->setSkin([purpose, width](engine::ButtonState state) -> Ref<engine::DisplayObject> {
        if (state != engine::ButtonState::Up && state != engine::ButtonState::Disabled)
            return nullptr;
        const bool isOff = state == engine::ButtonState::Disabled;
        // The ends of 28 keep their shape and only the middle, 150 - 2 * 28 = 94, is stretched. At
        // a width of 200 it becomes 144.
        auto skin =
            make<engine::ThreeSlice>(kCommon[isOff ? "button/off" : kButtons[static_cast<int>(purpose)]],
                                     kButtonEnd, kButton.width - 2 * kButtonEnd);
        skin->setWidth(width);
        return skin;
    });
    button->setLabelStyle(outlined(24));
    button->setLabel(LanguageHelper::T(caption));
    // The name is the untranslated key, so it stays the same in every language.
    button->setName(std::string(caption));
    return button;
}

} // namespace client
