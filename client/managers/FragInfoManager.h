#pragma once

#include <string_view>

#include "client/managers/ItemStore.h"
#include "client/module/Command.h"

namespace client {

// Fragments of cards; a full set becomes its card.
class FragInfoManager final : public ItemStore {
public:
    static FragInfoManager& instance();
    FragInfoManager();

    static bool IsFragById(std::string_view id) { return id.starts_with('9'); }

    // {fragment id: count}. What was sold leaves the store when the caller says so.
    void sellFrag(const Value& sale, OnReply done);
    // Turns every full set of this fragment into cards; true when there was one.
    bool makeCards(std::string_view id);
};

} // namespace client
