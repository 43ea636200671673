#pragma once

#include <litehtml/litehtml.h>

#include <string_view>

namespace engine {

// The page layout goes down into the elements, and lays out a table's cells several times: a page that nests
// endlessly would take the program along. Real pages stay far below these limits.
bool isWithinLimits(std::string_view html);              // To be asked before the page is made…
bool isWithinLimits(const litehtml::element::ptr& root); // …and before it is laid out.

} // namespace engine
