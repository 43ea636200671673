#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/base/EventDispatcher.h"

namespace client {

// What the channel tells; the value of each event is the object that came with it.
namespace CallBackTypeEnum {
inline constexpr std::string_view payResult = "payResult";
inline constexpr std::string_view payError = "payError";
inline constexpr std::string_view loginResult = "loginResult"; // "uid" and "token"
inline constexpr std::string_view loginError = "loginError";
} // namespace CallBackTypeEnum

class ChannelExtension;

// Speaks with the channel's extension, and raises what it answers.
class ZarnuSDK final : public engine::EventDispatcher {
public:
    static ZarnuSDK& instance();
    ZarnuSDK();

    void initSDK(std::string_view appId, std::string_view appKey, bool isLandscape);
    void login();
    void setServerId(std::string_view uid, std::string_view serverId);

    struct Payment {
        std::string uid;
        std::string gid;
        std::string sid;
        std::string cpInfo; // The game's own note on the order.
        std::string nickname = {};
        int paymoney = 0;
        std::string fixedmoney = "1";
    };
    void showPay(const Payment& payment);

private:
    void onStatus(const engine::Event& event);

    ChannelExtension& m_extension;
};

} // namespace client
