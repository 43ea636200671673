/*
 * Keeps, for each scale and rim, where the glyphs of a font lie in the shared letter pages. A
 * glyph first gets its number from `numberOf`; with that and a table from `cellsAt`, `cell`
 * returns its place and calls `draw` only when it isn't drawn yet.
 */
#include "engine/text/Face.h"

#include <glib-object.h>

#include <algorithm>

#include "engine/text/GlyphPicture.h"
#include "engine/text/LetterStore.h"

namespace engine {
namespace {

constexpr double kLargestPixels = 480; // Of a letter with its rim; a page has room for several.
constexpr std::size_t kMostCells = 8;  // A scene that grows asks for a new scale in every frame.

// The edges lie in the middle of clear pixels, so that smoothing never reaches a neighbour in the page.
LetterQuad quadOf(const GlyphPicture& picture, const LetterPage::Area& area, int inset, double scale) {
    // With left -5, an inset of 3 and a scale of 2, the left edge is (-5 + 3.5) / 2 = -0.75 units
    // from the pen.
    const double edge = inset + 0.5;
    const auto own = [scale](double pixels) { return static_cast<float>(pixels / scale); };
    const auto share = [](double pixels) { return static_cast<float>(pixels / LetterPage::kSide); };
    return {own(picture.left + edge),
            own(picture.top + edge),
            own(picture.left + area.width - edge),
            own(picture.top + area.height - edge),
            share(area.x + edge),
            share(area.y + edge),
            share(area.x + area.width - edge),
            share(area.y + area.height - edge)};
}

} // namespace

Face::Face(PangoFont* font, double size) : m_font(g_object_ref(font)), m_size(size) {}

Face::~Face() {
    g_object_unref(m_font);
}

int Face::numberOf(std::uint32_t glyph) {
    // The next free number is the size of `m_glyphs`, so `m_glyphs[number]` leads back to the
    // glyph.
    const auto [found, isNew] = m_numbers.try_emplace(glyph, static_cast<int>(m_glyphs.size()));
    if (isNew)
        m_glyphs.push_back(glyph);
    return found->second;
}

Face::Cells& Face::cellsAt(double scale, double rim) {
    // Size 100 with a rim of 10 at scale 6 would take 720 pixels, so the scale becomes 4. Limiting
    // it before the search lets all larger scales share one table.
    if ((m_size + 2 * rim) * scale > kLargestPixels)
        scale = kLargestPixels / (m_size + 2 * rim);
    for (Cells& cells : m_cells) {
        if (cells.scale == scale && cells.rim == rim)
            return cells;
    }
    // The table made first goes, however recently it was used. Erasing moves the others, so
    // earlier references are void.
    if (m_cells.size() == kMostCells)
        m_cells.erase(m_cells.begin());
    return m_cells.emplace_back(Cells{scale, rim, {}});
}

// An emptied cell counts as undrawn, so `cell` paints it again when next asked.
void Face::forget(const LetterPage& page) {
    for (Cells& cells : m_cells)
        std::ranges::replace_if(
            cells.byNumber, [&](const Cell& cell) { return cell.page == &page; }, Cell{});
}

// Without a page the cell is still marked as drawn, which keeps it from being painted at every
// showing.
const Face::Cell& Face::draw(Cells& cells, int number) {
    Cell cell{.isDrawn = true};
    const GlyphPicture picture = paintGlyph(m_font, m_glyphs[number], cells.scale, cells.rim);
    if (const auto [page, area] = LetterStore::instance().place(picture); page) {
        cell.page = page;
        cell.letter = quadOf(picture, area, picture.rimReach, cells.scale);
        cell.rim = quadOf(picture, area, 0, cells.scale);
    }
    // Numbers may come out of order; the cells in between are filled in as undrawn.
    if (number >= std::ssize(cells.byNumber))
        cells.byNumber.resize(number + 1);
    return cells.byNumber[number] = cell;
}

} // namespace engine
