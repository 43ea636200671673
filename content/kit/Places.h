#pragma once

#include "content/kit/Scenery.h"

namespace content {

// Where adventures take place: grounds of cards, battles and chapters.
enum class Place { Beach, Village, Jungle, Ship, Grotto, Temple, Count };

void paintPlace(Canvas& canvas, Rectangle area, Place place, const Scene& scene);

} // namespace content
