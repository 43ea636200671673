/*
 * Copies the rows of one page into a new list, reckoning in 64 bits so that large page numbers
 * don't overflow.
 */
#include "server/Pages.h"

#include <algorithm>

namespace server {

Value pageOf(const Value& list, int page, int pageSize) {
    // Page 3 of 10 rows begins at place 20. A page size below 1 gives no rows.
    const std::int64_t first = std::int64_t(std::max(page, 1) - 1) * std::max(pageSize, 0);
    const std::int64_t end = std::min<std::int64_t>(first + pageSize, std::ssize(list.items()));
    Value rows = Value::list();
    for (std::int64_t i = first; i < end; ++i)
        rows.append(list[i]);
    return rows;
}

} // namespace server
