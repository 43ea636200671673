#pragma once

#include <memory>

#include "engine/text/TextStyle.h"

// Pango's own names, so that no header needs Pango.
using PangoContext = struct _PangoContext;
using PangoFontDescription = struct _PangoFontDescription;

namespace engine {

// The one face of all texts. The machine's other fonts and its font settings never reach it, so that a
// picture is the same everywhere.
class Fonts {
public:
    // Parts of the letter size. A line is lower than the face asks for: Chinese texts look lost otherwise.
    static constexpr double kLineHeight = 1.2;
    static constexpr double kBaseline = 0.98; // From the top of the line.

    static Fonts& instance();
    Fonts();
    ~Fonts();

    PangoContext* context() const;
    // What the face itself takes from the highest to the lowest point, as a part of the letter size.
    double faceHeight() const;

    struct Drop {
        void operator()(PangoFontDescription* description) const;
    };
    using Description = std::unique_ptr<PangoFontDescription, Drop>;
    Description describe(double size, bool isBold, bool isItalic) const;

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine
