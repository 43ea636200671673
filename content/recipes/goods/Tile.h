#pragma once

#include "content/kit/Icons.h"

namespace content {

// A thing on a ground of its quality's colour, as large as a head. `tint` 0 keeps the icon's own colours.
Draw goodsTile(Icon icon, int quality, Color tint = 0);
// A thing alone: the client puts its colour frame behind it.
Draw equipmentPicture(Icon icon, int quality);

} // namespace content
