#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

// The keys of an object, in their order. Objects with the same keys, as the rows of a table, share one list:
// it takes no memory and no work for each row, and has one index for all of them.
class KeyList final : public RefCounted {
public:
    static constexpr int kNone = -1;

    std::span<const std::string> names() const { return m_names; }
    int size() const { return static_cast<int>(m_names.size()); }
    int find(std::string_view name) const;

    void reserve(std::size_t count) { m_names.reserve(count); }
    void add(std::string_view name); // Must be new.
    void removeAt(int position);
    Ref<KeyList> firstOnes(int count) const; // A copy.

private:
    std::size_t slotOf(std::string_view name) const;
    void buildIndex();

    std::vector<std::string> m_names;
    // Open addressing: a position + 1, or 0 where nothing is. Empty while the list is short.
    std::vector<std::uint32_t> m_index;
};

} // namespace engine
