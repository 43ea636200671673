#pragma once

#include <deque>
#include <functional>

#include "client/subsys/copy/utils/GridPoint.h"

namespace client::copy {

class ActionBase;

// The log of a run: deals the server's dice faces, and sends what was played in batches, one at a time.
class ActionManager final {
public:
    static ActionManager& instance();

    static bool areFaces(std::string_view faces); // At least one, each from 1 to 6.

    // Starts anew with the "roll" and "rollindex" of an entry reply. Throws `BadMap` when it has no faces.
    void Init(std::string copyId, const Value& entry);
    void ClearAction() { m_open = {}; }

    int Roll();
    int CustomRoll(int face);
    void ChooseDirction(GridPoint direction);
    void MonsterDone(GridPoint point, const Value& choices);
    // Goods that the open batch will earn. The reply to it credits them, as the server gives them only then.
    void earn(const Value& goods) { m_open.earned.append(goods); }
    // These two close the batch.
    void StandTile(GridPoint point, bool isActive);
    void EventDone(GridPoint point, std::string_view activeStr, const Value& choices);

    // Sends all waiting batches at once. Call it before any other command of the run: that would else
    // overtake them, and the server would be some steps behind the board.
    void flush();
    // Ends the run. Waiting batches are still sent, as the player has seen what they earn.
    void leave();

    int unansweredBatches() const { return m_onTheirWay + static_cast<int>(m_waitsubmit.size()); }
    int unsentRolls() const; // Rolls in batches that were not sent. After `leave`, they never will be.
    bool isFollowed() const { return isInBattemap && !m_hasFailed; } // The server still hears of stands.

    // Called with each successful reply before the next batch leaves, when the goods are in the stores.
    std::function<void(const Value& reply)> OnSubmitHandle;
    bool isInBattemap = false;

private:
    struct Batch {
        Value actions = Value::list();
        Value earned = Value::list();
    };

    void addAction(const ActionBase& action);
    void closeBatch();
    void Submit();
    void sendOldest();
    void onSubmitCallBack(const Value& reply, const Value& earned, int run);

    std::string m_randomstr = "35142661524313265414253661452335621446125315243662";
    int m_randomindex = 0;
    std::string m_copyid = "1";
    int m_run = 0; // Numbers the runs, to recognise late replies to an earlier one.
    int m_onTheirWay = 0;
    bool m_hasFailed = false; // The server has refused a batch: nothing more of this run is sent.
    Batch m_open;
    std::deque<Batch> m_waitsubmit;
};

} // namespace client::copy
