/*
 * Paints the backgrounds, borders and list markers of a page with cairo. Colours go through
 * setSource, and rounded shapes come from addRoundedBox, which leaves a path for the caller to
 * fill, stroke or clip. A background is clipped to its box, then coloured, then covered with its
 * picture. Borders are stroked as one frame when all four sides are alike, and filled side by side
 * otherwise. Changes to clip, matrix and dashes are undone by a save and restore, but the source
 * colour may stay changed.
 */
#include "engine/web/PageDrawing.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// Half of pi: a quarter turn in radians.
constexpr double kQuarter = 1.5707963267948966;

// Cairo draws a quarter of a circle; scaling it gives the quarter of an ellipse that a corner is.
void addCorner(cairo_t* cairo, double x, double y, double radiusX, double radiusY, int quarter) {
    // x and y are the centre of the ellipse. With both radii 0 that is the corner itself, so a
    // line to it is enough; scaling by 0 would put cairo into an error state.
    if (radiusX <= 0 || radiusY <= 0) {
        cairo_line_to(cairo, x, y);
        return;
    }
    cairo_save(cairo);
    cairo_translate(cairo, x, y);
    cairo_scale(cairo, radiusX, radiusY);
    // Angles grow clockwise, as y points down: quarter 0 runs from the right to the bottom, and
    // quarter 2 from the left to the top. cairo_arc first draws a line from the path's last point,
    // which makes the straight sides.
    cairo_arc(cairo, 0, 0, 1, quarter * kQuarter, (quarter + 1) * kQuarter);
    // Restores the matrix only. The path isn't part of the saved state, so the arc stays.
    cairo_restore(cairo);
}

// A side that is fully transparent counts as not shown, like one without width.
bool isShown(const litehtml::border& border) {
    return border.width > 0 && border.style != litehtml::border_style_none &&
           border.style != litehtml::border_style_hidden && border.color.alpha > 0;
}

// Decides whether the sides can be drawn as one frame, so everything that drawFrame uses of a
// border has to be compared here.
bool isSame(const litehtml::border& a, const litehtml::border& b) {
    return a.width == b.width && a.style == b.style && a.color.red == b.color.red &&
           a.color.green == b.color.green && a.color.blue == b.color.blue && a.color.alpha == b.color.alpha;
}

// One side, as a shape that meets its neighbours in the corners.
void drawSide(cairo_t* cairo, const litehtml::border& side, const double (&corners)[8]) {
    if (!isShown(side))
        return;
    // `corners` holds four points as x, y pairs, in order around the shape.
    cairo_move_to(cairo, corners[0], corners[1]);
    for (int i = 2; i < 8; i += 2)
        cairo_line_to(cairo, corners[i], corners[i + 1]);
    cairo_close_path(cairo);
    setSource(cairo, side.color);
    cairo_fill(cairo);
}

// One line along the middle of the border keeps round corners and dashes right.
void drawFrame(cairo_t* cairo, const litehtml::border& border, litehtml::border_radiuses radiuses,
               const litehtml::position& place) {
    // `radiuses` is a copy, so it can be changed. The line runs half a border further in, where
    // the curve is tighter: radius 10 with a border of 4 gives 8. Below 0 it stays a square
    // corner.
    for (int* radius : {&radiuses.top_left_x, &radiuses.top_left_y, &radiuses.top_right_x,
                        &radiuses.top_right_y, &radiuses.bottom_left_x, &radiuses.bottom_left_y,
                        &radiuses.bottom_right_x, &radiuses.bottom_right_y})
        *radius = std::max(*radius - border.width / 2, 0);
    cairo_save(cairo);
    // Half a border can be a fraction, which the whole numbers of litehtml::position can't hold,
    // so the matrix moves the box instead. For a border of 4 on a box 100 wide, the line runs from
    // 2 to 98 and covers 0 to 4 and 96 to 100.
    cairo_translate(cairo, place.x + border.width / 2.0, place.y + border.width / 2.0);
    addRoundedBox(cairo, {0, 0, place.width - border.width, place.height - border.width}, radiuses);
    const double dash = border.width * (border.style == litehtml::border_style_dashed ? 3.0 : 1.0);
    const bool isBroken =
        border.style == litehtml::border_style_dashed || border.style == litehtml::border_style_dotted;
    // One length serves for both dash and gap: a dashed border of 2 has 6 on and 6 off, a dotted
    // one 2 and 2. A count of 0 means an unbroken line.
    cairo_set_dash(cairo, &dash, isBroken ? 1 : 0, 0);
    cairo_set_line_width(cairo, border.width);
    setSource(cairo, border.color);
    cairo_stroke(cairo);
    cairo_restore(cairo);
}

