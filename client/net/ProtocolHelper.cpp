/*
 * Turns values into JSON text and back, and cleans replies of null fields. The turned form is the
 * JSON in Base64 with its first characters moved to the end; `DecodeTurned` undoes both steps in
 * reverse and ends in `Decode`, so bad input of either kind is handled there.
 */
#include "client/net/ProtocolHelper.h"

#include <algorithm>
#include <vector>

#include "engine/base/Base64.h"
#include "engine/base/Json.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr std::size_t kTurn = 17; // Characters that go from the start to the end.

} // namespace

std::string ProtocolHelper::Encode(const Value& value) {
    return engine::writeJson(value);
}

std::string ProtocolHelper::EncodeStr(std::string_view text) {
    return engine::writeJson(text);
}

Value ProtocolHelper::Decode(std::string_view text) {
    engine::Result<Value> value = engine::parseJson(text);
    if (value)
        return *value;
    // Without the reason, which may quote the text: that can hold a session key.
    engine::traceError("a text of " + std::to_string(text.size()) + " bytes is no JSON");
    return {};
}

void ProtocolHelper::DropNulls(Value value) {
    for (const Value& item : value.items())
        DropNulls(item);
    // Collected first and removed after the loop, because removing would disturb the walk through
    // the entries.
    std::vector<std::string> missing;
    for (const auto& [key, item] : value.entries()) {
        // A key that starts with a digit counts as an id: "1001": null stays, "name": null goes.
        const bool isId = !key.empty() && key.front() >= '0' && key.front() <= '9';
        if (item.isNull() && !isId)
            missing.push_back(key);
        DropNulls(item);
    }
    for (const std::string& key : missing)
        value.remove(key);
}

std::string ProtocolHelper::EncodeTurned(const Value& value) {
    std::string text = engine::toBase64(Encode(value));
    // The remainder keeps the turn inside short texts: 12 characters turn by 5, 24 by 17.
    std::ranges::rotate(text, text.begin() + kTurn % text.size());
    return text;
}

Value ProtocolHelper::DecodeTurned(std::string_view text) {
    std::string turned(text);
    // An empty text would make the remainder a division by zero.
    if (!turned.empty())
        std::ranges::rotate(turned, turned.end() - kTurn % turned.size());
    const engine::Result<std::string> json = engine::fromBase64(turned);
    return Decode(json ? *json : std::string());
}

} // namespace client
