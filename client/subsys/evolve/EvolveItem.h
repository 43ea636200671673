#pragma once

#include "client/components/CardHeadPortrait.h"

namespace client::evolve {

// A material of the evolution, with how many are needed and how many the player has.
class EvolveItem final : public engine::Container {
public:
    explicit EvolveItem(std::string sourceId);

    void setCount(int need, int owned);
    const std::string& sourceId() const { return m_head->cardID; }
    int needCount() const { return m_need; }
    int count() const { return m_owned; }

    std::function<void(const std::string& sourceId)> onItemTouch;

private:
    Ref<CardHeadPortrait> m_head;
    int m_need = 0;
    int m_owned = 0;
};

} // namespace client::evolve
