#include "client/subsys/main/OnlineGift.h"

#include "client/components/Crediting.h"
#include "client/managers/NotificationManager.h"
#include "client/module/MainPanelModule.h"
#include "client/net/Codes.h"
#include "client/net/MessageBCEnum.h"

namespace client::main {

Value OnlineGift::next() {
    return NotificationManager::instance().getNoticeObject(MessageBCEnum::NO_ONLINE);
}

void OnlineGift::claim(std::function<void(const Value& reply)> done) {
    // The next one is told with a refusal, too: the reply that gave this one may have been lost.
    auto startNext = [done = std::move(done)](const Value& reply) {
        if (isDone(reply) || reply.has("info")) // The last gift has none after it.
            NotificationManager::instance().setNoticeObject(MessageBCEnum::NO_ONLINE, reply["info"]);
        done(reply);
    };
    // Nothing but a claim tells it, so one without an answer is sent once more.
    auto claimAgain = [startNext](const Value& reply) {
        if (isMissing(reply))
            MainPanelModule::instance().GetOnlineGift(crediting("reward", startNext));
        else
            startNext(reply);
    };
    MainPanelModule::instance().GetOnlineGift(crediting("reward", claimAgain));
}

} // namespace client::main
