#include "client/net/RequestCallbacks.h"

#include "client/net/Codes.h"
#include "client/net/ProtocolHelper.h"
#include "client/utils/Hooks.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

Value failure(const RequestInfo& request) {
    return Value::object({{"r", Codes::FAILED}, {"reqeust", request.ToObj()}});
}

// From here on the code is in "r". What stood there beside it may be the reason for a refusal.
Value withCode(Value reply, ResultIn field) {
    const Value ret = reply["ret"];
    const bool isCode = ret.isText() || ret.isNumber(); // Else a page.
    if (isCode && (field == ResultIn::Ret || !reply.has("r"))) {
        reply.set("reason", reply["r"]);
        reply.set("r", ret);
    }
    return reply;
}

} // namespace

void RequestCallbacks::answer(const Value& entry, const OnResult& first) {
    auto found = m_requests.find(entry["c"].toInt());
    // `toInt` makes 0 of a missing id, so the value itself is compared as well.
    if (found == m_requests.end() || !(entry["c"] == found->first))
        return;
    Ref<RequestInfo> request = found->second;
    m_requests.erase(found);
    if (!entry["p"].isTrue())
        return call(*request, failure(*request));
    ProtocolHelper::DropNulls(entry["p"]);
    const Value reply = withCode(entry["p"], request->result);
    engine::guarded("the result of " + request->type, [&] { tell(first, *request, reply); });
    call(*request, reply);
}

void RequestCallbacks::fail(std::span<const Ref<RequestInfo>> batch) {
    for (const Ref<RequestInfo>& request : batch) {
        if (m_requests.erase(request->callid))
            call(*request, failure(*request));
    }
}

void RequestCallbacks::giveUp(std::span<const Ref<RequestInfo>> batch) {
    for (const Ref<RequestInfo>& request : batch) {
        Value reply = failure(*request);
        reply.set("isGivenUp", true);
        if (m_requests.erase(request->callid))
            call(*request, reply);
    }
}

void RequestCallbacks::call(const RequestInfo& request, const Value& reply) const {
    RequestInfo::Callback callback = request.callBack; // A copy: the callback may cancel its own request.
    if (callback)
        engine::guarded("the callback of " + request.type, [&] { callback(reply); });
}

} // namespace client
