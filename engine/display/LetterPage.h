#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

class GpuTexture;

// One letter, or its rim, in the drawing object's own coordinates. No default values: there are thousands.
struct LetterQuad {
    float left, top, right, bottom;
    float uLeft, vTop, uRight, vBottom;
};

// Letters of all texts, side by side for the graphics card. They are only ever added, so what was drawn
// from a page stays right. A pixel is two bytes: how much of it the letter covers, and how much its rim.
class LetterPage final : public RefCounted {
public:
    static constexpr int kSide = 2048; // What every graphics card takes.
    static constexpr int kPixelBytes = 2;

    struct Area {
        int x = 0;
        int y = 0;
        int width = 0;
        int height = 0;
    };

    LetterPage();
    ~LetterPage() override;

    // Where the pixels have found room; nothing when the page is full.
    std::optional<Area> add(int width, int height, const std::uint8_t* pixels);

private:
    friend class Renderer;

    // A row of letters of about one height.
    struct Shelf {
        int y = 0;
        int height = 0;
        int used = 0;
    };

    Shelf* findShelf(int width, int height);

    std::vector<Shelf> m_shelves;
    int m_usedRows = 0;
    std::vector<std::uint8_t> m_pixels; // Of the used rows; kept for a lost context.
    std::vector<Area> m_fresh;          // Not on the card yet.
    Ref<GpuTexture> m_gpu;
};

} // namespace engine
