/*
 * Returns the stored battle record whose id the client sends, or refuses when there is none.
 */
#include "server/Commands.h"
#include "server/World.h"

namespace server {

namespace {

Value getRecord(Player&, Call& call) {
    const std::optional<std::string> record = call.world.records.find(call.params[0].toText());
    if (!record)
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return done({{"d", *record}});
}

} // namespace

void addBattleRecords(Commands& commands) {
    using namespace param;
    commands.add("BA_GET", getRecord, {text});
}

} // namespace server
