#pragma once

#include <map>
#include <string>
#include <tuple>
#include <vector>

#include "engine/text/Face.h"

namespace engine {

struct GlyphPicture;
class PlainShaper;

// What all texts share: their faces, and the pages into which their letters are drawn.
class LetterStore {
public:
    static constexpr std::size_t kMostPages = 3;

    static LetterStore& instance();
    LetterStore();
    ~LetterStore();

    Ref<Face> face(PangoFont* font);
    Ref<PlainShaper> shaper(double size, bool isBold, bool isItalic);

    struct Place {
        LetterPage* page = nullptr; // Null for a blank, and for what no page could hold.
        LetterPage::Area area = {};
    };
    // When all pages are full, one is given up; its letters are drawn again when they are needed.
    Place place(const GlyphPicture& picture);
    std::size_t pageCount() const { return m_pages.size(); }

private:
    void dropPage();
    void dropUnusedFaces();

    std::map<std::string, Ref<Face>> m_faces;
    std::map<std::tuple<double, bool, bool>, Ref<PlainShaper>> m_shapers;
    std::vector<Ref<LetterPage>> m_pages; // New letters go into the last.
};

} // namespace engine
