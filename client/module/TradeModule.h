/*
 * Turns guild actions into commands for the server: a method packs its parameters in a fixed order
 * and hands them, with the caller's callback, to `sendCommand`. Nothing is stored here and no
 * reply is read, so the methods share no state and a result reaches the program only through
 * `done`. Checking the arguments and calling the methods in a sensible order is up to the caller,
 * who has to hold on to the ids that later calls need.
 */
#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The guild: its members, skills, bank, challenges, the city war and the bounty. Page lists answer with
// "list" and "itemcount" (rows of all pages), that of the bank with "unionsGold" as well.
class TradeModule {
public:
    static TradeModule& instance() { return engine::service<TradeModule>(); }

    // Finding, joining and creating.
    void InitTradeData(int page, int pageSize, OnReply done) {
        // Page and size go out as given. As "itemcount" covers all pages, a reply with 23 rows in
        // total and a size of 10 means that the caller has 3 pages to offer.
        sendCommand("UNIONS_INIT", {page, pageSize}, std::move(done));
    }
    void SearchTrade(std::string_view name, OnReply done) {
        sendCommand("UNIONS_SEARCH", {name}, std::move(done));
    }
    // Sends this player's own application. `ApplayTradeData`, so close in name, asks for the
    // people who applied instead.
    void ApplyTrade(std::string_view guildId, OnReply done) {
        sendCommand("UNIONS_APPLY", {guildId}, std::move(done));
    }
    void CreateTrade(std::string_view name, OnReply done) {
        sendCommand("UNIONS_SETUP", {name}, std::move(done));
    }
    // The command is plain text: a letter changed here still compiles but sends another command,
    // so the spelling is tied to what the server knows.
    void MyTradeData(OnReply done) { sendCommand("UNIONS_ENERT", std::move(done)); }
    void CreateNote(std::string_view text, OnReply done) {
        sendCommand("UNIONS_ADD_NOTES", {text}, std::move(done));
    }

    // Members, applicants and offices. `players` is a list of player ids.
    void ApplayTradeData(int page, int pageSize, OnReply done) {
        sendCommand("UNIONS_ADDMEMBERS_INIT", {page, pageSize}, std::move(done));
    }
    // Accepts several applicants with one command. `RefuseApply` takes the same kind of list for
    // the opposite answer, so one selection on the screen can serve both.
    void PassApply(const Value& players, OnReply done) {
        sendCommand("UNIONS_ADDMEMBERS", {players}, std::move(done));
    }
    void RefuseApply(const Value& players, OnReply done) {
        sendCommand("UNIONS_DELAPPLYMEMBERS", {players}, std::move(done));
    }
    void GetMemberListData(int page, int pageSize, OnReply done) {
        sendCommand("UNIONS_MEMBERS", {page, pageSize}, std::move(done));
    }
    void GetWeekRankData(int page, int pageSize, OnReply done) {
        sendCommand("UNIONS_MEMBERS_RANK", {page, pageSize}, std::move(done));
    }
    // The values of `direction` for both `GetPromoteListData` and `Promote`. The numbers
    // themselves are sent, so they can't be renumbered on this side alone.
    static constexpr int kDemote = 0;
    static constexpr int kPromote = 1;
    void GetPromoteListData(int direction, std::string_view playerId, OnReply done) {
        sendCommand("UNIONS_PROMOTION_INIT", {direction, playerId}, std::move(done));
    }
    // Use the direction with which the offices were asked for: `office` has to fit it. A demotion
    // goes out as 0, the player's id, the name and the office, in this order.
    void Promote(int direction, std::string_view playerId, std::string_view name, std::string_view office,
                 OnReply done) {
        sendCommand("UNIONS_PROMOTION", {direction, playerId, name, office}, std::move(done));
    }
    void ExitTrade(OnReply done) { sendCommand("UNIONS_QUIT", std::move(done)); }
    // Takes no member in spite of its name: the command goes out without arguments. To remove a
    // single player, use `KickMember`.
    void DissolveMember(OnReply done) { sendCommand("UNIONS_DISMISS", std::move(done)); }
    // Id and name are both sent and not compared here, so the caller must take them from the same
    // member's row. The same holds for `TransferBoss`.
    void KickMember(std::string_view playerId, std::string_view name, OnReply done) {
        sendCommand("UNIONS_KICK", {playerId, name}, std::move(done));
    }
    void TransferBoss(std::string_view playerId, std::string_view name, OnReply done) {
        sendCommand("UNIONS_STEPPEDBACK", {playerId, name}, std::move(done));
    }

    // Skills and donations. `skills` is a list of skill keys, one for each filled slot.
    void GetTechnologyInfo(OnReply done) { sendCommand("UNIONS_UNIONSKILLINIT", std::move(done)); }
    void AddSkillLevel(std::string_view skill, OnReply done) {
        sendCommand("UNIONS_UNIONSKILL", {skill}, std::move(done));
    }
    void GetMatchPointInfo(OnReply done) { sendCommand("UNIONS_PERSONKILL_INIT", std::move(done)); }
    void ResetSKills(OnReply done) { sendCommand("UNIONS_RESET_KILL", std::move(done)); }
    // Both parameters are `Value`, not text or number, so the caller decides in which type they
    // are handed on.
    void Donate(const Value& kind, const Value& amount, OnReply done) {
        sendCommand("UNIONS_DONATIONS", {kind, amount}, std::move(done));
    }
    // Empty slots have no entry, so the list may be shorter than the row of slots: with two slots
    // filled it has two keys.
    void SaveMatch(const Value& skills, OnReply done) {
        sendCommand("UNIONS_ADD_PERSON_KILL", {skills}, std::move(done));
    }
    void getPersonalDoantionInfo(OnReply done) { sendCommand("UNIONS_DONATIONS_INIT", std::move(done)); }

