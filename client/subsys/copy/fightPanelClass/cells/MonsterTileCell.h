#pragma once

#include <deque>

#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"

namespace client::fight {
struct Battle;
}

namespace client::copy {

// A monster that blocks the road: it talks, is fought, talks again, and stays until it is beaten.
class MonsterTileCell : public TileCellBase {
public:
    explicit MonsterTileCell(const Value& source);

    void Execute(const CellVisit& visit) override;

    std::string roundid;
    std::string dialogBefor;
    std::string dialogAfterWin;
    std::string dialogAfterLose;
    std::string monsterid; // Its card; empty when the chapter table does not know the round.

protected:
    // Runs the next step of the encounter, or ends it. `isSendTo`: a dialog sends the captain away.
    virtual void next(bool isSendTo = false);
    virtual void showDialogBefor();
    virtual void showDialogWinOrLose();
    virtual void onDialogBeforComplete(bool isSendTo, const Value& actions);
    virtual void onDialogWinComplete(bool isSendTo, const Value& actions);
    virtual void onDialogLoseComplete(bool isSendTo, const Value& actions);
    virtual void fightNpc();
    virtual void onFightCallBack(const Value& reply);
    virtual void playEnterMovie();
    // Fetches the battle's record and plays it; `battle.ending.onDone` goes on with the encounter.
    virtual void getPlayerRechord(fight::Battle battle);

    static constexpr int kNotFought = -1;

    BattleMap* p_map = nullptr;
    Role* p_role = nullptr;
    TileInfo* p_tile = nullptr;
    std::optional<FightEventData> p_fightData; // None when the captain stands on the tile.
    std::function<void(CellOutcome)> p_callback;
    std::deque<void (MonsterTileCell::*)()> p_actionline;
    Value p_dialogAction = Value::object(); // The answers, by dialog id.
    std::string p_activeStr;
    bool p_isactive = false;
    int p_fightresult = kNotFought; // After the fight: 1 for won, 0 for lost.

private:
    void chooseDialogs(const std::string& suffix);
    void onActiveChecked(const Value& reply);
    void finish(bool isSendTo);
    void abort();
};

} // namespace client::copy
