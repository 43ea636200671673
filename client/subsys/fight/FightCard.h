#pragma once

#include "client/components/CardView.h"
#include "client/components/QelProgress.h"
#include "client/components/TextureTextField.h"
#include "client/utils/data/Card.h"
#include "engine/base/Timer.h"

namespace client::fight {

// A card of a battle: its army, and from `installView` on what stands for it on the field.
class FightCard final : public engine::RefCounted, public Card {
public:
    FightCard(Ref<CardInfo> card, const Value& drops);

    void installView();
    // Also ends the view's movements, and hides it if no army is left: such a card is out of the battle.
    void SetFightArmy(double army, double largest);
    bool isAlive() const { return fight_army > 0; }

    Ref<engine::Container> view; // Contains the next three.
    Ref<CardView> cardimg;
    Ref<QelProgress> hp;
    Ref<TextureTextField> hpimag;
    engine::Point home;                     // Where the view stands between attacks.
    std::vector<Ref<engine::Timer>> jitter; // Shake the card after the last hit.

private:
    void showArmy();
};

} // namespace client::fight
