/*
 * Adds what two kinds of request need beyond plain sending: a local count of energy purchases, and
 * the platform's name in the login data.
 */
#include "client/module/UserModule.h"

#include "client/Edition.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"

namespace client {

void UserModule::BuyEnergy(OnReply done, int count) {
    sendCommand("SS_BUYENERGY", {count}, [done = std::move(done), count](const Value& reply) {
        if (const Ref<UserInfo> user = UserInfoManager::s_user(); user && isDone(reply))
            user->count(&UserInfo::energyBuyCount, count);
        // Comes after the count, and also when the purchase failed.
        done(reply);
    });
}

Value UserModule::withPlatform(Value extra) {
    extra.set("platform", Edition::instance().platform);
    return extra;
}

} // namespace client
