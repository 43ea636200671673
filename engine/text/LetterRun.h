#pragma once

#include <optional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/text/Face.h"

namespace engine {

// Letters of one face and colour, placed from the beginning of their line's baseline.
struct LetterRun {
    struct Letter {
        int number = 0; // In the face.
        float x = 0;
        float y = 0;
    };

    Ref<Face> face;
    std::vector<Letter> letters;
    std::optional<Color> color; // None: the text's own.
    Rectangle underline;        // Empty: none.
};

} // namespace engine
