#pragma once

#include "client/native/ChannelExtension.h"

namespace client {

// Stands where a publishing channel's program would be: any name is an account, and money costs nothing.
class PracticeChannel final : public ChannelExtension {
public:
    void call(std::string_view name, const Value& arguments) override;
    // Logs the player in. Reports of his payments carry the token, as proof for the game's server.
    void vouchFor(const std::string& name, std::string token);

private:
    void login();
    void onName(const std::string& name);
    void showPay(const Value& order);
    void pay(const Value& order);
    void report(const std::string& address, int triesLeft);
    void tell(std::string_view code, const Value& data = Value::object());

    std::string m_token;
    bool m_isAsking = false;
    bool m_isReporting = false;
};

} // namespace client
