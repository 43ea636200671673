#include "server/Commands.h"
#include "server/Orders.h"

namespace server {

namespace {

// The client can't pay with this command: it only learns whether the channel has reported the payment.
Value confirmOrder(Player& player, Call& call) {
    if (!isOrderPaid(player, call.params[0].toText()))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return done();
}

} // namespace

void addRecharge(Commands& commands) {
    using namespace param;
    commands.beforeBatch(deliverOrders);
    commands.add("SS_CORDERID", confirmOrder, {text});
}

} // namespace server
