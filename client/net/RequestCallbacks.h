#pragma once

#include <map>
#include <span>

#include "client/net/RequestInfo.h"

namespace client {

// Whether a command has failed because the player chose another server. He needs no box about that.
inline bool isGivenUp(const Value& reply) {
    return reply["isGivenUp"].isTrue();
}

// The callers who wait for the server's answer. Each is called once.
class RequestCallbacks final {
public:
    void add(const Ref<RequestInfo>& request) { m_requests[request->callid] = request; }
    bool contains(const RequestInfo& request) const { return m_requests.contains(request.callid); }

    using OnResult = std::function<void(const RequestInfo& request, const Value& reply)>;
    // {"c": call id, "p": the result}; without a result it has failed. `first` hears of a result before the
    // caller does.
    void answer(const Value& entry, const OnResult& first);
    // {"r": "-1"} for those of a batch that still wait.
    void fail(std::span<const Ref<RequestInfo>> batch);
    // The same, with "isGivenUp".
    void giveUp(std::span<const Ref<RequestInfo>> batch);

private:
    void call(const RequestInfo& request, const Value& reply) const;

    std::map<int, Ref<RequestInfo>> m_requests; // By call id.
};

} // namespace client
