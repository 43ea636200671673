/*
 * Every overload of sendCommand ends in send(), which hands the name, parameters, callback and
 * waiting to the Connecter and then completes the returned request from the command's row.
 */
#include "client/module/Command.h"

#include "client/net/Connecter.h"

namespace client {

namespace {

Ref<RequestInfo> send(const CommandRow& row, Value params, OnReply done, PlayerWaits waits) {
    Ref<RequestInfo> request =
        Connecter::instance().Send(row.name, std::move(params), std::move(done), waits);
    request->result = row.result; // It leaves later.
    request->doubt = row.doubt;
    // The caller may still overrule these fields on the request it gets, as MysteryShopModule does
    // with `doubt`.
    return request;
}

} // namespace

Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done) {
    return sendCommand(command, params, std::move(done), command.row().waits);
}

Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done,
                             PlayerWaits waits) {
    return send(command.row(), Value::list(params), std::move(done), waits);
}

Ref<RequestInfo> sendCommand(Command command, OnReply done) {
    // BA_ROLL, a Null row, goes out with a default Value; U_VIP goes out with an empty list.
    Value nothing = command.row().bare == Bare::Null ? Value() : Value::list();
    return send(command.row(), std::move(nothing), std::move(done), command.row().waits);
}

} // namespace client
