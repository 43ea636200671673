#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/display/ColorMatrix.h"
#include "engine/display/LetterPage.h"
#include "engine/display/TexturePage.h"

namespace engine {

// One corner of a drawn quad, as the graphics card reads it.
struct Vertex {
    float x;
    float y;
    float u;
    float v;
    std::uint32_t color; // Red in the lowest byte; alpha multiplied in.
};

// The quads of one picture in their order, joined into runs that need one draw call each. A run draws from
// one picture and one page of letters, so texts between pictures don't end it.
class DrawList {
public:
    static constexpr int kNoColors = -1;
    // The u of a quad without texture: it joins any run.
    static constexpr float kPlain = -1e6f;
    // Added to the u of a quad from a page of letters, for the letter and for its rim.
    static constexpr float kLetter = -2;
    static constexpr float kRim = -4;

    struct Run {
        Ref<TexturePage> page; // Each is null while no quad needs it.
        Ref<LetterPage> letters;
        int colors = kNoColors;
        int first = 0;
        int count = 0;
    };

    void clear();
    // Room for the four corners of the next quad: top left, top right, bottom left, bottom right.
    Vertex* addQuad(TexturePage* page, int colors) {
        if (m_count == m_capacity)
            grow(m_count + 1);
        if (m_runs.empty() || !joins(m_runs.back(), page, colors))
            startRun(page, colors);
        ++m_runs.back().count;
        return &m_vertices[4 * m_count++];
    }
    // The same for some letters at once. With 0 quads, it only gives the page to the run, for later letters.
    Vertex* addLetters(LetterPage& letters, int colors, int quads) {
        return addQuads(nullptr, &letters, colors, quads);
    }
    // Copies quads `first` up to `end` of another list. No run before `firstRun` may hold any of them.
    void copy(const DrawList& other, int first, int end, int firstRun);
    int addColors(const ColorMatrix& matrix);

    int quadCount() const { return m_count; }
    int runCount() const { return static_cast<int>(m_runs.size()); }
    const Vertex* vertices() const { return m_vertices.get(); }
    const std::vector<Run>& runs() const { return m_runs; }
    const ColorMatrix& colors(int index) const { return m_colors[index]; }

private:
    static bool joins(Run& run, TexturePage* page, int colors) {
        if (run.colors != colors)
            return false;
        if (!page || run.page == page)
            return true;
        if (run.page)
            return false;
        run.page = page;
        return true;
    }
    Vertex* addQuads(TexturePage* page, LetterPage* letters, int colors, int quads);
    void startRun(TexturePage* page, int colors);
    void grow(int quads);

    std::unique_ptr<Vertex[]> m_vertices;
    int m_count = 0;
    int m_capacity = 0;
    std::vector<Run> m_runs;
    std::vector<ColorMatrix> m_colors;
};

} // namespace engine
