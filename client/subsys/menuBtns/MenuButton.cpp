/*
 * Makes the buttons of the menus, with or without a badge, and describes the notices a badge
 * listens to. The caller gets both kinds as a plain display object and needs a cast to reach the
 * badge.
 */
#include "client/subsys/menuBtns/MenuButton.h"

#include "client/components/TipButton.h"

namespace client::menuBtns {

TipListenData waitingFor(std::string_view notice, std::string_view field) {
    return {std::string(notice), std::string(field), kWaits};
}

Ref<engine::DisplayObject> makeMenuButton(std::string_view picture, Notices notices) {
    Ref<engine::Texture> texture = kMainMenu[picture];
    Ref<engine::DisplayObject> button;
    // Tests whether there is a list, not whether it has entries.
    if (notices) {
        auto tipButton = make<TipButton>(std::move(texture));
        tipButton->tip->setListenedMessages(std::move(*notices));
        button = tipButton;
    } else {
        button = make<GameButton>(std::move(texture));
    }
    button->setName(std::string(picture));
    return button;
}

} // namespace client::menuBtns
