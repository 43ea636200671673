/*
 * Makes a bitmap font out of the letters that the tip texts use: a picture with the letters in a
 * grid of 16 columns, and a text that says where the cell of a letter lies. lettersOfTips gathers
 * the letters once; the picture and describe then walk the same sorted string and take their
 * places from cellOf, which keeps the two files in step.
 */
#include <algorithm>

#include "content/recipes/growth/Parts.h"
#include "content/texts/Texts.h"
#include "engine/base/Text.h"

// The letters of the tip bubble: those that its texts use.
namespace content::growth {
namespace {

constexpr int kCell = 28;
constexpr int kColumns = 16;
constexpr int kWideAdvance = 20;
constexpr int kNarrowAdvance = 12;
constexpr char32_t kFirstWide = 0x2E80;

std::u32string lettersOfTips() {
    std::u32string all;
    for (const std::string& line : engine::split(Plan::source("texts/language/growth.txt"), "\n")) {
        // For a line without '=', find gives npos, and npos + 1 wraps to 0, so the line would
        // count in full.
        if (line.starts_with("STARUP_TIPS_") || line.starts_with("TRAIN_TYPE_"))
            all += engine::toUtf32(withFigures(line.substr(line.find('=') + 1)));
    }
    std::ranges::sort(all);
    // unique drops equal neighbours only, so the sort has to come first.
    all.erase(std::ranges::unique(all).begin(), all.end());
    return all;
}

Rectangle cellOf(std::size_t index) {
    const int at = static_cast<int>(index);
    // Index 17 lies in column 1 of row 1, at (28, 28).
    return {1.0 * (at % kColumns) * kCell, 1.0 * (at / kColumns) * kCell, kCell, kCell};
}

std::string describe(const std::u32string& letters) {
    std::string text = "info face=\"tip_font\" size=26\ncommon lineHeight=" + std::to_string(kCell) + "\n";
    for (std::size_t i = 0; i < letters.size(); ++i) {
        // The offset below is half of advance less cell, -4 for a wide letter and -8 for a narrow
        // one, so the cell overhangs its advance equally on both sides.
        const int advance = letters[i] >= kFirstWide ? kWideAdvance : kNarrowAdvance;
        const Rectangle cell = cellOf(i);
        const std::pair<const char*, double> fields[] = {
            {"id", letters[i]}, {"x", cell.x},        {"y", cell.y},
            {"width", kCell},   {"height", kCell},    {"xoffset", (advance - kCell) / 2},
            {"yoffset", 0},     {"xadvance", advance}};
        text += "char";
        for (const auto& [name, number] : fields)
            text += std::string(" ") + name + "=" + std::to_string(static_cast<int>(number));
        text += "\n";
    }
    return text;
}

const Recipe kRecipe{[](Plan& plan) {
    const std::u32string letters = lettersOfTips();
    const auto draw = [letters](Canvas& canvas) {
        for (std::size_t i = 0; i < letters.size(); ++i)
            canvas.write(engine::toUtf8(letters.substr(i, 1)), cellOf(i), words(19, 0xFFFFFF));
    };
    const std::string inputs = engine::toUtf8(letters);
    // The cell after the last letter sets the height: without letters the picture is still one row
    // high, and 32 letters give it three rows.
    plan.picture("texture/upgrade/tip_font.png", {kCell * kColumns, cellOf(letters.size()).bottom()}, draw,
                 inputs);
    plan.file(
        Plan::assetFile("texture/upgrade/tip_font.fnt"), [letters] { return describe(letters); }, inputs);
}};

} // namespace
} // namespace content::growth
