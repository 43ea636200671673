/*
 * Gives the picker's frame and rows one shared source of pictures.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::selectCardPanel {

inline constexpr Pictures kPicker{"select_card_panel"};

} // namespace client::selectCardPanel
