/*
 * Declares the panel that holds the level rows, their data and the game laid over them.
 */
#pragma once

#include <optional>
#include <vector>

#include "client/Basics.h"
#include "client/components/PanelBase_SL.h"
#include "client/subsys/activity/LevelRow.h"
#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "client/subsys/fingerGuess/GamePanel.h"

namespace client::fingerGuess {

// The three levels of the finger-guess game; a game covers them.
class FingerGuessPanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    void build();
    void showLevels();
    void start(int index);
    void play(int index, const Value& reply);

    // Item 0 is level 1; filled by the first onShow().
    std::vector<Ref<activity::LevelRow>> m_rows;
    // Empty until the first successful reply, and replaced by each later one.
    std::optional<FingerGuessData> m_data;
    Ref<GamePanel> m_game;
};

} // namespace client::fingerGuess
