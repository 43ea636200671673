/*
 * Sends the commands for following players, listing them, writing to them and exchanging energy.
 * It keeps no lists, so callers must ask again after a change. The two energy methods share
 * energyPartner(), which fits the player id to the mode.
 */
#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Players who follow each other. Pages count from 1.
class FriendModule {
public:
    static FriendModule& instance() { return engine::service<FriendModule>(); }

    void GetAttention(int page, int pageSize, OnReply done) {
        sendCommand("FS_GETGZ", {page, pageSize}, std::move(done));
    }
    void GetFan(int page, int pageSize, OnReply done) {
        sendCommand("FS_GETFS", {page, pageSize}, std::move(done));
    }
    // Unlike the two lists above, this command's row leaves `result` at ResultIn::R.
    void GetRecommend(int page, int pageSize, OnReply done) {
        sendCommand("FS_RECOMMEND_NAMES", {page, pageSize}, std::move(done));
    }
    void Attention(std::string_view playerId, OnReply done) {
        sendCommand("FS_FBI", {playerId}, std::move(done));
    }
    void clearAttention(std::string_view playerId, OnReply done) {
        sendCommand("FS_UNF", {playerId}, std::move(done));
    }
    void clearFan(std::string_view playerId, OnReply done) {
        sendCommand("FS_UNFD", {playerId}, std::move(done));
    }
    void GetPlayerInfo(std::string_view playerId, OnReply done) {
        sendCommand("FS_PROPERTY", {playerId}, std::move(done));
    }
    void SendMail(std::string_view name, std::string_view text, OnReply done) {
        sendCommand("MAIL_SEND", {name, text}, std::move(done));
    }

    // Both modes go to the server as the first parameter, so their numbers are not free to change.
    static constexpr int kOne = 0;
    static constexpr int kAll = 1; // Whatever id is given.
    void SendEnergy(int mode, std::string_view playerId, OnReply done) {
        sendCommand("FS_SEND_ENERGY", {mode, energyPartner(mode, playerId)}, std::move(done));
    }
    void GetEnergy(int mode, std::string_view playerId, OnReply done) {
        sendCommand("FS_GET_ENERGY", {mode, energyPartner(mode, playerId)}, std::move(done));
    }

private:
    // SendEnergy(kAll, "77", done) sends 1 and a default Value, dropping the id; with kOne it
    // sends 0 and "77".
    static Value energyPartner(int mode, std::string_view playerId) {
        return mode == kAll ? Value() : Value(playerId);
    }
};

} // namespace client
