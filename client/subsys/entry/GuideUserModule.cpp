/*
 * Sends the request for a new character under the account and password held by ConfigManager, so a
 * login has to come first.
 */
#include "client/subsys/entry/GuideUserModule.h"

#include "client/Edition.h"
#include "client/configs/ConfigManager.h"
#include "client/module/Command.h"
#include "engine/base/Run.h"

namespace client::entry {

GuideUserModule& GuideUserModule::instance() {
    return engine::service<GuideUserModule>();
}

Ref<RequestInfo> GuideUserModule::CreateUser(std::string_view cardId, std::string_view name,
                                             std::string_view stepName, std::string_view state,
                                             RequestInfo::Callback callback) {
    const ConfigManager& config = ConfigManager::instance();
    // The seven values carry no names, so their order matters. Without a tutorial step, stepName
    // and state go out empty.
    return sendCommand(
        "NEW_CREATE",
        {config.loginaccount, config.loginpass, cardId, name, stepName, state, Edition::instance().platform},
        std::move(callback));
}

} // namespace client::entry
