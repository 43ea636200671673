#pragma once

#include "client/native/ChannelExtension.h"

namespace client {

// Stands where a publishing channel's program would be: any name is an account, and money costs nothing.
class PracticeChannel final : public ChannelExtension {
public:
    void call(std::string_view name, const Value& arguments) override;

private:
    void login();
    void onName(const std::string& name);
    void showPay(const Value& order);
    void pay(const Value& order);
    void tell(std::string_view code, const Value& data = Value::object());

    bool m_isAsking = false;
};

} // namespace client
