/*
 * Tells clients which server list, program and tables are current, and hands out the tables. The
 * handlers are registered as open and take no player. A client compares digests first and fetches
 * only what differs: checkVersions lists a digest for each table, and getTable sends the same
 * digest along with the text.
 */
#include <stdexcept>

#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "server/Commands.h"
#include "server/Disk.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::string_view kNewList = "1"; // Any code but "0".
constexpr std::string_view kListFile = "/texts/server.json";

std::string serverList(const World& world) {
    // Text that does not parse ends the request with an exception instead of a half-built list. A
    // missing file arrives here as empty text.
    const auto parsed = [](const std::string& text) {
        auto list = engine::parseJson(text, kListFile);
        if (!list)
            throw std::runtime_error(list.reason());
        return *list;
    };
    const Value shipped = parsed(disk::read(world.settings.content + std::string(kListFile)).value_or(""));
    // The file names this server by its usual address.
    const std::string usual = shipped["server"]["update"][0].toText();
    const std::string& address = world.settings.address;
    // Replacing within the written JSON reaches the address wherever it stands, also inside longer
    // strings, without knowing the fields that hold it.
    Value list = parsed(engine::replaceAll(engine::writeJson(shipped), usual, address));
    // Shares its data with the list, so the two notice addresses set here appear in the text
    // written below.
    Value server = list["server"];
    server.set("noticeurl", "http://" + address + "/notice.html");
    server.set("menu_noticeurl", "http://" + address + "/event.html");
    return engine::writeJson(list);
}

Value checkServerList(Call& call) {
    const std::string list = serverList(call.world);
    // Taken over the finished text, which is exactly what "d" carries. A changed address therefore
    // changes the digest too, and clients fetch the list again.
    const std::string digest = engine::md5(list);
    if (call.params[0] == digest)
        return done();
    return Value::object({{"r", kNewList}, {"d", list}, {"m", digest}});
}

Value checkVersions(Call& call) {
    // Unless "versions.json" names newer ones, the client's program and its pictures are the right ones.
    Value reply = done({{"cv", ""}, {"client", call.params[2]}});
    const std::string newest = disk::read(call.world.settings.files + "/versions.json").value_or("{}");
    // If the file is missing or does not parse, the defaults stay: an empty "cv" and the client's
    // own version sent back to it.
    if (auto versions = engine::parseJson(newest, "versions.json")) {
        for (std::string_view kind : {"cv", "client"}) {
            if (versions->has(kind))
                reply.set(kind, (*versions)[kind]);
        }
    }
    for (const auto& [key, table] : call.world.tables.all())
        reply.set(key, table.digest);
    return reply;
}

Value getTable(Call& call) {
    // Null for a key that names no table; the key comes straight from the client.
    const Tables::Table* table = call.world.tables.find(call.params[0].text());
    if (!table)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    return done({{"m", table->digest}, {"d", table->text}});
}

} // namespace

void addVersions(Commands& commands) {
    using namespace param;
    commands.addOpen("C_GSVR", checkServerList, {orNone(text), text, orNone(text), text});
    commands.addOpen("C_VER", checkVersions, {text, text, text, text});
    commands.addOpen("C_GET", getTable, {text, text});
}

} // namespace server
