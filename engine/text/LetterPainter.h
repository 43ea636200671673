#pragma once

#include <optional>

#include "engine/display/Forward.h"
#include "engine/text/LetterRun.h"
#include "engine/text/TextStyle.h"

namespace engine {

// Draws the letters of one text as quads from the shared pages.
class LetterPainter {
public:
    // `shift` brings the object onto whole pixels. Nothing is drawn outside `cut`.
    LetterPainter(Painter& painter, const TextStyle& style, Point shift, std::optional<Rectangle> cut);

    // `drawRuns` hands all runs to `run`. With an outline it is called twice: every rim lies below every
    // letter.
    template <class DrawRuns>
    void paint(DrawRuns drawRuns) {
        if (m_rim > 0) {
            m_isAtRims = true;
            drawRuns();
        }
        m_isAtRims = false;
        drawRuns();
    }
    void run(const LetterRun& run, Point pen);
    bool sees(const Rectangle& line) const;

private:
    void letters(const LetterRun& run, Point pen, Color color, double alpha);
    void underline(const Rectangle& line, Point pen, Color color, double alpha);

    Painter& m_painter;
    const TextStyle& m_style;
    Point m_shift;
    std::optional<Rectangle> m_cut;
    double m_scale;
    double m_rim;
    bool m_isAtRims = false;
};

} // namespace engine
