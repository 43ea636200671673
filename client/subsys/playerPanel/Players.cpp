/*
 * Opens the shared player pop-up for any screen and words the outcome of a follow request. Both
 * forms of `showPlayer` go through `open`, which rebinds the panel's callbacks to the new opener
 * and then runs `fill`, at once or when the panel is ready. Given a name, the panel fetches the
 * data first; given data, it shows it directly.
 */
#include "client/subsys/playerPanel/Players.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/net/Codes.h"
#include "client/subsys/playerPanel/PlayerPanel.h"
#include "client/subsys/sendMailPanel/SendMailPanel.h"

namespace client::playerPanel {

namespace {

// The callbacks may capture the pop-up by reference, as it owns them.
void open(const Opener& opener, std::function<void(PlayerPanel& panel)> fill) {
    PlayerPanel& panel = *Game::instance().getMenuAs<PlayerPanel>(MenuBtnEnum::PLAYER_PANEL);
    panel.onAttention = opener.onAttention;
    panel.onClearAttention = opener.onClearAttention;
    panel.onClearFan = opener.onClearFan;
    panel.onClose = [&panel, onBack = opener.onBack] { panel.hide(onBack); };
    panel.onSend = [&panel, opener](const std::string& name) {
        // The way back has one owner: either the letter gets `onBack` and the pop-up hides without
        // it, or the pop-up stays and keeps it for its own closing.
        sendMailPanel::writeTo(name, opener.givesWayToMail ? opener.onBack : nullptr);
        if (opener.givesWayToMail)
            panel.hide();
    };
    // Filling touches the view, so for a panel that isn't shown yet it waits for `onInitComplete`.
    if (panel.isShow())
        fill(panel);
    else
        panel.onInitComplete = [&panel, fill = std::move(fill)] { fill(panel); };
}

} // namespace

void showPlayer(const std::string& name, Opener opener) {
    open(opener, [name, opener](PlayerPanel& panel) {
        auto show = [&panel, onFound = opener.onFound] {
            panel.show();
            if (onFound)
                onFound();
        };
        // `show` runs only once the data is in, so the pop-up doesn't appear for a name that isn't
        // found; then `onBack` is called instead.
        panel.showDataFromAllData(name, show, opener.onBack);
    });
}

void showPlayer(const PlayerPanelData& player, Opener opener) {
    open(opener, [player](PlayerPanel& panel) {
        panel.setData(player);
        panel.show();
    });
}

bool tellFollowing(const Value& reply) {
    // Each listed code has its own tip; whichever failure it is, the result is false.
    if (!succeeded(reply, {{"-2", Tell::Tip, "FRIEND_INFO_1"},
                           {Codes::ERR_MAX_FOLLOW, Tell::Tip, "FRIEND_INFO_2"},
                           {Codes::ERR_ALREADY_FOLLOW, Tell::Tip, "FRIEND_INFO_3"},
                           {Codes::ERR_MAX_FOLLOWED, Tell::Tip, "FRIEND_INFO_4"}}))
        return false;
    say::tip("FRIEND_INFO_0");
    return true;
}

} // namespace client::playerPanel
