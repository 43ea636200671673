/*
 * Stores idle objects by class and hands out the last one returned first.
 */
#include "client/tools/Pool.h"

#include "engine/base/Run.h"

namespace client {

Pool& Pool::curr() {
    return engine::service<Pool>();
}

void Pool::FreeItem(Ref<engine::RefCounted> item) {
    const engine::RefCounted& object = *item;
    auto idle = m_idle.find(typeid(object));
    // Only RegisterPool creates entries, so an unregistered class is dropped here, as is a 51st
    // idle object.
    if (idle != m_idle.end() && idle->second.size() < MAX_ITEM_LENGTH)
        idle->second.push_back(std::move(item));
}

Ref<engine::RefCounted> Pool::take(std::type_index type) {
    auto idle = m_idle.find(type);
    if (idle == m_idle.end() || idle->second.empty())
        return nullptr;
    Ref<engine::RefCounted> item = std::move(idle->second.back());
    idle->second.pop_back();
    return item;
}

} // namespace client
