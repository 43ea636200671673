/*
 * Answers what litehtml asks while it lays out, paints and hit-tests a page. Text is measured and
 * drawn with Pango, boxes go on to the functions of PageDrawing, and pictures and style sheets
 * come from PageResources. Drawing goes to m_cairo, which has to be set beforehand, and the canvas
 * argument of litehtml is ignored; measuring needs no canvas. References pass through resolve()
 * before they reach PageResources, so that layout and painting ask for a picture by the same
 * address. A font handle is a pointer to a PageFont, made by create_font and valid until
 * delete_font.
 */
#include "engine/web/PageContainer.h"

#include <cairo.h>
#include <pango/pangocairo.h>

#include <cmath>
#include <utility>
#include <vector>

#include "engine/text/Fonts.h"
#include "engine/web/PageDrawing.h"

namespace engine {
namespace {

constexpr int kLetterSize = 16;
constexpr int kLargestLetter = 400;
// Fonts takes bold as a yes or no: 600 and above is bold, 500 is not.
constexpr int kBoldWeight = 600;
constexpr double kPixelsPerPoint = 96.0 / 72;
// Stands for "no limit". -kEndless plus 2 * kEndless still fits well into an int.
constexpr int kEndless = 1'000'000;
constexpr int kMostImports = 32; // A style sheet may import itself.
// Both import limits hold for one document; beginDocument() starts the counts again.
constexpr std::size_t kMostImportedBytes = 500'000;

// The size and decoration stay beside the description, because draw_text places the baseline and
// the strokes by them.
struct PageFont {
    Fonts::Description description;
    double size = 0;
    unsigned decoration = 0;
};

const PageFont& fontOf(litehtml::uint_ptr font) {
    return *reinterpret_cast<const PageFont*>(font);
}

// Calls `use` with the line that the text makes in this font.
template <class F>
void withLine(const char* text, const PageFont& font, F use) {
    PangoLayout* layout = pango_layout_new(Fonts::instance().context());
    pango_layout_set_single_paragraph_mode(layout, TRUE);
    pango_layout_set_font_description(layout, font.description.get());
    pango_layout_set_text(layout, text, -1);
    // The line belongs to the layout and goes with it, so `use` must not keep it.
    use(pango_layout_get_line_readonly(layout, 0));
    g_object_unref(layout);
}

double widthOf(PangoLayoutLine* line) {
    PangoRectangle extents;
    // Asks for the logical extents, not those of the ink, so that spaces have a width, too.
    pango_layout_line_get_extents(line, nullptr, &extents);
    return pango_units_to_double(extents.width);
}

} // namespace

PageContainer::PageContainer(PageResources& resources, std::string address)
    : m_resources(resources), m_address(std::move(address)) {}

void PageContainer::beginDocument() {
    m_imports = 0;
    m_importedBytes = 0;
}

std::string PageContainer::takeLink() {
    return std::exchange(m_link, {});
}

litehtml::uint_ptr PageContainer::create_font(const char*, int size, int weight, litehtml::font_style style,
                                              unsigned int decoration, litehtml::font_metrics* metrics) {
    // A size of 0 or less becomes 1, and 1000 becomes 400.
    size = std::clamp(size, 1, kLargestLetter);
    auto* font = new PageFont{Fonts::instance().describe(size, weight >= kBoldWeight,
                                                         style == litehtml::font_style::fontStyleItalic),
                              static_cast<double>(size), decoration};
    if (metrics) {
        metrics->height = static_cast<int>(std::lround(size * Fonts::kLineHeight));
        metrics->ascent = static_cast<int>(std::lround(size * Fonts::kBaseline));
        // As a difference, so that ascent and descent add up to the height whatever the rounding
        // did.
        metrics->descent = metrics->height - metrics->ascent;
        metrics->x_height = size / 2;
        // Spaces need drawing only when a line runs through or along them; otherwise an underline
        // would have gaps between words.
        metrics->draw_spaces = decoration != litehtml::font_decoration_none;
    }
    return reinterpret_cast<litehtml::uint_ptr>(font);
}

void PageContainer::delete_font(litehtml::uint_ptr font) {
    delete reinterpret_cast<PageFont*>(font);
}

int PageContainer::text_width(const char* text, litehtml::uint_ptr font) {
    double width = 0;
    withLine(text, fontOf(font), [&](PangoLayoutLine* line) { width = widthOf(line); });
    return static_cast<int>(std::lround(width));
}

void PageContainer::draw_text(litehtml::uint_ptr, const char* text, litehtml::uint_ptr font,
                              litehtml::web_color color, const litehtml::position& place) {
    const PageFont& letters = fontOf(font);
    // Uses the same factor as the ascent in create_font, so that the letters sit where the layout
    // expects them.
    const double baseline = place.top() + letters.size * Fonts::kBaseline;
    setSource(m_cairo, color);
    cairo_move_to(m_cairo, place.left(), baseline);
    withLine(text, letters, [&](PangoLayoutLine* line) { pango_cairo_show_layout_line(m_cairo, line); });

    struct Stroke {
        unsigned decoration;
        double height; // Above the baseline, in letter sizes.
    };
    constexpr Stroke kStrokes[] = {{litehtml::font_decoration_underline, -0.12},
                                   {litehtml::font_decoration_linethrough, 0.3},
                                   {litehtml::font_decoration_overline, 0.9}};
    for (const Stroke& stroke : kStrokes) {
        if (letters.decoration & stroke.decoration) {
            // Letters of size 36 get an underline 36 / 18 = 2 pixels thick, 0.12 * 36 = 4.32 below
            // the baseline before rounding. Size 16 gives 0.89, which becomes 1 pixel.
            cairo_rectangle(m_cairo, place.left(), std::round(baseline - stroke.height * letters.size),
                            place.width, std::max(1.0, std::round(letters.size / 18)));
            cairo_fill(m_cairo);
        }
    }
}

int PageContainer::pt_to_px(int points) const {
    // 12 points are 12 * 96 / 72 = 16 pixels.
    return static_cast<int>(std::lround(points * kPixelsPerPoint));
}

int PageContainer::get_default_font_size() const {
    return kLetterSize;
}

const char* PageContainer::get_default_font_name() const {
    return "sans-serif";
}

void PageContainer::draw_list_marker(litehtml::uint_ptr, const litehtml::list_marker& marker) {
    drawListMarker(m_cairo, marker);
}

std::string PageContainer::resolve(const char* reference, const char* base) const {
    // The base may be relative itself, so it is resolved against the page's address first. Without
    // a base, the page's address takes its place.
    return resolveAddress(base && *base ? resolveAddress(m_address, base) : m_address,
                          reference ? reference : "");
}

void PageContainer::load_image(const char* source, const char* base, bool) {
    // The picture isn't used here: the call counts for what it does in m_resources. get_image_size
    // and draw_background ask again with the same resolved address.
    m_resources.picture(resolve(source, base));
}

void PageContainer::get_image_size(const char* source, const char* base, litehtml::size& size) {
    // Without a picture `size` stays as the caller set it.
    if (cairo_surface_t* picture = m_resources.picture(resolve(source, base))) {
        size.width = cairo_image_surface_get_width(picture);
        size.height = cairo_image_surface_get_height(picture);
    }
}

void PageContainer::draw_background(litehtml::uint_ptr, const litehtml::background_paint& background) {
    cairo_surface_t* picture =
        background.image.empty()
            ? nullptr
            : m_resources.picture(resolve(background.image.c_str(), background.baseurl.c_str()));
    if (!background.is_root) {
        drawBackground(m_cairo, background, picture);
        return;
    }
    // The background of the page itself goes on below its last line.
    litehtml::background_paint endless = background;
    // Only the boxes grow. The position of the picture stays, so its tiles remain in line with the
    // page.
    endless.clip_box = endless.border_box = {-kEndless, -kEndless, 2 * kEndless, 2 * kEndless};
    endless.border_radius = {};
    drawBackground(m_cairo, endless, picture);
}

void PageContainer::draw_borders(litehtml::uint_ptr, const litehtml::borders& borders,
                                 const litehtml::position& place, bool) {
    drawBorders(m_cairo, borders, place);
}

void PageContainer::set_base_url(const char* address) {
    // Changes what later references are resolved against, links included.
    m_address = resolve(address, nullptr);
}

void PageContainer::on_anchor_click(const char* address, const litehtml::element::ptr&) {
    // Only noted here; takeLink() hands it out and clears it.
    m_link = resolve(address, nullptr);
}

void PageContainer::transform_text(std::string& text, litehtml::text_transform transform) {
    if (transform != litehtml::text_transform_uppercase && transform != litehtml::text_transform_lowercase)
        return;
    // GLib returns a new string, which may be longer or shorter in bytes than the old one. It is
    // copied into `text` and must then be given back with g_free.
    char* changed = transform == litehtml::text_transform_uppercase ? g_utf8_strup(text.c_str(), -1)
                                                                    : g_utf8_strdown(text.c_str(), -1);
    text = changed;
    g_free(changed);
}

// Where a line may end. In Chinese that is almost everywhere, but never before a comma or a full stop.
void PageContainer::split_text(const char* text, const std::function<void(const char*)>& onWord,
                               const std::function<void(const char*)>& onSpace) {
    if (!g_utf8_validate(text, -1, nullptr)) { // A damaged page.
        document_container::split_text(text, onWord, onSpace);
        return;
    }
    // Pango wants one entry more than there are characters, for the position behind the last one.
    std::vector<PangoLogAttr> characters(g_utf8_strlen(text, -1) + 1);
    pango_get_log_attrs(text, -1, -1, pango_language_get_default(), characters.data(),
                        static_cast<int>(characters.size()));
    std::string word;
    auto endWord = [&] {
        if (!word.empty())
            onWord(std::exchange(word, {}).c_str());
    };
    // `i` counts characters and `text` moves by bytes. Both have to advance together, because the
    // entries of Pango are per character.
    for (std::size_t i = 0; *text; ++i) {
        const char* next = g_utf8_next_char(text);
        // The cast matters where char is signed: the bytes of a Chinese character would be
        // negative there and pass for spaces.
        const bool isSpace = static_cast<unsigned char>(*text) <= ' ';
        // is_line_break means that a line may end before this character, so the word so far is
        // handed over first. "ab  c" gives the word "ab", two single spaces and the word "c".
        if (isSpace || characters[i].is_line_break)
            endWord();
        if (isSpace)
            onSpace(std::string(text, next).c_str());
        else
            word.append(text, next);
        text = next;
    }
    endWord();
}

void PageContainer::import_css(std::string& text, const std::string& address, std::string& base) {
    const std::string full = resolve(address.c_str(), base.c_str());
    // Import 33 isn't even looked up. Refused and missing sheets use up the count as well.
    const std::string* styles = ++m_imports <= kMostImports ? m_resources.styleSheet(full) : nullptr;
    // The sum grows even when it goes over the limit, so every later import of the document is
    // refused, too.
    if (styles && (m_importedBytes += styles->size()) <= kMostImportedBytes) {
        text = *styles;
        // References inside the imported sheet are relative to that sheet, not to the one
        // importing it.
        base = full;
    }
}

void PageContainer::set_clip(const litehtml::position& place, const litehtml::border_radiuses& radiuses,
                             bool isWide, bool isHigh) {
    if (!m_cairo)
        return;
    // Counts the saves on the canvas, so that del_clip restores only what was saved here. Without
    // a canvas nothing is saved or counted.
    ++m_clips;
    cairo_save(m_cairo);
    litehtml::position cut = place;
    if (!isWide) {
        // This direction isn't to be cut, so the box reaches far beyond both edges.
        cut.x = -kEndless;
        cut.width = 2 * kEndless;
    }
    if (!isHigh) {
        cut.y = -kEndless;
        cut.height = 2 * kEndless;
    }
    addRoundedBox(m_cairo, cut, radiuses);
    cairo_clip(m_cairo);
}

void PageContainer::del_clip() {
    if (m_clips == 0)
        return;
    --m_clips;
    // Brings back the clip from before the matching set_clip. Clips are nested, so the last one
    // goes first.
    cairo_restore(m_cairo);
}

void PageContainer::get_client_rect(litehtml::position& client) const {
    // Fractions are dropped, as they are for the width that PageLayout renders with.
    client = {0, 0, static_cast<int>(m_view.width), static_cast<int>(m_view.height)};
}

void PageContainer::get_media_features(litehtml::media_features& media) const {
    media.type = litehtml::media_type_screen;
    media.width = media.device_width = static_cast<int>(m_view.width);
    media.height = media.device_height = static_cast<int>(m_view.height);
    media.color = 8;
    media.monochrome = 0;
    media.color_index = 256;
    // Matches the 96 in kPixelsPerPoint; the two should change together.
    media.resolution = 96;
}

void PageContainer::get_language(std::string& language, std::string& culture) const {
    language = "zh";
    culture = "zh-CN";
}

} // namespace engine
