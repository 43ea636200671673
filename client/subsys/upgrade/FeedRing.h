#pragma once

#include "client/subsys/upgrade/AnimLayer.h"
#include "client/subsys/upgrade/Feed.h"
#include "client/subsys/upgrade/HeadType0.h"

namespace client::upgrade {

// The feed's heads on their arc around the card, and the slot that asks for more.
class FeedRing final : public engine::Container {
public:
    FeedRing();

    void show(const Feed& feed);
    void setLocked(bool isLocked);
    AnimLayer::Slots heads() const { return {m_heads.begin(), m_heads.end()}; }
    // The heads shrink into the card, one after the other.
    void absorb(std::function<void()> onDone);

    std::function<void()> onTapped; // Any of its slots.

private:
    Ref<HeadType0> addSlot(std::string name);

    Ref<HeadType0> m_addSlot;
    std::vector<Ref<HeadType0>> m_heads;
};

} // namespace client::upgrade
