/*
 * Opens the game's own account dialog and passes on what the player enters there as a successful
 * login without further parameters.
 */
#include "client/platform/DefaultPlatform.h"

#include "client/platform/AccountDialog.h"

namespace client {

void DefaultPlatform::ShowLoginPlan(const std::string&, const Value&, OnLoginData callback) {
    auto dialog = make<AccountDialog>([callback](const std::string& account, const std::string& password) {
        callback(true, account, password, {});
    });
    dialog->open();
}

} // namespace client
