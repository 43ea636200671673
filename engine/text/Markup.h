#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {

// What differs from the field's own style in a part of a text.
struct TextMark {
    std::optional<Color> color = {};
    double size = 0; // 0 is the field's own.
    bool isBold = false;
    bool isUnderlined = false;
    std::string link = {};
    friend bool operator==(const TextMark&, const TextMark&) = default;
};

// One line as it was written, before it is wrapped; valid UTF-8 in any case.
struct Paragraph {
    struct Run {
        std::size_t length = 0; // In bytes.
        TextMark mark;
        friend bool operator==(const Run&, const Run&) = default;
    };

    std::string text;
    std::vector<Run> runs;

    void append(std::string_view part, const TextMark& mark);
    friend bool operator==(const Paragraph&, const Paragraph&) = default;
};

// Never empty: an empty text is one empty paragraph.
std::vector<Paragraph> plainParagraphs(std::string_view text);
// Goes on with the last paragraph, and begins a new one at each line feed.
void appendText(std::vector<Paragraph>& paragraphs, std::string_view text, const TextMark& mark);
std::vector<Paragraph> markupParagraphs(std::string_view markup);

} // namespace engine
