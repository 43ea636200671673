#pragma once

#include <array>
#include <memory>
#include <optional>
#include <span>
#include <string_view>

#include "engine/text/LetterRun.h"
#include "engine/text/ShapedParagraph.h"

namespace engine {

// Lays out one line of Chinese, Latin, digits and common signs without the full layout. Such a letter depends
// only on its right neighbour and on the script around it. So the full layout's result for it is noted once,
// and used from then on.
class PlainShaper final : public RefCounted {
public:
    PlainShaper(double size, bool isBold, bool isItalic);
    ~PlainShaper() override;

    bool isFor(double size, bool isBold, bool isItalic) const {
        return m_shape.size == size && m_shape.isBold == isBold && m_shape.isItalic == isItalic;
    }
    double lineHeight() const { return m_lineHeight; }
    double baseline() const { return m_baseline; }
    // Fills the run, and answers its width. Nothing when the text needs the full layout.
    std::optional<double> shape(std::string_view text, LetterRun& run);

private:
    using Key = std::uint16_t; // A letter, and all that it depends on.
    static constexpr std::size_t kRowLength = 128;
    struct Step {
        int number = -1; // In the face; -1 while unknown.
        float advance = 0;
    };
    using Row = std::array<Step, kRowLength>;

    std::optional<double> recall(std::span<const Key> keys, LetterRun& run);
    bool learn(std::string_view text, std::span<const Key> keys);

    ShapedParagraph::Shape m_shape;
    Ref<Face> m_face;
    double m_lineHeight = 0;
    double m_baseline = 0;
    std::array<std::unique_ptr<Row>, (1 << 16) / kRowLength> m_steps; // By key; a row is made at first use.
};

} // namespace engine
