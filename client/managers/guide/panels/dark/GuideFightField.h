#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/fight/FightField.h"

#include <optional>
#include <span>
#include <string_view>

namespace client::guide {

// The field of the dark land's two scripted rounds: the player's side comes in one by one, each with a word.
class GuideFightField final : public fight::FightField {
public:
    // Somebody speaks, a card comes in, and there is a pause.
    struct Cue {
        std::string_view dialogue;
        std::optional<int> slot;
        double seconds;
    };

protected:
    void showCards(BeforeUpperTeam beforeUpperTeam, Call onCardsShown) override;

private:
    void play(std::span<const Cue> cues, Call onCardsShown);

    Ref<GuideScript> m_script;
    fight::Team::Cards m_waiting;
};

} // namespace client::guide
