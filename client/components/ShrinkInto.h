#pragma once

#include "client/components/TextureTextField.h"

namespace client {

// Keeps a number in its frame: one that is too long for the room is drawn smaller.
void shrinkInto(double room, TextureTextField& number);

} // namespace client
