#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>

#include "client/Basics.h"
#include "client/subsys/fingerGuess/Clock.h"
#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "client/subsys/fingerGuess/TopPanel.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::fingerGuess {

// The turns of a game: a hand, what to do against it, and the buttons "hand0" to "hand2".
class GameState final : public engine::Container {
public:
    GameState();

    void initData(double seconds, std::string gameKey);
    void startOneFight();
    const Turn& turn() const { return *m_turn; } // On display.

    std::function<void(const std::string& answers)> onComplete; // A digit for every answered turn.

private:
    void addButton(int hand);
    void answer(int hand);
    void nextTurn();

    Ref<TopPanel> m_top;
    Ref<engine::Image> m_label;
    Ref<engine::Image> m_hand;
    Ref<Clock> m_clock;
    std::array<Ref<engine::Image>, 2> m_marks; // Wrong, right.
    std::string m_gameKey;
    std::string m_answers;
    std::optional<Turn> m_turn;
    int m_turnIndex = 0;
    bool m_isAnswered = false; // The turn on display.
};

} // namespace client::fingerGuess
