/*
 * Cuts a joined text into ids, answering an empty one without calling `split`.
 */
#include "client/configs/datas/IdList.h"

#include "engine/base/Text.h"

namespace client {

std::vector<std::string> idList(const Value& joined) {
    std::string text = joined.toText();
    return text.empty() ? std::vector<std::string>() : engine::split(text, ",");
}

} // namespace client
