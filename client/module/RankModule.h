#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Who leads in power, wealth and cards. Pages count from 0; "ranks" has the rows, "self" the player's place.
class RankModule {
public:
    static RankModule& instance() { return engine::service<RankModule>(); }

    void GetStr(int page, int pageSize, OnReply done) {
        sendCommand("RANK_POWERS", {page, pageSize}, std::move(done));
    }
    void GetWealth(int page, int pageSize, OnReply done) {
        sendCommand("RANK_GAMEPOINT", {page, pageSize}, std::move(done));
    }
    void GetCard(int page, int pageSize, OnReply done) {
        sendCommand("RANK_CARD_POWER", {page, pageSize}, std::move(done));
    }
    // "i" is the card array.
    void Get_Other_Card_Info(std::string_view playerName, std::string_view cardId, OnReply done) {
        sendCommand("T_OTHER_CARDINFO", {playerName, cardId}, std::move(done));
    }
};

} // namespace client
