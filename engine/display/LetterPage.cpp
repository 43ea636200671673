/*
 * Packs letters onto shelves, rows that fill from left to right and are stacked downwards. `add`
 * gets a shelf from `findShelf`, copies the pixels in and notes the area in `m_fresh`.
 */
#include "engine/display/LetterPage.h"

#include <algorithm>

#include "engine/display/GpuTexture.h"

namespace engine {
namespace {

constexpr int kShelfStep =
    4; // Heights are rounded up to it, so that letters of one size share their shelves.
constexpr std::size_t kRowBytes = LetterPage::kSide * LetterPage::kPixelBytes;

} // namespace

LetterPage::LetterPage() = default;
LetterPage::~LetterPage() = default;

std::optional<LetterPage::Area> LetterPage::add(int width, int height, const std::uint8_t* pixels) {
    Shelf* shelf = findShelf(width, height);
    if (!shelf)
        return {};
    const Area area{shelf->used, shelf->y, width, height};
    shelf->used += width;
    // The letter's rows lie tightly packed, those of the page `kRowBytes` apart, so each row is
    // copied by itself.
    const int bytes = width * kPixelBytes;
    for (int row = 0; row < height; ++row)
        std::copy_n(pixels + row * bytes, bytes,
                    &m_pixels[(area.y + row) * kRowBytes + area.x * kPixelBytes]);
    m_fresh.push_back(area);
    return area;
}

LetterPage::Shelf* LetterPage::findShelf(int width, int height) {
    // A height of 13 becomes 16, and 16 stays 16.
    const int rounded = (height + kShelfStep - 1) / kShelfStep * kShelfStep;
    for (Shelf& shelf : m_shelves) {
        if (shelf.height == rounded && shelf.used + width <= kSide)
            return &shelf;
    }
    if (width > kSide || m_usedRows + rounded > kSide)
        return nullptr;
    // This may move the shelves in memory, so a returned pointer holds only until the next call.
    m_shelves.push_back({m_usedRows, rounded});
    m_usedRows += rounded;
    m_pixels.resize(m_usedRows * kRowBytes);
    return &m_shelves.back();
}

} // namespace engine
