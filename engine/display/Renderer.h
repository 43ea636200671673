#pragma once

#include <algorithm>
#include <initializer_list>

#include "engine/display/Bitmap.h"
#include "engine/display/GpuTexture.h"
#include "engine/display/Painter.h"

namespace engine {

// Brings pictures to the graphics card. Runs without pictures don't have it. Its context must be current.
class Renderer {
public:
    explicit Renderer(Size window);
    ~Renderer();

    // Works out the window's picture, in this size. False when it is the same as before.
    bool paint(std::initializer_list<Stage*> stages, Size pixels);
    // Draws what was last worked out, on the window or on a part of it.
    void show() { show({0, 0, m_window.width, m_window.height}); }
    void show(const Rectangle& part);
    Bitmap readWindow();
    // Pixels for one of the scenes'.
    double zoom() const {
        return std::max(m_pixels.width / m_window.width, m_pixels.height / m_window.height);
    }

    void prepare(TexturePage& page) {
        if (m_prepares)
            onCard(page);
    }
    // Off while nothing is drawn: most pictures are then gone again before anybody sees them.
    void setPrepares(bool prepares) { m_prepares = prepares; }
    void drawInto(TexturePage& page, DisplayObject& object, const Matrix& place);
    void clear(TexturePage& page);
    Bitmap read(TexturePage& page, int x, int y, int width, int height);

    // Between these two the old context has gone, and a new one was made.
    void contextLost();
    void contextMade();

    const DrawList& list() const { return m_painter.list(); }

private:
    struct Program {
        unsigned id = 0;
        int toClip = -1;
        int colors = -1;
        int colorBase = -1;
    };
    enum class Target { Window, Texture };

    Program makeProgram(const char* start) const;
    void submit(const DrawList& list, Size size, Target target);
    void growIndices(int quads);
    GpuTexture& onCard(TexturePage& page);
    void bindLetters(LetterPage& page);

    Size m_window; // As the scenes were made for it.
    Size m_pixels; // Of the picture that was last worked out.
    Painter m_painter;
    std::uint64_t m_paintedAt = 0;
    Ref<GpuContext> m_context;
    Program m_plain;
    Program m_colored;
    unsigned m_layout = 0;
    unsigned m_vertices = 0;
    unsigned m_indices = 0;
    int m_indexedQuads = 0;
    bool m_prepares = true;
};

} // namespace engine
