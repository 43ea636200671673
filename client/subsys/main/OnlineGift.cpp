#include "client/subsys/main/OnlineGift.h"

#include "client/components/Crediting.h"
#include "client/managers/NotificationManager.h"
#include "client/module/MainPanelModule.h"
#include "client/net/MessageBCEnum.h"

namespace client::main {

Value OnlineGift::next() {
    return NotificationManager::instance().getNoticeObject(MessageBCEnum::NO_ONLINE);
}

void OnlineGift::claim(std::function<void(const Value& reply)> done) {
    auto startNext = [](const Value& reply) {
        NotificationManager::instance().setNoticeObject(MessageBCEnum::NO_ONLINE, reply["info"]);
    };
    MainPanelModule::instance().GetOnlineGift(crediting("reward", settling(startNext, std::move(done))));
}

} // namespace client::main
