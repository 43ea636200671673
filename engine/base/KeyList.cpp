/*
 * Looks up key positions, one by one in short lists and through a hash index in longer ones. The
 * index stores positions, so it must follow each change of the names.
 */
#include "engine/base/KeyList.h"

#include <bit>
#include <functional>

namespace engine {

namespace {
// Up to here, comparing one by one is as quick as hashing.
constexpr std::size_t kMostWithoutIndex = 8;
} // namespace

int KeyList::find(std::string_view name) const {
    // A free slot holds 0, which becomes -1, the same as kNone.
    if (!m_index.empty())
        return static_cast<int>(m_index[slotOf(name)]) - 1;
    for (std::size_t i = 0; i < m_names.size(); ++i) {
        if (m_names[i] == name)
            return static_cast<int>(i);
    }
    return kNone;
}

void KeyList::add(std::string_view name) {
    m_names.emplace_back(name);
    if (m_names.size() <= kMostWithoutIndex)
        return;
    // At least half of the slots stay free, so the search in slotOf always comes to an end.
    if (m_index.size() < m_names.size() * 2)
        buildIndex();
    else
        m_index[slotOf(name)] = static_cast<std::uint32_t>(m_names.size());
}

void KeyList::removeAt(int position) {
    m_names.erase(m_names.begin() + position);
    // Later names have moved down by one, which makes their stored positions stale.
    m_index.clear();
    if (m_names.size() > kMostWithoutIndex)
        buildIndex();
}

Ref<KeyList> KeyList::firstOnes(int count) const {
    Ref<KeyList> copy = make<KeyList>();
    copy->m_names.assign(m_names.begin(), m_names.begin() + count);
    if (copy->m_names.size() > kMostWithoutIndex)
        copy->buildIndex();
    return copy;
}

// Where the name is, or where it would go.
std::size_t KeyList::slotOf(std::string_view name) const {
    std::size_t mask = m_index.size() - 1;
    std::size_t slot = std::hash<std::string_view>()(name) & mask;
    while (m_index[slot] != 0 && m_names[m_index[slot] - 1] != name)
        slot = (slot + 1) & mask;
    return slot;
}

void KeyList::buildIndex() {
    // A power of two, as the mask in slotOf needs. Nine names with a capacity of 16 get 32 slots,
    // enough until the 17th name.
    m_index.assign(std::bit_ceil(std::max(m_names.capacity(), m_names.size()) * 2), 0);
    for (std::size_t i = 0; i < m_names.size(); ++i)
        m_index[slotOf(m_names[i])] = static_cast<std::uint32_t>(i + 1);
}

} // namespace engine
