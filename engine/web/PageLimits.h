#pragma once

#include <litehtml/litehtml.h>

#include <string_view>

namespace engine {

// The page layout trusts its input: it goes down into the elements, lays out a table's cells several times,
// tries every rule on every element and makes every column that a cell spans. So a few bytes could crash or
// block the program. Real pages stay far below these limits.
bool isWithinLimits(std::string_view html); // To be asked before the page is made.

// The outermost element, which leads each step of making a page. It leaves out steps that would cost too
// much, and such a page must not be laid out.
class PageRoot final : public litehtml::html_tag {
public:
    using html_tag::html_tag;

    void apply_stylesheet(const litehtml::css& styles) override;
    void parse_styles(bool isAgain) override;
    void init() override; // Makes the grids of the tables.
    bool isRefused() const { return m_isRefused; }

private:
    bool m_isRefused = false;
};

} // namespace engine
