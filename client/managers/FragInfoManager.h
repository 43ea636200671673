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
    // Takes every full set of this fragment out and counts its cards in `cards`, {card id: count}.
    void takeFullSets(std::string_view id, Value& cards);
};

} // namespace client
