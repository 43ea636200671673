/*
 * Reads a reply's "r" as text and compares it with `Codes::DONE`.
 */
#include "client/net/Codes.h"

namespace client {

std::string codeOf(const Value& reply) {
    return reply["r"].toText();
}

bool isDone(const Value& reply) {
    return codeOf(reply) == Codes::DONE;
}

} // namespace client
