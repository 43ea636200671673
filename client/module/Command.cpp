#include "client/module/Command.h"

#include "client/net/Connecter.h"

namespace client {

Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done) {
    return sendCommand(command, params, std::move(done), command.row().waits);
}

Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done,
                             PlayerWaits waits) {
    return Connecter::instance().Send(command.row().name, Value::list(params), std::move(done), waits);
}

Ref<RequestInfo> sendCommand(Command command, OnReply done) {
    Value nothing = command.row().bare == Bare::Null ? Value() : Value::list();
    return Connecter::instance().Send(command.row().name, std::move(nothing), std::move(done),
                                      command.row().waits);
}

} // namespace client
