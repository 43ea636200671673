#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "client/components/PanelBase_SL.h"
#include "client/subsys/activity/LevelRow.h"
#include "client/subsys/prisonEscape/PrisonEscapeData.h"

namespace client::prisonEscape {

// The prison's three towers, each a chain of bouts. A chain that was left is taken up again.
class PrisonEscapePanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

    virtual void homeHandler();
    virtual void onStartFight() {}    // A bout is about to be played.
    virtual void onFightComplete() {} // The result of a chain has been closed.
    virtual void updateDisplay();

    std::vector<Ref<activity::LevelRow>> p_listItems; // By floor.
    bool p_isCreated = false;

private:
    enum class Start { ByPlayer, Following };

    void build();
    void load(std::function<void()> then);
    void showTowers();
    std::string unfinishedText() const;
    void onPlay(int floor);
    void startBout(int floor, Start start);
    void playBout(Start start);
    void onBoutSettled(const Value& reply);
    void finish(const Value& reward);
    void breakOff(Start start, std::string_view words);

    std::optional<PrisonEscapeData> m_data;
    int m_freshFields = 0; // How many of the next bouts begin on an empty field.
};

} // namespace client::prisonEscape
