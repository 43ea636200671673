#include "client/module/Command.h"

#include "client/net/Connecter.h"

namespace client {

namespace {

// `codeOf` prefers "ret". Takes it away from replies in which it isn't the result.
OnReply withItsResultOnly(const CommandRow& row, OnReply done) {
    if (!done || row.result == ResultIn::Ret)
        return done;
    return [done = std::move(done)](const Value& reply) {
        const bool isPage = reply["ret"].isList() || reply["ret"].isObject();
        if (!reply.has("r") || !reply.has("ret") || isPage)
            return done(reply);
        Value rest = reply.copy();
        rest.remove("ret");
        done(rest);
    };
}

Ref<RequestInfo> send(const CommandRow& row, Value params, OnReply done, PlayerWaits waits) {
    Ref<RequestInfo> request = Connecter::instance().Send(row.name, std::move(params),
                                                          withItsResultOnly(row, std::move(done)), waits);
    request->catchesUp = row.catchesUp; // It leaves later.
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
    Value nothing = command.row().bare == Bare::Null ? Value() : Value::list();
    return send(command.row(), std::move(nothing), std::move(done), command.row().waits);
}

} // namespace client
