/*
 * Ends objects and keeps their weak cells up to date.
 */
#include "engine/base/Living.h"

namespace engine {

Living::~Living() {
    if (m_life)
        m_life->object = nullptr;
}

void Living::dispose() {
    if (m_disposed)
        return;
    Ref<Living> self(this);
    // Set before the hooks run, so a nested dispose returns at once.
    m_disposed = true;
    onDispose();
    takeApart();
}

Ref<LifeCell> Living::lifeCell() {
    if (!m_life) {
        m_life = make<LifeCell>();
        m_life->object = this;
    }
    return m_life;
}

} // namespace engine
