/*
 * Builds a plain panel with a title, a framed notice and a button back. It serves both as a screen
 * and as a pop-up, and the parent it hangs on decides which: `onShow` sets the pivot by it, and
 * `leave` asks the message box manager whether to take the panel off or to go to the main menu.
 */
#include "client/components/PlaceholderPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/Frame.h"
#include "engine/text/TextField.h"

namespace client {

namespace {

constexpr engine::Size kSize{640, 960};
constexpr engine::Point kTitleBarPos{0, 60};
constexpr engine::Rectangle kTitlePlace{0, 74, 640, 60};
constexpr engine::Point kFramePos{64, 300};
// Centred on the panel's width of 640: 94 + 452 / 2 = 320. The title's place spans the whole
// width, so both texts share one axis.
constexpr engine::Rectangle kTextPlace{94, 340, 452, 160};
constexpr engine::Point kBackPos{263, 530};

Ref<engine::TextField> addText(engine::Container& parent, const engine::Rectangle& place, std::string text,
                               double size) {
    engine::TextStyle style{.size = size,
                            .color = engine::kWhite,
                            .bold = true,
                            .align = engine::HAlign::Center,
                            .vertical = engine::VAlign::Middle,
                            .outline = {.color = 0x3A2410, .width = 2}};
    return parent.add<engine::TextField>({place.x, place.y}, place.width, place.height, std::move(text),
                                         style);
}

} // namespace

void PlaceholderPanel::onShow() {
    // `onShow` runs in every show, but nothing here changes between shows. Without this test a
    // second show would stack a second set of pictures and buttons on the first.
    if (childCount() > 0)
        return;
    add<engine::Image>({}, TextureManager::GetGlobalTexture("bg1"));
    add<engine::Image>(kTitleBarPos, TextureManager::GetCommonTexture("topbg"));
    addText(*this, kTitlePlace, m_title, 36);
    Ref<engine::Container> frame = Frame::frame1();
    frame->setPosition(kFramePos);
    addChild(frame);
    addText(*this, kTextPlace, "这里正在建设中", 28);
    auto back = add<GameButton>(kBackPos, TextureManager::GetGlobalTexture("bagType_up"), "返回");
    back->setLabelStyle({.size = 25, .color = engine::kWhite, .bold = true});
    back->setName("home");
    back->onClick(whileAlive([this] { leave(); }));

    // Pop-ups stand on their middle.
    auto place = [this] {
        // As a pop-up the panel gets the pivot (320, 480), as a screen (0, 0).
        const bool isPopUp = parent() == LayerManager::instance().messageParent.get();
        setPivot(isPopUp ? engine::Point{kSize.width / 2, kSize.height / 2} : engine::Point{});
    };
    // The parent may be another one the next time the panel is added, so the pivot is set at each
    // arrival on the stage.
    on(engine::event::kAddedToStage, whileAlive(place));
    // Also once now, as the panel may already be on the stage and the event past.
    place();
}

void PlaceholderPanel::leave() {
    MessageBoxManager& messages = MessageBoxManager::instance();
    // A pop-up only goes away and leaves the screen beneath it as it is.
    if (messages.isShowing(*this))
        messages.RemoveObject(*this);
    else
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

} // namespace client
