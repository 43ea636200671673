#include "engine/display/DrawList.h"

#include <algorithm>

namespace engine {

void DrawList::clear() {
    m_count = 0;
    m_runs.clear();
    m_colors.clear();
}

void DrawList::startRun(TexturePage* page, int colors) {
    m_runs.push_back({page, colors, m_count, 0});
}

void DrawList::grow(int quads) {
    m_capacity = std::max({256, quads, 2 * m_capacity});
    auto larger = std::make_unique_for_overwrite<Vertex[]>(4 * static_cast<std::size_t>(m_capacity));
    std::copy_n(m_vertices.get(), 4 * static_cast<std::size_t>(m_count), larger.get());
    m_vertices = std::move(larger);
}

void DrawList::copy(const DrawList& other, int first, int end, int firstRun) {
    if (m_count + end - first > m_capacity)
        grow(m_count + end - first);
    for (int next = firstRun; first < end; ++next) {
        const Run& run = other.m_runs[next];
        const int count = std::min(end, run.first + run.count) - first;
        const int colors = run.colors == kNoColors ? kNoColors : addColors(other.m_colors[run.colors]);
        if (m_runs.empty() || !joins(m_runs.back(), run.page.get(), colors))
            startRun(run.page.get(), colors);
        m_runs.back().count += count;
        std::copy_n(&other.m_vertices[4 * first], 4 * count, &m_vertices[4 * m_count]);
        m_count += count;
        first += count;
    }
}

int DrawList::addColors(const ColorMatrix& matrix) {
    auto found = std::find(m_colors.begin(), m_colors.end(), matrix);
    if (found == m_colors.end())
        found = m_colors.insert(found, matrix);
    return static_cast<int>(found - m_colors.begin());
}

} // namespace engine