// Changes clip and matrix without restoring them; drawBackground does that. The image size must be
// above 0, or the scaling fails.
void drawPicture(cairo_t* cairo, const litehtml::background_paint& background, cairo_surface_t* picture) {
    const litehtml::size& size = background.image_size;
    const litehtml::position& clip = background.clip_box;
    const bool isWide = background.repeat == litehtml::background_repeat_repeat ||
                        background.repeat == litehtml::background_repeat_repeat_x;
    const bool isHigh = background.repeat == litehtml::background_repeat_repeat ||
                        background.repeat == litehtml::background_repeat_repeat_y;
    // The area is the whole clip box in a direction that repeats, and a single tile in one that
    // doesn't. Repeating only sideways gives a strip as high as one picture.
    cairo_rectangle(cairo, isWide ? clip.x : background.position_x, isHigh ? clip.y : background.position_y,
                    isWide ? clip.width : size.width, isHigh ? clip.height : size.height);
    cairo_clip(cairo);
    cairo_translate(cairo, background.position_x, background.position_y);
    // A picture 100 pixels wide that is to appear 50 wide is scaled by 0.5.
    cairo_scale(cairo, static_cast<double>(size.width) / cairo_image_surface_get_width(picture),
                static_cast<double>(size.height) / cairo_image_surface_get_height(picture));
    // Must follow the translation and scaling, because cairo ties a source to the matrix in force
    // when it is set.
    cairo_set_source_surface(cairo, picture, 0, 0);
    // Repeating goes on in both directions, and the clip above holds back the one that shouldn't.
    // PAD keeps the edges of a scaled single picture from fading out.
    cairo_pattern_set_extend(cairo_get_source(cairo),
                             isWide || isHigh ? CAIRO_EXTEND_REPEAT : CAIRO_EXTEND_PAD);
    cairo_paint(cairo);
}

} // namespace

void setSource(cairo_t* cairo, litehtml::web_color color) {
    cairo_set_source_rgba(cairo, color.red / 255.0, color.green / 255.0, color.blue / 255.0,
                          color.alpha / 255.0);
}

void addRoundedBox(cairo_t* cairo, const litehtml::position& box, const litehtml::border_radiuses& r) {
    // Drops any path left over, which would otherwise be joined to this one.
    cairo_new_path(cairo);
    // Goes clockwise from the bottom right, to match the quarters in addCorner. In a box of 100 by
    // 50 with radius 10, the first arc has its centre at (90, 40) and ends at (90, 50).
    addCorner(cairo, box.right() - r.bottom_right_x, box.bottom() - r.bottom_right_y, r.bottom_right_x,
              r.bottom_right_y, 0);
    addCorner(cairo, box.left() + r.bottom_left_x, box.bottom() - r.bottom_left_y, r.bottom_left_x,
              r.bottom_left_y, 1);
    addCorner(cairo, box.left() + r.top_left_x, box.top() + r.top_left_y, r.top_left_x, r.top_left_y, 2);
    addCorner(cairo, box.right() - r.top_right_x, box.top() + r.top_right_y, r.top_right_x, r.top_right_y, 3);
    cairo_close_path(cairo);
}

void drawBackground(cairo_t* cairo, const litehtml::background_paint& background, cairo_surface_t* picture) {
    cairo_save(cairo);
    addRoundedBox(cairo, background.border_box, background.border_radius);
    cairo_clip(cairo);
    // The second clip is cut with the first, so only what lies in both the rounded border box and
    // the clip box is painted.
    cairo_rectangle(cairo, background.clip_box.x, background.clip_box.y, background.clip_box.width,
                    background.clip_box.height);
    cairo_clip(cairo);
    if (background.color.alpha > 0) {
        setSource(cairo, background.color);
        cairo_paint(cairo);
    }
    // The colour is already there, so it shows through transparent parts of the picture, and alone
    // while there is no picture.
    if (picture && background.image_size.width > 0 && background.image_size.height > 0)
        drawPicture(cairo, background, picture);
    cairo_restore(cairo);
}

void drawBorders(cairo_t* cairo, const litehtml::borders& borders, const litehtml::position& place) {
    const litehtml::border& top = borders.top;
    // With four equal sides, one stroke can follow round corners; the radii are used in this case
    // only.
    if (isSame(top, borders.left) && isSame(top, borders.right) && isSame(top, borders.bottom)) {
        if (isShown(top))
            drawFrame(cairo, top, borders.radius, place);
        return;
    }
    const double left = place.left(), right = place.right(), up = place.top(), down = place.bottom();
    const double innerLeft = left + borders.left.width, innerRight = right - borders.right.width;
    const double innerUp = up + top.width, innerDown = down - borders.bottom.width;
    // Each side is a trapezoid with slanted ends, so that colours meet along the diagonal. On a
    // box of 100 by 50 with top 4, left 2 and right 6, the top is (0, 0), (100, 0), (94, 4), (2,
    // 4).
    drawSide(cairo, top, {left, up, right, up, innerRight, innerUp, innerLeft, innerUp});
    drawSide(cairo, borders.right, {right, up, right, down, innerRight, innerDown, innerRight, innerUp});
    drawSide(cairo, borders.bottom, {right, down, left, down, innerLeft, innerDown, innerRight, innerDown});
    drawSide(cairo, borders.left, {left, down, left, up, innerLeft, innerUp, innerLeft, innerDown});
}

void drawListMarker(cairo_t* cairo, const litehtml::list_marker& marker) {
    const litehtml::position& place = marker.pos;
    setSource(cairo, marker.color);
    // Without this the arc would be joined to an old point by a line.
    cairo_new_path(cairo);
    if (marker.marker_type == litehtml::list_style_type_square) {
        cairo_rectangle(cairo, place.x, place.y, place.width, place.height);
        cairo_fill(cairo);
        return;
    }
    cairo_arc(cairo, place.x + place.width / 2.0, place.y + place.height / 2.0, place.width / 2.0, 0,
              4 * kQuarter);
    if (marker.marker_type == litehtml::list_style_type_circle) {
        cairo_set_line_width(cairo, 1);
        cairo_stroke(cairo);
    } else if (marker.marker_type == litehtml::list_style_type_disc) {
        cairo_fill(cairo);
    }
    // For other marker types the circle was neither filled nor stroked, and must not slip into the
    // next drawing.
    cairo_new_path(cairo);
}

} // namespace engine
