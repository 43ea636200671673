/*
 * Walks the glyph items of a line that Pango has laid out and makes a `LetterRun` of each that has
 * a font. Places are summed in Pango's whole units and converted only for the result, so rounding
 * doesn't add up along the line.
 */
#include "engine/text/LineRuns.h"

#include <pango/pango.h>

#include "engine/text/LetterStore.h"

namespace engine {
namespace {

float own(int units) {
    return static_cast<float>(pango_units_to_double(units));
}

Rectangle underlineOf(const PangoAnalysis& analysis, int left, int right) {
    PangoFontMetrics* metrics = pango_font_get_metrics(analysis.font, analysis.language);
    // Pango measures the underline's position upwards from the baseline, while y grows downwards
    // here; hence the minus.
    const Rectangle line{own(left), own(-pango_font_metrics_get_underline_position(metrics)),
                         own(right - left), own(pango_font_metrics_get_underline_thickness(metrics))};
    pango_font_metrics_unref(metrics);
    return line;
}

LetterRun runOf(const PangoGlyphItem& item, int left) {
    const PangoAnalysis& analysis = item.item->analysis;
    LetterRun run;
    run.face = LetterStore::instance().face(analysis.font);
    run.letters.reserve(item.glyphs->num_glyphs);
    int x = left;
    for (int i = 0; i < item.glyphs->num_glyphs; ++i) {
        const auto& [glyph, place, attributes] = item.glyphs->glyphs[i];
        // An empty glyph gets no letter, but its width still moves `x` on. Pango counts a glyph's
        // offset downwards and the item's upwards, so the latter is subtracted.
        if (glyph != PANGO_GLYPH_EMPTY)
            run.letters.push_back(
                {run.face->numberOf(glyph), own(x + place.x_offset), own(place.y_offset - item.y_offset)});
        x += place.width;
    }
    for (const GSList* next = analysis.extra_attrs; next; next = next->next) {
        auto* attribute = static_cast<PangoAttribute*>(next->data);
        if (attribute->klass->type == PANGO_ATTR_FOREGROUND) {
            const PangoColor& color = pango_attribute_as_color(attribute)->color;
            // Pango has 16 bits a channel, of which the upper 8 are kept: 0xffff, 0x8000 and 0
            // become 0xff8000.
            run.color = color.red >> 8 << 16 | color.green >> 8 << 8 | color.blue >> 8;
        } else if (attribute->klass->type == PANGO_ATTR_UNDERLINE) {
            // `x` has passed all glyphs by now, so the line reaches from the run's beginning to
            // its end.
            run.underline = underlineOf(analysis, left, x);
        }
    }
    return run;
}

} // namespace

std::vector<LetterRun> runsOf(const PangoLayoutLine& line) {
    std::vector<LetterRun> runs;
    int x = 0;
    for (const GSList* next = line.runs; next; next = next->next) {
        const auto& item = *static_cast<const PangoGlyphItem*>(next->data);
        if (item.item->analysis.font)
            runs.push_back(runOf(item, x));
        x += pango_glyph_string_get_width(item.glyphs);
    }
    return runs;
}

} // namespace engine
