/*
 * Logs an account in with the game server and opens the session. Login sends the account, or first
 * has the server make one and then runs again with the new pair. The login reply ends in onLogin,
 * which stores the session key and the account and then calls the success handler, or reports the
 * refusal. The handlers stay set from one login to the next, until SetHandle or clear replaces
 * them.
 */
#include "client/platform/LoginManager.h"

#include "client/components/Say.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/MessageService.h"
#include "client/module/UserModule.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "client/platform/PlatformManager.h"
#include "client/utils/DBStore.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

LoginManager& LoginManager::instance() {
    return engine::service<LoginManager>();
}

void LoginManager::SetHandle(OnSuccess onSuccess, OnError onError) {
    m_successHandler = std::move(onSuccess);
    m_errorHandler = std::move(onError);
}

void LoginManager::clear() {
    m_successHandler = nullptr;
    m_errorHandler = nullptr;
}

void LoginManager::Login(const std::string& account, const std::string& password, const std::string& checknum,
                         const Value& params, std::function<void()> onRefused) {
    if (account.empty() || password.empty()) {
        createAccount();
        return;
    }
    UserModule::instance().Login(account, password, checknum, params,
                                 [this, onRefused = std::move(onRefused)](const Value& reply) {
                                     // The reply is handled first, so that the player has the
                                     // message before onRefused lets the caller go on.
                                     onLogin(reply);
                                     if (onRefused && !isDone(reply))
                                         onRefused();
                                 });
}

void LoginManager::createAccount() {
    MessageService::instance().Alert({}, LanguageHelper::T("LOGINMANGER_NOT_REGIST"));
    UserModule::instance().CreateAndLogin([this](const Value& reply) { onAccountCreated(reply); });
}

void LoginManager::onAccountCreated(const Value& reply) {
    if (isGivenUp(reply))
        return;
    if (!isDone(reply)) {
        MessageService::instance().Alert({}, LanguageHelper::T("LOGINMANGER_CREATE_DEFEAT"));
        return;
    }
    ConfigManager& config = ConfigManager::instance();
    // The new pair must be in the configuration before Login runs, because onLogin saves the last
    // account from there and not from Login's arguments.
    config.loginaccount = reply["u"].toText();
    config.loginpass = reply["p"].toText();
    const std::string checknum = reply["sig"].toText();
    if (config.loginaccount.empty() || config.loginpass.empty()) { // `Login` would ask for one for ever.
        MessageService::instance().Alert({}, LanguageHelper::T("LOGINMANGER_CREATE_DEFEAT"));
        return;
    }
    Login(config.loginaccount, config.loginpass, checknum, config.loginParmas);
}

void LoginManager::onLogin(const Value& reply) {
    // A reply that was given up ends here: neither handler is called and nothing is saved.
    if (isGivenUp(reply))
        return;
    engine::trace("TIMER onLoginSuccess");
    const Value& code = reply["r"];
    if (code == Codes::DONE) {
        ConfigManager& config = ConfigManager::instance();
        // The session key is set before the handler runs, so whatever the handler sends already
        // belongs to the session.
        Connecter::instance().SetSessionKey(reply["skey"].toText());
        config.SaveConnectConfig();
        DBStore::SaveLastLoginAccount(config.loginaccount, config.loginpass, config.loginParmas);
        // A copy is called, because the handler may itself use clear or SetHandle, which would
        // destroy the stored function while it runs.
        if (OnSuccess handler = m_successHandler)
            handler();
    } else if (code == Codes::ERR_ACCOUNT_NOT_REGISTER) {
        PlatformManager::GetPlatform().forgetLogin(); // Or every tap would use the same account.
        say::alert("LOGINMANGER_NOT_LOGIN");
    } else if (OnError handler = m_errorHandler) {
        handler(reply);
    }
}

} // namespace client
