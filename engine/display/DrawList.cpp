/*
 * Gathers quads, four corners each, in one growing array and joins neighbours into runs that share
 * a draw call. The u of a corner also tells its kind: picture, letter, rim or plain. Pointers to
 * corners hold only until the array grows. clear() empties the list but keeps the array for the
 * next picture.
 */
#include "engine/display/DrawList.h"

#include <algorithm>

namespace engine {
namespace {

bool isOfPicture(const Vertex& corner) {
    // A letter at u 0.5 of its page is stored as -1.5, its rim as -3.5; the limits are -0.5 and
    // -5, far above a plain quad.
    return corner.u > DrawList::kLetter + 1.5f;
}

bool isOfLetter(const Vertex& corner) {
    return !isOfPicture(corner) && corner.u > DrawList::kRim - 1;
}

bool hasQuad(const Vertex* corners, int quads, bool (*isWanted)(const Vertex&)) {
    for (int i = 0; i < quads; ++i) {
        // The first corner speaks for all four, so a quad must not mix kinds.
        if (isWanted(corners[4 * i]))
            return true;
    }
    return false;
}

} // namespace

void DrawList::clear() {
    m_count = 0;
    m_runs.clear();
    m_colors.clear();
}

Vertex* DrawList::addQuads(TexturePage* page, LetterPage* letters, int colors, int quads) {
    if (m_count + quads > m_capacity)
        grow(m_count + quads);
    const bool hasOtherLetters =
        letters && !m_runs.empty() && m_runs.back().letters && m_runs.back().letters != letters;
    // joins() may hand the page to the last run, so the letters are checked first: a run that is
    // about to end must not take it.
    if (m_runs.empty() || hasOtherLetters || !joins(m_runs.back(), page, colors))
        startRun(page, colors);
    Run& run = m_runs.back();
    if (letters && !run.letters)
        run.letters = letters;
    run.count += quads;
    m_count += quads;
    return m_vertices.get() + 4 * (m_count - quads);
}

void DrawList::startRun(TexturePage* page, int colors) {
    m_runs.push_back({page, nullptr, colors, m_count, 0});
}

void DrawList::grow(int quads) {
    m_capacity = std::max({256, quads, 2 * m_capacity});
    auto larger = std::make_unique_for_overwrite<Vertex[]>(4 * static_cast<std::size_t>(m_capacity));
    std::copy_n(m_vertices.get(), 4 * static_cast<std::size_t>(m_count), larger.get());
    m_vertices = std::move(larger);
}

void DrawList::copy(const DrawList& other, int first, int end, int firstRun) {
    for (int next = firstRun; first < end; ++next) {
        const Run& run = other.m_runs[next];
        // With runs of 0 to 10 and 10 to 30, asking for 5 to 20 takes 5 quads from the first, then
        // 10 from the second.
        const int count = std::min(end, run.first + run.count) - first;
        if (count <= 0)
            continue;
        // Take a page only if these quads use it. Otherwise it would be kept alive, and cost a draw call.
        const Vertex* from = &other.m_vertices[4 * first];
        TexturePage* page = run.page && hasQuad(from, count, isOfPicture) ? run.page.get() : nullptr;
        LetterPage* letters = run.letters && hasQuad(from, count, isOfLetter) ? run.letters.get() : nullptr;
        const int colors = run.colors == kNoColors ? kNoColors : addColors(other.m_colors[run.colors]);
        std::copy_n(from, 4 * count, addQuads(page, letters, colors, count));
        first += count;
    }
}

int DrawList::addColors(const ColorMatrix& matrix) {
    auto found = std::find(m_colors.begin(), m_colors.end(), matrix);
    // Equal matrices share an index, and joins() compares only that.
    if (found == m_colors.end())
        found = m_colors.insert(found, matrix);
    return static_cast<int>(found - m_colors.begin());
}

} // namespace engine
