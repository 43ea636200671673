/*
 * Copies a live object deeply on first sight only, so no half-changed state counts, and refills it
 * in place for whoever else holds it.
 */
#include "server/Undo.h"

#include <algorithm>

namespace server {

void Undo::keep(const Value& object) {
    if (std::ranges::none_of(m_kept, [&](const Kept& kept) { return kept.live.isSame(object); }))
        m_kept.push_back({object, object.deepCopy()});
}

void Undo::restore() {
    for (Kept& kept : m_kept) {
        kept.live.clear();
        for (const auto& [key, value] : kept.before.entries())
            kept.live.set(key, value);
    }
    forget();
}

} // namespace server
