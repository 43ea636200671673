/*
 * Draws the backgrounds, borders and list markers of a page with cairo, from the boxes and colours
 * that litehtml hands over.
 */
#pragma once

#include <litehtml/litehtml.h>

using cairo_t = struct _cairo;
using cairo_surface_t = struct _cairo_surface;

namespace engine {

// The boxes of a web page.
void setSource(cairo_t* cairo, litehtml::web_color color);
// Replaces the current path, and leaves it to the caller to use.
void addRoundedBox(cairo_t* cairo, const litehtml::position& box, const litehtml::border_radiuses& radiuses);
void drawBackground(cairo_t* cairo, const litehtml::background_paint& background, cairo_surface_t* picture);
void drawBorders(cairo_t* cairo, const litehtml::borders& borders, const litehtml::position& place);
void drawListMarker(cairo_t* cairo, const litehtml::list_marker& marker);

} // namespace engine
