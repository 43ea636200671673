#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Accounts, the login, and the player's own figures.
class UserModule {
public:
    static UserModule& instance() { return engine::service<UserModule>(); }

    // A new account: "u" its name, "p" its password, "sig" for the first login.
    void CreateAndLogin(OnReply done = {}) { sendCommand("U_FML", std::move(done)); }
    // "skey" is the session's key.
    void Login(std::string_view account, std::string_view password, std::string_view check, Value extra,
               OnReply done) {
        sendCommand("U_FLOGIN", {account, password, check, withPlatform(extra)}, std::move(done));
    }
    // Tells the server the publishing channel's id and token; "p" is the record of the account with which to
    // log in.
    void PfLogin(std::string_view account, std::string_view token, std::string_view check, Value extra,
                 OnReply done) {
        sendCommand("U_PFLOGIN", {account, token, check, withPlatform(extra)}, std::move(done));
    }
    // "u" and "p" are the account and its password.
    void Register(std::string_view account, std::string_view password, std::string_view active,
                  OnReply done) {
        sendCommand("U_REG", {account, password, active}, std::move(done));
    }
    void BuyEnergy(OnReply done, int count = 1); // Counts the purchases, as the server need not tell them.
    Ref<RequestInfo> UpdateUserInfo(OnReply done) { return sendCommand("U_USERINFO", std::move(done)); }

private:
    static Value withPlatform(Value extra);
};

} // namespace client
