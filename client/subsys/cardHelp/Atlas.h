/*
 * Gives the code of this namespace one shared handle for "card_help" pictures.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::cardHelp {

inline constexpr Pictures kAlbum{"card_help"};

} // namespace client::cardHelp
