#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"

namespace client::trade {

// One of the player's slots for a guild skill, around its own position.
class MatchPointHelpItem final : public GameButton {
public:
    MatchPointHelpItem();

    void update(const Value& entry); // {"kill", "lv"}; null for an empty one.
    void lock();                     // Until the next `update`.

private:
    Ref<CardHeadPortrait> m_icon;
    Ref<engine::Image> m_empty;
    Ref<engine::Image> m_lock;
};

} // namespace client::trade
