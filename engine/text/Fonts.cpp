#include "engine/text/Fonts.h"

#include <fontconfig/fontconfig.h>
#include <pango/pangocairo.h>
#include <pango/pangofc-fontmap.h>
#include <unistd.h>

#include <cmath>
#include <string>

#include "engine/base/Run.h"
#include "engine/base/Trace.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
// Pango never lets go of a configuration, and fontconfig hides its pointers from the leak checker. Not left
// to the suppressions below: a program that needs one reads all its symbols when it ends.
using Lasting = __lsan::ScopedDisabler;
// The desktop's message bus keeps a little when nobody answers there. And Pango looks for fonts in a thread
// of its own, which a short program may interrupt.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libdbus\nleak:libfontconfig\n";
}
#else
struct Lasting {};
#endif

namespace engine {
namespace {

constexpr const char* kFamily = "Noto Sans CJK SC";
constexpr int kFaceInFile = 2; // Each file holds the faces of five regions.
// Where Debian and its relatives put them.
constexpr const char* kFolders[] = {"/usr/share/fonts/opentype/noto/", "/usr/share/fonts/noto-cjk/"};

struct Face {
    const char* file;
    int weight;
};
constexpr Face kFaces[] = {
    {"NotoSansCJK-Regular.ttc", FC_WEIGHT_REGULAR},
    {"NotoSansCJK-Bold.ttc", FC_WEIGHT_BOLD},
};

// The face has no slanted letters, so they are made by leaning the upright ones.
constexpr const char* kRules = R"(<?xml version="1.0"?><fontconfig><match target="font">
<test name="slant"><const>roman</const></test>
<test target="pattern" name="slant" compare="not_eq"><const>roman</const></test>
<edit name="matrix" mode="assign"><times><name>matrix</name>
<matrix><double>1</double><double>0.2</double><double>0</double><double>1</double></matrix></times></edit>
<edit name="slant" mode="assign"><const>oblique</const></edit></match></fontconfig>)";

std::string findFile(const char* name) {
    for (const char* folder : kFolders) {
        std::string path = std::string(folder) + name;
        if (access(path.c_str(), R_OK) == 0)
            return path;
    }
    return {};
}

// Describes the file by hand. Letting fontconfig read its 60,000 letters would take longer than the rest of
// the start; and as there is no other face, nobody asks which letters this one has.
void addFace(FcFontSet* fonts, const std::string& path, int weight) {
    FcCharSet* letters = FcCharSetCreate();
    FcCharSetAddChar(letters, ' ');
    FcFontSetAdd(fonts, FcPatternBuild(nullptr, FC_FAMILY, FcTypeString, kFamily, FC_FILE, FcTypeString,
                                       path.c_str(), FC_INDEX, FcTypeInteger, kFaceInFile, FC_WEIGHT,
                                       FcTypeInteger, weight, FC_SLANT, FcTypeInteger, FC_SLANT_ROMAN,
                                       FC_WIDTH, FcTypeInteger, FC_WIDTH_NORMAL, FC_SCALABLE, FcTypeBool,
                                       FcTrue, FC_OUTLINE, FcTypeBool, FcTrue, FC_FONTFORMAT, FcTypeString,
                                       "CFF", FC_CHARSET, FcTypeCharSet, letters, nullptr));
    FcCharSetDestroy(letters);
}

// Null when a file is missing.
FcConfig* makeConfig() {
    [[maybe_unused]] const Lasting lasting;
    FcConfig* config = FcConfigCreate();
    FcConfigParseAndLoadFromMemory(config, reinterpret_cast<const FcChar8*>(kRules), FcTrue);
    // This file doesn't exist, but fontconfig makes its set of added fonts only when it is asked to add one.
    FcConfigAppFontAddFile(config, reinterpret_cast<const FcChar8*>("/none"));
    for (const Face& face : kFaces) {
        const std::string path = findFile(face.file);
        if (path.empty()) {
            FcConfigDestroy(config);
            return nullptr;
        }
        addFace(FcConfigGetFonts(config, FcSetApplication), path, face.weight);
    }
    return config;
}

PangoContext* makeContext(PangoFontMap* map) {
    PangoContext* context = pango_font_map_create_context(map);
    // No hinting: a text then takes the same part of its box at every scale.
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(context, options);
    cairo_font_options_destroy(options);
    pango_context_set_round_glyph_positions(context, FALSE);
    pango_context_set_language(context, pango_language_from_string("zh-cn"));
    pango_context_set_base_dir(context, PANGO_DIRECTION_LTR);
    return context;
}

} // namespace

struct Fonts::Data {
    PangoFontMap* map = nullptr;
    PangoContext* context = nullptr;
    double faceHeight = 1;
};

Fonts& Fonts::instance() {
    return service<Fonts>();
}

Fonts::Fonts() : m_data(std::make_unique<Data>()) {
    // Set before Pango begins, which would otherwise read the machine's fonts.
    if (FcConfig* config = makeConfig()) {
        FcConfigSetCurrent(config);
        FcConfigDestroy(config);
    } else {
        traceError("The font Noto Sans CJK is missing (package fonts-noto-cjk): texts use any other font.");
    }
    m_data->map = pango_cairo_font_map_new_for_font_type(CAIRO_FONT_TYPE_FT);
    m_data->context = makeContext(m_data->map);
    constexpr double kSample = 100;
    const Description description = describe(kSample, false, false);
    PangoFontMetrics* metrics = pango_context_get_metrics(m_data->context, description.get(), nullptr);
    m_data->faceHeight = pango_units_to_double(pango_font_metrics_get_ascent(metrics) +
                                               pango_font_metrics_get_descent(metrics)) /
                         kSample;
    pango_font_metrics_unref(metrics);
}

Fonts::~Fonts() {
    g_object_unref(m_data->context);
    g_object_unref(m_data->map);
}

PangoContext* Fonts::context() const {
    return m_data->context;
}

double Fonts::faceHeight() const {
    return m_data->faceHeight;
}

void Fonts::Drop::operator()(PangoFontDescription* description) const {
    pango_font_description_free(description);
}

Fonts::Description Fonts::describe(double size, bool isBold, bool isItalic) const {
    Description description(pango_font_description_new());
    pango_font_description_set_family_static(description.get(), kFamily);
    pango_font_description_set_absolute_size(description.get(), std::round(size * PANGO_SCALE));
    pango_font_description_set_weight(description.get(), isBold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_font_description_set_style(description.get(), isItalic ? PANGO_STYLE_ITALIC : PANGO_STYLE_NORMAL);
    return description;
}

} // namespace engine
