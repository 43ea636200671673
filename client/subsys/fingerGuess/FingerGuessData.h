#pragma once

#include <array>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/components/Pictures.h"

namespace client::fingerGuess {

inline constexpr Pictures kPictures{"finger_guess"};

// One level of the game.
struct ListItemData {
    int index = 1;
    int engry = 0;
    int challengeCount = 0;
    double challengeTime = 0; // Seconds.
};

struct FingerGuessData {
    explicit FingerGuessData(const Value& reply);

    std::array<ListItemData, 3> listsData;
};

// The game that is being played.
struct FightData {
    void reset(int newLevel, double seconds, const Value& reply);

    int level = 1;
    double time = 20;
    std::string guessId; // The server's key and the edition's word, from which all turns are computed.
};

// The hands are paper, scissors and rock: each is beaten by the next. The labels ask to lose, to win and to
// draw.
struct Turn {
    Turn(std::string_view gameKey, int index);

    int rightButton() const;

    int label;
    int hand;
};

struct RewardData {
    RewardData(const Value& reply, std::string_view answers);

    int rightCount;
    int wrongCount;
    int integralCount;
    std::string evaluate;
    std::string imageId; // Both empty when nothing was won.
    std::string desc;
};

} // namespace client::fingerGuess
