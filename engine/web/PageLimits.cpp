#include "engine/web/PageLimits.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <utility>
#include <vector>

namespace engine {
namespace {

constexpr std::size_t kMostBytes = 500'000;
constexpr int kMostTags = 4000;
constexpr int kDeepest = 500;
constexpr int kDeepestBoxes = 8; // Nested boxes that are measured first: each doubles the work.
constexpr int kMostFloats = 300;
constexpr double kMostGridPlaces = 100'000;
constexpr double kMostComparisons = 3'000'000; // Of a rule with an element, for one set of styles.

// Calls `visit(element, figure)` for every element, parents first. Its result is the `figure` of the
// element's children.
template <class F>
void walk(litehtml::element& root, F visit) {
    std::vector<std::pair<litehtml::element*, int>> open{{&root, 0}};
    while (!open.empty()) {
        const auto [element, figure] = open.back();
        open.pop_back();
        const int inner = visit(*element, figure);
        for (std::size_t i = 0; i < element->get_children_count(); ++i)
            open.emplace_back(element->get_child(static_cast<int>(i)).get(), inner);
    }
}

bool isTag(const litehtml::element& element) {
    return *element.get_tagName() != '\0'; // Words are elements, too.
}

// "a b c" may be tried with every pair of an element's ancestors.
double triesOf(const litehtml::css_selector& selector, int depth) {
    double tries = 1;
    double most = 1;
    int steps = 0;
    for (const litehtml::css_selector* part = &selector; part->m_left && steps < depth;
         part = part->m_left.get()) {
        if (part->m_combinator != litehtml::combinator_descendant)
            continue;
        tries *= static_cast<double>(depth - steps) / (steps + 1);
        most = std::max(most, tries);
        ++steps;
    }
    return most;
}

bool isCheapToApply(litehtml::element& root, const litehtml::css& styles) {
    double tags = 0;
    int deepest = 0;
    walk(root, [&](const litehtml::element& element, int depth) {
        tags += isTag(element);
        deepest = std::max(deepest, depth);
        return depth + 1;
    });
    if (deepest > kDeepest)
        return false;
    double worstRule = 0;
    for (const litehtml::css_selector::ptr& selector : styles.selectors())
        worstRule = std::max(worstRule, triesOf(*selector, deepest));
    return tags * (static_cast<double>(styles.selectors().size()) + worstRule) <= kMostComparisons;
}

// An upper limit: cells that span rows may push those of every later row aside.
double gridPlacesOf(litehtml::element& table) {
    double rows = 0;
    double widest = 0;
    double pushed = 0;
    walk(table, [&](const litehtml::element& row, int) {
        if (row.get_display() != litehtml::display_table_row)
            return 0;
        double columns = 0;
        for (std::size_t i = 0; i < row.get_children_count(); ++i) {
            const litehtml::element::ptr cell = row.get_child(static_cast<int>(i));
            const double span = std::max(1.0, std::abs(std::atof(cell->get_attr("colspan", "1"))));
            columns += span;
            pushed += std::abs(std::atof(cell->get_attr("rowspan", "1"))) > 1 ? span : 0;
        }
        ++rows;
        widest = std::max(widest, columns);
        return 0;
    });
    return rows * (widest + pushed);
}

bool isMeasuredFirst(const litehtml::element& element) {
    return element.get_display() == litehtml::display_table_cell ||
           element.get_display() == litehtml::display_inline_block ||
           element.get_float() != litehtml::float_none ||
           element.get_element_position() >= litehtml::element_position_absolute;
}

bool isCheapToLayOut(litehtml::element& root) {
    int deepest = 0;
    int floats = 0;
    std::vector<litehtml::element*> tables;
    walk(root, [&](litehtml::element& element, int outer) {
        floats += element.get_float() != litehtml::float_none;
        if (element.get_display() == litehtml::display_table ||
            element.get_display() == litehtml::display_inline_table)
            tables.push_back(&element);
        deepest = std::max(deepest, outer);
        return outer + isMeasuredFirst(element);
    });
    if (deepest > kDeepestBoxes || floats > kMostFloats)
        return false;
    double places = 0;
    for (litehtml::element* table : tables)
        places += gridPlacesOf(*table);
    return places <= kMostGridPlaces;
}

} // namespace

// The depth isn't known before the elements are made, because the parser skips end tags that don't fit. Each
// start tag may be one step further down, so all of them are counted.
bool isWithinLimits(std::string_view html) {
    int tags = 0;
    for (std::size_t at = 1; at < html.size(); ++at)
        tags += html[at - 1] == '<' && std::isalpha(static_cast<unsigned char>(html[at]));
    return html.size() <= kMostBytes && tags <= kMostTags;
}

void PageRoot::apply_stylesheet(const litehtml::css& styles) {
    m_isRefused = m_isRefused || !isCheapToApply(*this, styles);
    if (!m_isRefused)
        html_tag::apply_stylesheet(styles);
}

void PageRoot::parse_styles(bool isAgain) {
    if (!m_isRefused)
        html_tag::parse_styles(isAgain);
}

void PageRoot::init() {
    m_isRefused = m_isRefused || !isCheapToLayOut(*this);
    if (!m_isRefused)
        html_tag::init();
}

} // namespace engine
