#include "client/subsys/main/OnlineGift.h"

#include "client/managers/GoodsHelper.h"
#include "client/managers/NotificationManager.h"
#include "client/module/MainPanelModule.h"
#include "client/net/MessageBCEnum.h"

namespace client::main {

Value OnlineGift::next() {
    return NotificationManager::instance().getNoticeObject(MessageBCEnum::NO_ONLINE);
}

void OnlineGift::claim(std::function<void(const Value& reply)> done) {
    MainPanelModule::instance().GetOnlineGift([done = std::move(done)](const Value& reply) {
        if (reply["r"] == "0") {
            GoodsHelper::getGoods(reply["reward"]);
            NotificationManager::instance().setNoticeObject(MessageBCEnum::NO_ONLINE, reply["info"]);
        }
        done(reply);
    });
}

} // namespace client::main
