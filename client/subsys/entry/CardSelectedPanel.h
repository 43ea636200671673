#pragma once

#include <string>
#include <vector>

#include "client/components/CardView.h"
#include "client/managers/effect/IEffect.h"
#include "engine/display/Touch.h"
#include "engine/text/TextField.h"

namespace client::entry {

// The starting cards on a ring that the player turns; the one in front is chosen.
class CardSelectedPanel final : public engine::Container, public IEffect {
public:
    CardSelectedPanel();

    void next() { snapTo(nearestStop() + 1); }
    void prev() { snapTo(nearestStop() - 1); }
    const std::string& cardId() const { return m_cardId; }

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> onComplete = {}) override;
    void showAgain(); // Brings the cards back after they have flown out.

private:
    void place();
    void onTouch(const engine::Touch& touch);
    int nearestStop() const; // Counted in cards. The ring turns endlessly, so this has no limits.
    void snapTo(int stop);
    void select(int index);

    std::vector<Ref<CardView>> m_cards; // In their order on the ring.
    Ref<engine::Container> m_stack;     // In the order in which they are drawn.
    Ref<engine::TextField> m_roleName;
    Ref<engine::Image> m_roleGround;
    Ref<engine::TextField> m_roleType;
    Ref<engine::Tween> m_snap;
    double m_angle = 0; // Radians; growing turns the cards to the right.
    std::string m_cardId;
};

} // namespace client::entry