    // The bank.
    void getTradeBankInfo(int page, int pageSize, OnReply done) {
        sendCommand("UNIONS_SHOP_GET_SHOP_INFO", {page, pageSize}, std::move(done));
    }
    void tradeBackBuyItem(std::string_view itemId, OnReply done) {
        sendCommand("UNIONS_SHOP_EXCHANGE_ITEM", {itemId}, std::move(done));
    }

    // Challenges of other guilds.
    void GetTradeFight(OnReply done) { sendCommand("UN_PKBASEINFO", std::move(done)); }
    void GetTradeChallengeData(int page, int pageSize, OnReply done) {
        sendCommand("UN_GETPKLIST", {page, pageSize}, std::move(done));
    }
    void SearchChallengeTrade(std::string_view name, OnReply done) {
        sendCommand("UN_SEARCH", {name}, std::move(done));
    }
    // Wants the id of a guild, while `TradeFightAccept` wants that of a challenge. Both are plain
    // texts, so the compiler doesn't notice when they are mixed up.
    void TradeChallegeChallege(std::string_view guildId, OnReply done) {
        sendCommand("UN_ATTACK", {guildId}, std::move(done));
    }
    // "recid" is the record of the duel.
    void TradeFightAccept(std::string_view challengeId, OnReply done) {
        sendCommand("UN_DEFEND", {challengeId}, std::move(done));
    }
    void ClearTradeFightChallegeLeaveTime(OnReply done) { sendCommand("UN_CPKCD", std::move(done)); }
    // This and the next two methods send the same command; only the last argument, "attack",
    // "defend" or "user", picks the log. A change to the order of the arguments must be made in
    // all three.
    void GetTradeFightAttack(int page, int pageSize, OnReply done) {
        sendCommand("UN_GETPKLOG", {"", page, pageSize, "attack"}, std::move(done));
    }
    void GetTradeFightDefense(int page, int pageSize, OnReply done) {
        sendCommand("UN_GETPKLOG", {"", page, pageSize, "defend"}, std::move(done));
    }
    void GetTradeFightMyState(int page, int pageSize, OnReply done) {
        sendCommand("UN_GETPKLOG", {"", page, pageSize, "user"}, std::move(done));
    }
    // The command differs by one letter from that of the logs above, and takes the id of one entry
    // instead of a page.
    void GetTradeFightItem(std::string_view entryId, OnReply done) {
        sendCommand("UN_GETAPKLOG", {entryId}, std::move(done));
    }

    // The city war.
    void InitCityData(OnReply done) { sendCommand("CITY_ENTER", std::move(done)); }
    void GetCityReward(std::string_view cityId, OnReply done) {
        sendCommand("CITY_GET_CITY_DAILY_REWARD", {cityId}, std::move(done));
    }
    void GetCityInfo(std::string_view cityId, OnReply done) {
        sendCommand("CITY_LOOK_ONE_CITY", {cityId}, std::move(done));
    }
    void SignUp(std::string_view cityId, OnReply done) {
        sendCommand("CITY_SIGN", {cityId}, std::move(done));
    }
    // Sends `CITY_JOIN` for the city. The command with the similar name, `CITY_SIGNLIST`, belongs
    // to `GetApplyData`.
    void SignList(std::string_view cityId, OnReply done) {
        sendCommand("CITY_JOIN", {cityId}, std::move(done));
    }
    // Returns the request as well, which the other methods here drop, so the caller can still
    // refer to it after the call.
    Ref<RequestInfo> GetWaitingData(std::string_view cityId, OnReply done) {
        return sendCommand("CITY_JOINLIST", {cityId}, std::move(done));
    }
    void GetBattleData(OnReply done) { sendCommand("CITY_GET_CUR_FIGHT", std::move(done)); }
    void GetApplyData(std::string_view cityId, OnReply done) {
        sendCommand("CITY_SIGNLIST", {cityId}, std::move(done));
    }
    void GetEnterData(std::string_view cityId, OnReply done) {
        sendCommand("CITY_FIGHTVS", {cityId}, std::move(done));
    }
    void GetRecordData(std::string_view cityId, OnReply done) {
        sendCommand("CITY_GETRECORD", {cityId}, std::move(done));
    }

    // The bounty.
    void RewardTaskInit(OnReply done) { sendCommand("RAVIK_INIT", std::move(done)); }
    void rewardTaskFight(OnReply done) { sendCommand("RAVIK_FIGHT", std::move(done)); }
    // The caller states the cost, which is sent along; it isn't worked out here.
    void rewardTaskClean(int cost, OnReply done) { sendCommand("RAVIK_CLEAN", {cost}, std::move(done)); }
};

} // namespace client
