#include "engine/web/PageLimits.h"

#include <algorithm>
#include <cctype>
#include <string>
#include <utility>
#include <vector>

namespace engine {
namespace {

constexpr std::size_t kMostBytes = 500'000;
constexpr int kDeepest = 500;
constexpr int kDeepestCells = 8;

// Elements that hold nothing, or that end by themselves when the next one begins.
constexpr std::string_view kFlat[] = {"area",   "base",  "br", "col",   "dd",   "dt",     "embed", "hr",
                                      "img",    "input", "li", "link",  "meta", "option", "p",     "param",
                                      "source", "tbody", "td", "tfoot", "th",   "thead",  "tr",    "wbr"};

} // namespace

bool isWithinLimits(std::string_view html) {
    if (html.size() > kMostBytes)
        return false;
    int depth = 0;
    for (std::size_t at = html.find('<'); at != html.npos; at = html.find('<', at + 1)) {
        const bool isEnd = at + 1 < html.size() && html[at + 1] == '/';
        std::string name;
        for (std::size_t i = at + 1 + isEnd;
             i < html.size() && std::isalnum(static_cast<unsigned char>(html[i])); ++i)
            name += static_cast<char>(std::tolower(static_cast<unsigned char>(html[i])));
        if (name.empty() || std::binary_search(std::begin(kFlat), std::end(kFlat), name))
            continue;
        depth = std::max(depth + (isEnd ? -1 : 1), 0);
        if (depth > kDeepest)
            return false;
    }
    return true;
}

bool isWithinLimits(const litehtml::element::ptr& root) {
    std::vector<std::pair<litehtml::element::ptr, int>> open{{root, 0}};
    while (!open.empty()) {
        const auto [element, outerCells] = std::move(open.back());
        open.pop_back();
        const int cells = outerCells + (element->get_display() == litehtml::display_table_cell);
        if (cells > kDeepestCells)
            return false;
        for (std::size_t i = 0; i < element->get_children_count(); ++i)
            open.emplace_back(element->get_child(static_cast<int>(i)), cells);
    }
    return true;
}

} // namespace engine
