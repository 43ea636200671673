#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/Pictures.h"

namespace client::smelting {

inline constexpr Pictures kSmelting{"smelting"};

// A place for something to melt, around its own position: a head, or a plus sign.
class SmeltingItem final : public engine::Container {
public:
    static constexpr std::string_view kPlus = "plus";

    SmeltingItem();

    void setHead(std::string_view id); // `kPlus` empties it.
    void setCount(std::string_view text) { m_head->setCount(text); }
    const std::string& cardID() const { return m_id; }

private:
    std::string m_id;
    Ref<CardHeadPortrait> m_head;
};

} // namespace client::smelting
