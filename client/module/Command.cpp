#include "client/module/Command.h"

#include <algorithm>

#include "client/net/Connecter.h"

namespace client {

namespace {

// Their result code is in "ret". All others have it in "r", also when a text stands in "ret".
constexpr std::string_view kResultInRet[] = {"PLAY_PLAYERINFO", "BA_VAIL",       "FS_GETGZ",    "FS_GETFS",
                                             "FS_FBI",          "FS_UNF",        "FS_UNFD",     "FS_PROPERTY",
                                             "MAIL_RECV",       "MAIL_READMAIL", "MAIL_DELETE", "MAIL_SEND"};

OnReply withItsResultOnly(std::string_view command, OnReply done) {
    if (!done || std::ranges::count(kResultInRet, command) > 0)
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

} // namespace

Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done) {
    return sendCommand(command, params, std::move(done), command.row().waits);
}

Ref<RequestInfo> sendCommand(Command command, std::initializer_list<Value> params, OnReply done,
                             PlayerWaits waits) {
    return Connecter::instance().Send(command.row().name, Value::list(params),
                                      withItsResultOnly(command.row().name, std::move(done)), waits);
}

Ref<RequestInfo> sendCommand(Command command, OnReply done) {
    Value nothing = command.row().bare == Bare::Null ? Value() : Value::list();
    return Connecter::instance().Send(command.row().name, std::move(nothing),
                                      withItsResultOnly(command.row().name, std::move(done)),
                                      command.row().waits);
}

} // namespace client
