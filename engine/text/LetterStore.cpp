/*
 * Holds what texts share: faces found by font description, shapers found by size and style, and a
 * limited number of pages that glyph pictures are packed into. Entries are counted references, and
 * a count of one means that only the store still holds the entry; both ways of dropping rely on
 * this.
 */
#include "engine/text/LetterStore.h"

#include <pango/pango.h>

#include <algorithm>

#include "engine/base/Run.h"
#include "engine/text/Fonts.h"
#include "engine/text/GlyphPicture.h"
#include "engine/text/PlainShaper.h"

namespace engine {
namespace {

constexpr std::size_t kManyFaces = 128; // With so many, only those that a text uses are kept.

} // namespace

LetterStore& LetterStore::instance() {
    return service<LetterStore>();
}

LetterStore::LetterStore() = default;
LetterStore::~LetterStore() = default;

// Found by its description, because Pango may make the same font a second time.
Ref<Face> LetterStore::face(PangoFont* font) {
    const Fonts::Description description(pango_font_describe_with_absolute_size(font));
    char* words = pango_font_description_to_string(description.get());
    const std::string name = words;
    g_free(words);
    if (const auto found = m_faces.find(name); found != m_faces.end())
        return found->second;
    // Swept before the new face is made, since that one has no other holder yet and would count as
    // unused.
    dropUnusedFaces();
    const double size = pango_units_to_double(pango_font_description_get_size(description.get()));
    return m_faces[name] = make<Face>(font, size);
}

Ref<PlainShaper> LetterStore::shaper(double size, bool isBold, bool isItalic) {
    const std::tuple key{size, isBold, isItalic};
    if (const auto found = m_shapers.find(key); found != m_shapers.end())
        return found->second;
    Ref<PlainShaper> made = make<PlainShaper>(size, isBold, isItalic);
    return m_shapers[key] = std::move(made);
}

void LetterStore::dropUnusedFaces() {
    if (m_faces.size() < kManyFaces)
        return;
    const auto isUnused = [](const auto& entry) { return entry.second->refCount() == 1; };
    // Shapers go first, so that a face which only a dropped shaper held is free in the same sweep.
    std::erase_if(m_shapers, isUnused);
    std::erase_if(m_faces, isUnused);
}

LetterStore::Place LetterStore::place(const GlyphPicture& picture) {
    // A picture larger than a page must be turned away here: no fresh page would take it either,
    // and the loop below would not end.
    if (picture.width == 0 || std::max(picture.width, picture.height) > LetterPage::kSide)
        return {};
    // Only the last page is tried. If it has no room, a new one is added and the next round uses
    // that.
    for (;;) {
        if (!m_pages.empty()) {
            if (const auto area = m_pages.back()->add(picture.width, picture.height, picture.pixels.data()))
                return {m_pages.back().get(), *area};
        }
        if (m_pages.size() == kMostPages)
            dropPage();
        m_pages.push_back(make<LetterPage>());
    }
}

// Drops the oldest page that no picture shows, or else the oldest. Pictures keep their pages alive.
void LetterStore::dropPage() {
    auto dropped = std::ranges::find_if(m_pages, [](const auto& page) { return page->refCount() == 1; });
    if (dropped == m_pages.end())
        dropped = m_pages.begin();
    // The faces are told while the page is still alive, since erasing it may destroy it.
    for (const auto& [name, face] : m_faces)
        face->forget(**dropped);
    m_pages.erase(dropped);
}

} // namespace engine
