#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// How cards grow. A card is named by the id of the player's own card.
class CardModule {
public:
    static CardModule& instance() { return engine::service<CardModule>(); }

    // "b" is the card's new break value.
    void Break(std::string_view cardId, OnReply done) { sendCommand("CS_BREAK", {cardId}, std::move(done)); }
    void UnBreak(std::string_view cardId, std::string_view currency, OnReply done) {
        sendCommand("CS_UNBREAK", {cardId, currency}, std::move(done));
    }
    // "s" is the new star level; "5009" when it failed.
    void Star(std::string_view cardId, int protections, OnReply done) {
        sendCommand("CS_STAR", {cardId, protections}, std::move(done));
    }
    // `materials` is {source id: copies}; "cardexp" the card's new experience.
    void Level(std::string_view cardId, const Value& materials, OnReply done) {
        sendCommand("CS_LEVEL", {cardId, materials}, std::move(done));
    }
    // `kind` is "general", "strong" or "extreme"; "p" has the gains.
    void Train(std::string_view cardId, std::string_view kind, std::string_view currency, OnReply done) {
        sendCommand("CS_TRAIN", {cardId, kind, currency}, std::move(done));
    }
    void SaveTrain(std::string_view cardId, OnReply done) {
        sendCommand("CS_SAVETRAIN", {cardId}, std::move(done));
    }
};

} // namespace client
