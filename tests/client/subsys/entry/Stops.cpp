/*
 * Registers the stops of the entry screen and of the making of a character, each with a function
 * that leads there from the start. The helpers build on one another: toCreation first goes through
 * toOpening and then skips the opening. They return the first step that fails, so a stop tells
 * where its way broke off.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "client/utils/LanguageHelper.h"

namespace client::entry {

namespace {

// The dialog for accounts of the game's own, at the form behind one of its buttons.
PlayDriver::Result toAccounts(PlayDriver& player, std::string_view button) {
    // Has to be set before the start, since the app is started anew to open with the game's own
    // accounts.
    player.platform = "";
    if (PlayDriver::Result result = player.start(); !result)
        return result;
    if (PlayDriver::Result result = player.tap("enter"); !result)
        return result;
    // Without a button the dialog stays at its first form, and seeing confirm proves that it is
    // open.
    return button.empty() ? player.sees("confirm") : player.tap(button);
}

PlayDriver::Result toOpening(PlayDriver& player) {
    for (std::string_view step : {"enter", "登录"}) {
        if (PlayDriver::Result result = player.tap(step); !result)
            return result;
    }
    return player.waitForScreen(MenuBtnEnum::CREATE_USER);
}

PlayDriver::Result toCreation(PlayDriver& player) {
    if (PlayDriver::Result result = toOpening(player); !result)
        return result;
    if (PlayDriver::Result result = player.tap(LanguageHelper::T("CLICK_TO_JUMP")); !result)
        return result;
    player.pass(1); // Until it has faded out.
    return player.sees("ok");
}

} // namespace

void addStops(Stops& stops) {
    stops.addAtStart("ENTRY", [](PlayDriver& player) { return player.sees("enter"); });
    stops.addAtStart("ENTRY-notice",
                     [](PlayDriver& player) { return player.start(PlayDriver::Notices::Keep); });
    stops.addAtStart("ENTRY-servers", [](PlayDriver& player) { return player.tap("server"); });
    stops.addAtStart("ENTRY-login", [](PlayDriver& player) { return player.tap("enter"); });
    stops.addAtStart("ENTRY-account", [](PlayDriver& player) { return toAccounts(player, ""); });
    stops.addAtStart("ENTRY-register", [](PlayDriver& player) { return toAccounts(player, "register"); });
    stops.addAtStart("ENTRY-password", [](PlayDriver& player) { return toAccounts(player, "toChange"); });
    stops.addAtStart("CREATE_USER-story", toOpening);
    stops.addAtStart("CREATE_USER-opening", [](PlayDriver& player) {
        PlayDriver::Result result = toOpening(player);
        // The time passes even if the way there failed, and the result still tells of that
        // failure.
        player.pass(5); // The picture is taken just before its end.
        return result;
    });
    stops.addAtStart("CREATE_USER", toCreation);
}

} // namespace client::entry
