#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// A cell of the dungeon's board.
struct Tile {
    int x = 0;
    int y = 0;

    operator Value() const { return Value::list({x, y}); }
};

// Dungeon runs, fights and their records.
class BattleModule {
public:
    static BattleModule& instance() { return engine::service<BattleModule>(); }

    // Fights a round, then fetches its record and plays it. The reward waits for `GetAndCleanReward`.
    enum class Field { Keep, Clear };
    void Fight(std::string_view roundId, Field field = Field::Keep);
    Value GetAndCleanReward();
    // Plays a stored record.
    void PlayerRecord(std::string_view recordId);

    void GetReward(OnReply done) { sendCommand("BA_REWARD", std::move(done)); }
    void Roll(OnReply done) { sendCommand("BA_ROLL", std::move(done)); }
    // "d" is the record as JSON text.
    void GetRecord(std::string_view recordId, OnReply done) {
        sendCommand("BA_GET", {recordId}, std::move(done));
    }
    // "d" is the campaign's progress, "fights" and "buys" count by copy.
    void GetProcess(OnReply done) { sendCommand("BA_PRO", std::move(done)); }
    void SaveError(std::string_view recordId, std::string_view text, OnReply done) {
        sendCommand("BA_SAVE_ERROR", {recordId, text}, std::move(done));
    }

    // On the board of a run.
    Ref<RequestInfo> FightNpc(std::string_view copyId, Tile tile, const Value& dialogue, OnReply done) {
        return sendCommand("BA_FIGHTNPC", {copyId, tile, dialogue}, std::move(done));
    }
    void FightPVP(std::string_view copyId, Tile tile, std::string_view playerId, OnReply done) {
        sendCommand("BA_PVP", {copyId, tile, playerId}, std::move(done));
    }
    void SendMsg(std::string_view copyId, Tile tile, std::string_view text, OnReply done) {
        sendCommand("BA_BEETLE", {copyId, tile, text}, std::move(done));
    }
    // "a" is [whether the tile's event happens, the text that selects its dialogue].
    Ref<RequestInfo> CheckActive(std::string_view copyId, Tile tile, OnReply done) {
        return sendCommand("BA_CHECKACTIVE", {copyId, tile}, std::move(done));
    }
    void CheckTipsActive(std::string_view copyId, Tile tile, OnReply done) {
        sendCommand("BA_CHECKTIPSACTIVE", {copyId, tile}, std::move(done));
    }
    Ref<RequestInfo> SubmitLocalData(std::string_view copyId, const Value& actions, OnReply done,
                                     PlayerWaits waits = PlayerWaits::No) {
        return sendCommand("BA_VAIL", {copyId, actions}, std::move(done), waits);
    }
    void UseMedicine(std::string_view copyId, OnReply done) {
        sendCommand("BA_HEALING", {copyId}, std::move(done));
    }
    void BuyChooseDict(OnReply done) { BuyDice(1, std::move(done)); }
    void BuyDice(int count, OnReply done) { sendCommand("BA_BUYDICT", {count}, std::move(done)); }
    void GetLuckDrawItems(std::string_view mapId, OnReply done) {
        sendCommand("BA_BOX_INIT", {mapId}, std::move(done));
    }
    void GetLuckDrawItem(std::string_view mapId, OnReply done) {
        sendCommand("BA_BOX_REWARD", {mapId}, std::move(done));
    }

    // Runs begin, end, and can be bought again.
    void EnterBigMission(std::string_view copyId, OnReply done) {
        sendCommand("BA_ENTERB", {copyId, true}, std::move(done));
    }
    void EnterMission(std::string_view copyId, OnReply done) {
        sendCommand("BA_ENTER", {copyId}, std::move(done));
    }
    void GiveUpBattle(std::string_view copyId, OnReply done) {
        sendCommand("BA_GIVEUP", {copyId}, std::move(done));
    }
    void BuyFightTimes(int count, std::string_view copyId, OnReply done) {
        sendCommand("BA_BUYRISK", {count, copyId}, std::move(done));
    }

private:
    void onFightResult(const Value& reply);
    void fetchAndPlay(std::string_view recordId);

    Value m_reward;
};

} // namespace client
