/*
 * Cuts a request target into server, session, id and commands, and gives nothing when a part is
 * missing or the commands are no JSON list.
 */
#include "server/Batch.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"

namespace server {

std::optional<Batch> Batch::read(std::string_view target) {
    const std::size_t question = target.find('?');
    const std::size_t bar = target.find('|', question == target.npos ? 0 : question);
    if (question == target.npos || bar == target.npos)
        return std::nullopt;
    // The leading slash makes an empty first part: "/s2/0" gives "", "s2" and "0".
    const std::vector<std::string> path = engine::split(target.substr(0, question), "/");
    if (path.size() != 3 || !path[0].empty() || path[1].empty() || path[2].empty() || bar == question + 1)
        return std::nullopt;
    auto commands = engine::parseJson(engine::percentDecode(target.substr(bar + 1)), "a batch");
    if (!commands || !commands->isList())
        return std::nullopt;
    return Batch{path[1], path[2], std::string(target.substr(question + 1, bar - question - 1)), *commands};
}

} // namespace server
