#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"

namespace client {

// Turns an account into a session with the game server.
class LoginManager final {
public:
    using OnSuccess = std::function<void()>;
    using OnError = std::function<void(const Value& reply)>;

    static LoginManager& instance();

    void SetHandle(OnSuccess onSuccess, OnError onError);
    void clear(); // Removes the handlers.

    // The password may be a channel's token. Without an account or a password the server makes a new account.
    // `onRefused` comes when there is no session; the player has been told by then.
    void Login(const std::string& account, const std::string& password, const std::string& checknum = {},
               const Value& params = {}, std::function<void()> onRefused = {});

private:
    void createAccount();
    void onAccountCreated(const Value& reply);
    void onLogin(const Value& reply);

    OnSuccess m_successHandler;
    OnError m_errorHandler;
};

} // namespace client
