/*
 * Reads lists of servers and picks out the addresses that can be used. A list handed in as text
 * and the shipped one go through the same cleaning and decoding. parseUsable() takes or refuses a
 * list as a whole, while updateServers() tests each address by itself and joins two lists.
 */
#include "client/configs/ServerAddresses.h"

#include <algorithm>

#include "client/net/ProtocolHelper.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace client {

namespace {

// The lists are written by hand on the servers: line ends and tabs stand even inside their texts.
Value parse(std::string text) {
    if (text.starts_with(engine::kByteOrderMark))
        text.erase(0, engine::kByteOrderMark.size());
    std::erase_if(text, [](char c) { return c == '\r' || c == '\n' || c == '\t'; });
    return text.empty() ? Value() : ProtocolHelper::Decode(text);
}

// Hosts and ids are put into addresses without any encoding.
bool isPiece(std::string_view text) {
    // A space, "/", "?" or "#" would end the host or change the path of the address it is put
    // into.
    return !text.empty() && text.find_first_of(" /?#") == text.npos;
}

bool isGameServer(const Value& server) {
    return isPiece(server["iport"].text()) && isPiece(server["id"].toText());
}

} // namespace

Value ServerAddresses::parseUsable(std::string text) {
    const Value list = parse(std::move(text));
    const Value& update = list["server"]["update"];
    const auto games = list["server"]["gameserver"].items();
    // The test for an empty list of games is needed because all_of is true when there is nothing
    // to check.
    const bool isUsable = update.isList() && isPiece(update[0].text()) && !games.empty() &&
                          std::ranges::all_of(games, isGameServer);
    return isUsable ? list : Value();
}

Value ServerAddresses::shipped() {
    const engine::Result<std::string> text =
        engine::Files::instance().readNow(FilePathEnum::CONFIG_SERVER, engine::Files::Place::Shipped);
    return text ? parse(*text) : Value();
}

std::vector<std::string> ServerAddresses::updateServers(const Value& list) {
    std::vector<std::string> addresses;
    // The given list goes first, and an address in both is added once: a, b and then b, c give a,
    // b, c.
    for (const Value& each : {list, shipped()}) {
        for (const Value& address : each["server"]["update"].items()) {
            if (isPiece(address.text()) && std::ranges::count(addresses, address.text()) == 0)
                addresses.emplace_back(address.text());
        }
    }
    return addresses;
}

} // namespace client
