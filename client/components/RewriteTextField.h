#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/text/TextField.h"

namespace client {

// A box of bold text with colour tags: "<font color='#FFEA00'>…</font>". Escape the names of players with
// `engine::escapeMarkup`.
class RewriteTextField final : public engine::TextField {
public:
    RewriteTextField(double width, double height, std::string text, engine::TextStyle style);
};

} // namespace client
